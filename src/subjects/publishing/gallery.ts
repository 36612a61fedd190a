import { computed, proxyRefs, shallowReactive } from 'vue'
import { parseJson } from '@/platform/query'
import type { StrategyPost } from '@/subjects/guides/api'
import type { ImageMarker } from '@/subjects/guides/markers'
import { getChooseImage } from '@/utils/appPermission'
import { MEGABYTE, useUploads } from '@/utils/uploads'
import type { MarkerHolder } from './channels'

/** The name of the place that is marked on a picture. */
export const placeOn = ({ point }: MarkerHolder) =>
  (typeof point === 'string' ? parseJson<ImageMarker>(point) : point)?.name

/** The pictures of a guide, its cover first. Markers are kept beside them, by address. */
export function useGallery() {
  const uploads = useUploads({ max: 9, maxSize: 20 * MEGABYTE, choose: getChooseImage })
  const points = shallowReactive(new Map<string, MarkerHolder['point']>())
  const holders = computed(() => uploads.urls.map((url) => ({ url, point: points.get(url) })))

  function mark(marked: readonly MarkerHolder[]) {
    for (const { url, point } of marked) points.set(url, point)
  }

  function restore({ img, imgTab }: Pick<StrategyPost, 'img' | 'imgTab'>) {
    uploads.reset(img?.filter(Boolean))
    mark(imgTab ?? [])
  }

  const fields = computed(() => ({
    img: uploads.urls,
    imgTab: holders.value.map(({ url, point }) => ({
      url,
      point: point && typeof point === 'string' ? point : JSON.stringify(point || {}),
    })),
  }))

  return proxyRefs({ uploads, holders, fields, mark, restore })
}
