import { pageChannel } from '@/platform/channel'
import type { ImageMarker } from '@/subjects/guides/markers'

export interface LabelInfo {
  labelId: string
  labelName: string
}

/** An uploaded picture with its marker; one that was read from a stored guide stays JSON text. */
export interface MarkerHolder {
  url: string
  point?: ImageMarker | string
}

type Marked = { url: string; point: ImageMarker }

export const topicPicker = pageChannel<void, { confirm: [LabelInfo] }>('/pages/myPKG/label/main')

export const pictureChooser = pageChannel<
  { imgList: MarkerHolder[] },
  { confirm: [MarkerHolder[]] }
>('/pages/myPKG/create/image-markers')

/** `choose` asks for another place. */
export const positionEditor = pageChannel<{ selected: Marked }, { confirm: [Marked]; choose: [] }>(
  '/pages/myPKG/create/image-edit',
)
