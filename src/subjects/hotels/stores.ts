import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { HotelSearch } from '../search/api'
import type { HotelRecord } from './api'

/** The hotel whose page was last in front, for the pages that it opens. */
export const useHotelStore = defineStore('hotelStore', () => {
  const detail = shallowRef<HotelRecord>()
  function setDetail(hotel: HotelRecord | undefined) {
    detail.value = hotel
  }
  return { detail, setDetail }
})

export interface HotelCity {
  name?: string
  areaCode?: string
  latitude?: number
  longitude?: number
}

const CITIES_KEPT = 4

/** Where hotels are looked for, apart from the app's current city. */
export const useHotelCityStore = defineStore('hotelCityStore', () => {
  const aCity = shallowRef<HotelCity>({})
  const cityHistory = shallowRef<HotelCity[]>([])

  function setHotelCity(city: HotelCity) {
    aCity.value = city
  }
  function setCityHistory(city: HotelCity) {
    if (cityHistory.value.some(({ name }) => name === city.name)) return
    cityHistory.value = [city, ...cityHistory.value].slice(0, CITIES_KEPT)
  }
  return { aCity, cityHistory, setHotelCity, setCityHistory }
})

/** The keywords of the group that is opened in full. */
export const useHotelKeywordStore = defineStore('hotelKeywordStore', () => {
  const keywordList = shallowRef<HotelSearch[]>([])
  function setKeywordList(keywords: HotelSearch[]) {
    keywordList.value = keywords
  }
  return { keywordList, setKeywordList }
})
