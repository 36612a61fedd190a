import { ref } from 'vue'
import { showModal, showToast } from '@/platform/dialog'
import { saveFile } from '@/platform/files'
import { openExternal, platform, reloadApp } from '@/platform/system'
import { downloadByPhone, downloadFile } from '@/platform/transfer'
import { processEnv } from '@/process.env'
import type { RemoteVersion } from '@/subjects/version/api'

/** Opens the app's page in the phone's store. On the web the newest app is one reload away. */
export function marktCommon() {
  if (platform === 'android') openExternal(`market://details?id=${processEnv.PACKAGE_NAME}`)
  else if (platform === 'ios')
    openExternal(`itms-apps://itunes.apple.com/cn/app/id${processEnv.APPLE_APPID}`)
  else reloadApp()
}

// A download outlives the popup, which closes when the app goes to the background.
export const downLoadIng = ref(false)
/** Whole percent. */
export const progress = ref(0)

async function download({ downloadUrl, apkSize, version }: RemoteVersion) {
  if (new URL(downloadUrl).protocol !== 'https:') throw new Error('package without https')
  try {
    const file = await downloadFile(downloadUrl, (received) => {
      progress.value = Math.min(100, Math.ceil((100 * received) / (apkSize || Infinity)))
    })
    saveFile(file, `Mirevo-${version}.apk`)
  } catch (failure) {
    // The host may let no page read its files.
    if (!(failure instanceof TypeError && (await downloadByPhone(downloadUrl)))) throw failure
    showToast('请在手机的下载列表中查看安装包')
  }
}

/** Downloads the Android package and hands it to the phone. */
export async function installPackage(remote: RemoteVersion): Promise<void> {
  if (downLoadIng.value) return
  progress.value = 0
  downLoadIng.value = true
  const installed = await download(remote).then(
    () => true,
    () => false,
  )
  downLoadIng.value = false
  if (installed) return
  const again = await showModal({
    title: '升级失败',
    content: '升级失败，请稍候重试',
    confirmText: '重试',
  })
  if (again) return installPackage(remote)
}
