import { watch } from 'vue'
import { pageChannel } from '@/platform/channel'
import { useMainStore } from '@/store/main'
import { $getLocation } from '@/utils/globalMethods'
import { isSame } from '@/utils/ids'
import type { HotelSearch } from '../search/api'
import type { Position } from './api'
import { type HotelCity, useHotelCityStore } from './stores'

export const pointOnly = ({ latitude, longitude }: Position) => ({ latitude, longitude })

/** Where the visitor stands, as the hotel service is told. */
export const ownPosition = async () => pointOnly(await $getLocation())

/** The city in which the chosen keyword lies, if it is a place: that is where hotels are found. */
function cityOfKeyword() {
  const { cityList, searchData } = useMainStore()
  return cityList.find(({ areaCode }) => isSame(areaCode, searchData.areaCode))
}

/**
 * Makes the visitor's own city the hotel city, or else the app's, as soon as the cities are known
 * and whenever they are known better; never against a choice that the visitor has made meanwhile.
 */
export function useOwnHotelCity() {
  const store = useMainStore()
  const hotelCity = useHotelCityStore()
  let given = hotelCity.aCity

  watch(
    () => store.cityList,
    (cities) => {
      const located = cities.find((city) => city.boundaryStatus)
      const own = [cityOfKeyword(), located, store.city, cities[0]].find((city) => city?.areaCode)
      const { aCity } = hotelCity
      if (!own || (aCity.areaCode && aCity !== given)) return
      given = own
      hotelCity.setHotelCity(own)
    },
    { immediate: true },
  )
}

export const cityPicker = pageChannel<void, { choose: [HotelCity] }>('/pages/hotelPKG/city/main')

/** A keyword that lies in another city is let go of. */
export function chooseHotelCity(city: HotelCity) {
  const { setHotelCity, setCityHistory } = useHotelCityStore()
  const { searchData, clearSearchData } = useMainStore()
  if (searchData.areaCode && !isSame(searchData.areaCode, city.areaCode)) clearSearchData()
  setHotelCity(city)
  setCityHistory(city)
}

/** Makes it the keyword of the next search, in the city where it lies. */
export function chooseKeyword(keyword: HotelSearch) {
  useMainStore().setSearchData(keyword)
  const city = cityOfKeyword()
  if (city) useHotelCityStore().setHotelCity(city)
}

/** The address of a position from its city on. */
export const streetOf = ({ address, areaName }: { address?: string; areaName?: string }) =>
  address && areaName ? address.split(areaName).slice(1).join('') : ''
