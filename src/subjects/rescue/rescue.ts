import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { parseJson } from '@/platform/query'
import { poisNear } from '@/subjects/nearby/choosePlace'
import type { Sighting } from './positionSearch'

export const rescueKinds = {
  healthcare: { name: '医院', icon: './static/icon/rescue/yiyuan' },
  security: { name: '派出所', icon: './static/icon/rescue/pcsuo' },
}
export type TabType = keyof typeof rescueKinds

export interface RescuePlace extends Point {
  mTitle: string
  address: string
  /** Metres. */
  distance?: number
}

/** Nearest first. */
export async function placesAround(position: Point, tabType: TabType): Promise<RescuePlace[]> {
  const places = await poisNear(position, rescueKinds[tabType].name)
  return places.map(({ name: mTitle, ...place }) => ({ ...place, mTitle }))
}

export const NONE_FOUND = '网络繁忙,请稍后重试'

/** The corners of a view that is centred on a position and shows a place, with room around it. */
export const reach = (position: Point, place: Point): Point[] =>
  [-1.2, 1.2].map((factor) => ({
    latitude: position.latitude + factor * (place.latitude - position.latitude),
    longitude: position.longitude + factor * (place.longitude - position.longitude),
  }))

export const mapQuery = (
  tabType: TabType,
  status: 0 | 1,
  position: Sighting,
  nearest: RescuePlace | undefined,
) => ({
  tabType,
  status,
  currentLocation: JSON.stringify(position),
  curItem: JSON.stringify(nearest ?? null),
})

export function readMapQuery({
  tabType,
  status,
  currentLocation,
  curItem,
}: Record<string, string>) {
  const at = parseJson<Sighting>(currentLocation)
  const position = pointOf(at)
  const place = status === '1' ? parseJson<RescuePlace>(curItem) : undefined
  const point = pointOf(place)
  return {
    tabType: (Object.hasOwn(rescueKinds, tabType) ? tabType : 'healthcare') as TabType,
    position: position && {
      ...position,
      accuracy: Number(at?.accuracy) || 0,
      seenAt: Number(at?.seenAt) || 0,
    },
    chosen: place && point && { ...place, ...point },
  }
}
