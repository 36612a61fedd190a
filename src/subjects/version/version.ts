import { reactive } from 'vue'
import { showModal } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { getSystemInfo, versionCode } from '@/platform/system'
import { ask } from '@/utils/ask'
import { open } from '@/utils/open'
import { lastVersion, type RemoteVersion } from './api'

const SILENT = 1
const FORCED = 3

export const versionInfo = reactive({
  localVersion: '',
  localVersionCode: 0,
  /** The version last offered by the server. */
  remoteVersionInfo: null as RemoteVersion | null,
  isUpgrade: false,
  /** The popup of this version has been shown in this launch. */
  remoteVersionIsRead: false,
})

/** Asks the server for the newest version; answers whether its popup may open by itself. */
async function fetchVersion() {
  const latest = await ask(lastVersion)
  if (!latest) throw new Error('no version offered')
  const { versionNum, updateContent, compulsionUpdate, uploadApk, apkSize } = latest
  versionInfo.remoteVersionInfo = {
    version: versionNum,
    content: updateContent ?? '',
    force: Number(compulsionUpdate) === FORCED ? 1 : 0,
    downloadUrl: uploadApk,
    apkSize,
  }
  return Number(compulsionUpdate) !== SILENT
}

function versionComputed() {
  const { remoteVersionInfo: remote, localVersionCode } = versionInfo
  if (!remote) return
  versionInfo.isUpgrade = versionCode(remote.version) > localVersionCode
  versionInfo.remoteVersionIsRead = storage.get('remoteVersionIsRead') === remote.version
}

/**
 * Compares this build with the version that the server offers, and rejects where none is known.
 * `popup` announces a newer one; `refresh` asks the server again.
 */
export async function detectVersion(popup = false, refresh = false) {
  const { appVersion, appVersionCode } = getSystemInfo()
  versionInfo.localVersion = appVersion
  versionInfo.localVersionCode = appVersionCode
  if (refresh) versionInfo.remoteVersionInfo = null
  let announced = true
  if (!versionInfo.remoteVersionInfo)
    announced = await fetchVersion().catch(() => {
      throw versionInfo
    })
  versionComputed()
  if (popup && announced) openPopup()
  return versionInfo
}

function openPopup(manual = false) {
  const { isUpgrade, remoteVersionIsRead } = versionInfo
  if (isUpgrade && (manual || !remoteVersionIsRead)) open('/pages/version/index')
  else if (!isUpgrade && manual)
    showModal({
      title: '升级提示',
      content: '当前已是最新版本，无需升级',
      showCancel: false,
    })
}

/** Opens the update popup when it is due; by hand it always answers the visitor. */
export const versionPopup = (manual = false) =>
  detectVersion().then(
    () => openPopup(manual),
    () => {},
  )
