import { closeOnBack } from './pageStack'

/** Shows pictures over the whole screen, to swipe and to zoom. The phone's back closes them. */
export async function previewImages(images: string[], startPosition = 0) {
  const [{ showImagePreview }] = await Promise.all([
    import('vant/es/image-preview'),
    import('vant/es/image-preview/style/index'),
  ])
  const release = closeOnBack(() => preview?.close())
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    onClose: () => release(),
  })
}
