import { showToast } from './dialog'
import { stillWanted } from './onTop'
import { closeOnBack, seenPage } from './pageStack'
import { Told } from './told'

/** Shows pictures over the whole screen, to swipe and to zoom. The phone's back closes them. */
export async function previewImages(images: string[], startPosition = 0) {
  const code = await stillWanted(
    Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style/index')]),
  ).catch((failure) => {
    if (!(failure instanceof Told))
      showToast('图片打开失败，请检查网络后重试', { page: seenPage() })
  })
  if (!code) return
  const [{ showImagePreview }] = code
  const release = closeOnBack(() => preview?.close())
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    onClose: () => release(),
  })
}
