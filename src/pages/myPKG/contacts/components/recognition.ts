import { onScopeDispose, proxyRefs, shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import { useMainStore } from '@/store/main'
import { readIdCard } from '@/subjects/contacts/api'
import { pickPictures } from '@/utils/appPermission'
import { ask } from '@/utils/ask'
import { errorCodeOf, LOGIN_EXPIRED } from '@/utils/failure'
import { $goLogin, $toast } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import { MEGABYTE, type Upload } from '@/utils/uploads'

/** The photo of an identity card, and the reading of it. */
export function useRecognition(recognised: (card: { name: string; idCard: string }) => void) {
  const photo = shallowRef<Pick<Upload, 'preview' | 'status'>>()
  const newest = useLatest()
  const onTop = useOnTop()

  function remove() {
    newest()
    if (photo.value) URL.revokeObjectURL(photo.value.preview)
    photo.value = undefined
  }
  onScopeDispose(remove)

  async function explain(code = '') {
    if (LOGIN_EXPIRED.includes(code)) $goLogin().catch(() => {})
    else {
      const content = code === '00005' ? '请重新上传清晰的证件照正面' : '请手动填入证件号'
      await showModal({ title: '提示', content, showCancel: false, confirmText: '我知道了' })
    }
    remove()
  }

  async function take() {
    const [file] = await pickPictures({ count: 1 })
    if (!file) return
    if (file.size > 5 * MEGABYTE) return $toast('照片不能超过5MB')
    const isNewest = newest()
    const preview = URL.createObjectURL(file)
    photo.value = { preview, status: 'uploading' }
    const form = new FormData()
    form.append('file', file)
    const header = { Authorization: useMainStore().token }
    try {
      const reading = ask(readIdCard, form, { header })
      const { name, idCard } = (await reading.finally(onTop)) ?? {}
      if (!isNewest()) return
      photo.value = { preview, status: 'success' }
      if (!name || !idCard) return $toast('未识别到姓名和证件号码')
      recognised({ name, idCard })
      $toast('识别完成,请核对信息', { icon: 'success' })
    } catch (failure) {
      if (!isNewest()) return
      const code = errorCodeOf(failure)
      photo.value = { preview, status: code ? 'success' : 'failed' }
      await explain(code)
    }
  }

  return proxyRefs({ photo, take, remove })
}
