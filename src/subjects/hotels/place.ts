import { watch } from 'vue'
import { useMainStore } from '@/store/main'
import { $getLocation } from '@/utils/globalMethods'
import type { Position } from './api'
import { type HotelCity, useHotelCityStore } from './stores'

export const pointOnly = ({ latitude, longitude }: Position) => ({ latitude, longitude })

/** Where the visitor stands, as the hotel service is told. */
export const ownPosition = async () => pointOnly(await $getLocation())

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
      const own = [located, store.city, cities[0]].find((city) => city?.areaCode)
      if (!own || hotelCity.aCity !== given) return
      given = own
      hotelCity.setHotelCity(own)
    },
    { immediate: true },
  )
}

export function chooseHotelCity(city: HotelCity) {
  const { setHotelCity, setCityHistory } = useHotelCityStore()
  setHotelCity(city)
  setCityHistory(city)
}

/** The address of a position from its city on. */
export const streetOf = ({ address, areaName }: { address?: string; areaName?: string }) =>
  address && areaName ? address.split(areaName).slice(1).join('') : ''
