import { type ChosenPlace, chooseLocation } from '@/platform/map/chooseLocation'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { $getLocation, $toast } from '@/utils/globalMethods'
import { visitorAt } from '@/utils/located'
import { addressAt, type Poi, poisAround } from './api'

/** A point as the map service reads it. */
export const locationOf = ({ latitude, longitude }: Point) => `${longitude},${latitude}`

export function toPlace({ name, address, location }: Poi): ChosenPlace {
  const [longitude, latitude] = location.split(',').map(Number)
  return { name, address, latitude, longitude }
}

/** The spot under the pin goes by its address, and stands first unless a name is searched; then the place of that name does. */
async function around(point: Point, keywords: string) {
  const location = locationOf(point)
  const [pois, spot] = await Promise.all([
    ask(poisAround, { keywords, location, sortRule: 'distance', offset: 20 }),
    keywords ? null : ask(addressAt, { location }),
  ])
  const isMeant = ({ name }: ChosenPlace) => Number(name === keywords)
  const places = (pois ?? []).map(toPlace).sort((a, b) => isMeant(b) - isMeant(a))
  const address = spot?.formatted_address
  const { latitude, longitude } = point
  return address ? [{ name: address, address, latitude, longitude }, ...places] : places
}

/** Without a position the map begins in the chosen city. */
async function locate() {
  const found = await $getLocation()
  const visitor = visitorAt(found)
  return { start: visitor ?? pointOf(useMainStore().city) ?? found, visitor }
}

/** Opens the place chooser; undefined when the visitor leaves it without a place. */
export const choosePlace = () =>
  chooseLocation({ locate, around }).catch(() => {
    $toast('地图打开失败，请检查网络后重试')
    return undefined
  })
