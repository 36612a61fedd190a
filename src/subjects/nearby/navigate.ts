import { openLocation } from '@/platform/location'
import { pointOf } from '@/platform/map/point'
import { $toast } from '@/utils/globalMethods'

export interface Destination {
  latitude?: number | string | null
  longitude?: number | string | null
  name?: string
  /** Stands in where a record calls its name otherwise. */
  title?: string
  address?: string
}

/** Shows a place in the phone's map app, or says that its position is not known. */
export async function navigateTo(place: Destination) {
  const point = pointOf(place)
  if (!point) return $toast('暂无导航')
  await openLocation({ ...point, name: place.name || place.title, address: place.address })
}
