import { soon } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { isSame } from '@/utils/ids'
import { $getCitys } from './globalMethods'
import { useLoad } from './load'

/** The province's cities. A page opened from a link has to ask for them: no tab page has. */
export async function knownCities() {
  const { cityList } = useMainStore()
  return cityList.length ? cityList : $getCitys()
}

export const useCities = () => useLoad(knownCities)

/** Makes the city of an area the visitor's; an area that is none of the cities changes nothing. */
export async function chooseCity(areaCode: string | undefined) {
  // Another request soon takes its place: a late reply would undo what was chosen since.
  const cities = (await soon(knownCities())) ?? (await knownCities())
  const { city, setCity } = useMainStore()
  const wanted = cities.find((entry) => isSame(entry.areaCode, areaCode))
  if (wanted && wanted.areaCode !== city.areaCode) setCity(wanted)
}
