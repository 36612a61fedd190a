import { useMainStore } from '@/store/main'
import { $getCitys } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'

/** The province's cities. A page opened from a link has to ask for them: no tab page has. */
export async function knownCities() {
  const { cityList } = useMainStore()
  return cityList.length ? cityList : $getCitys()
}

export const useCities = () => useLoad(knownCities)
