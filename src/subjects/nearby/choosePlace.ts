import { type ChosenPlace, chooseLocation } from '@/platform/map/chooseLocation'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { seenPage } from '@/platform/pageStack'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { tellFailure, tellRefusal } from '@/utils/failure'
import { $getLocation } from '@/utils/globalMethods'
import { visitorAt } from '@/utils/located'
import { addressAt, type Poi, poisAround } from './api'

/** A place of the map service, with its metres from where it was asked for. */
export type MapPoi = ChosenPlace & Partial<Pick<Poi, 'distance'>>

/** A point as the map service reads it. */
export const locationOf = ({ latitude, longitude }: Point) => `${longitude},${latitude}`

/** Reads where a place of the map service lies; one that lies nowhere is left out. */
function placeOf({ name = '', address = '', distance, location }: Partial<Poi>): MapPoi[] {
  const [longitude, latitude] = String(location).split(',')
  const point = pointOf({ latitude, longitude })
  return point ? [{ name, address, distance, ...point }] : []
}

/** The places of a name around a point, nearest first. */
export async function poisNear(point: Point, keywords: string): Promise<MapPoi[]> {
  const request = {
    keywords,
    location: locationOf(point),
    sortRule: 'distance',
    offset: 20,
  } as const
  return ((await ask(poisAround, request)) ?? []).flatMap(placeOf)
}

/** The spot under the pin goes by its address, and stands first unless a name is searched; then the place of that name does. */
async function around(point: Point, keywords: string): Promise<ChosenPlace[]> {
  const [pois, spot] = await Promise.all([
    // A service may not search without a name. The address serves alone then.
    keywords ? poisNear(point, keywords) : poisNear(point, '').catch(() => []),
    keywords ? null : ask(addressAt, { location: locationOf(point) }),
  ])
  const isMeant = ({ name }: ChosenPlace) => Number(name === keywords)
  const places = pois.sort((a, b) => isMeant(b) - isMeant(a))
  const address = spot?.formatted_address
  const { latitude, longitude } = point
  return address ? [{ name: address, address, latitude, longitude }, ...places] : places
}

/** The chooser says that no place has come, but not why. */
const explained: typeof around = (point, keywords) => {
  const page = seenPage()
  return around(point, keywords).catch((failure) => {
    if (page) tellRefusal(page, failure)
    throw failure
  })
}

/** Without a position the map begins in the chosen city. */
async function locate() {
  const found = await $getLocation()
  const visitor = visitorAt(found)
  return { start: visitor ?? pointOf(useMainStore().city) ?? found, visitor }
}

/** Opens the place chooser; undefined when the visitor leaves it without a place. */
export const choosePlace = () =>
  chooseLocation({ locate, around: explained }).catch((failure) => {
    tellFailure(failure, '地图打开失败，请检查网络后重试')
    return undefined
  })
