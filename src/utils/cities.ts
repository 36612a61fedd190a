import { watch } from 'vue'
import { soon } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import { isSame } from '@/utils/ids'
import { $getCitys } from './globalMethods'
import { latest } from './latest'
import { useLoad } from './load'

/**
 * The province's cities. A page opened from a link has to ask for them: no tab page has. The first list
 * that comes counts, whoever has asked for it: what is chosen from it, no later one may undo.
 */
export async function knownCities() {
  const store = useMainStore()
  if (store.cityList.length) return store.cityList
  const listed = new Promise<City[]>((resolve) => {
    watch(() => store.cityList, resolve, { once: true, flush: 'sync' })
  })
  return Promise.race([$getCitys(), listed])
}

export const useCities = () => useLoad(knownCities)

const newest = latest()

/** Makes the city of an area the visitor's; an area that is none of the cities changes nothing. */
export async function chooseCity(areaCode: string | undefined) {
  const isNewest = newest()
  // Another request soon stands beside the first.
  const cities = (await soon(knownCities())) ?? (await knownCities())
  const { city, setCity } = useMainStore()
  const wanted = cities.find((entry) => isSame(entry.areaCode, areaCode))
  if (isNewest() && wanted && wanted.areaCode !== city.areaCode) setCity(wanted)
}
