import { computed, reactive, ref, watch } from 'vue'
import { onUnload, usePage } from '@/platform/lifecycle'
import { pointOf } from '@/platform/map/point'
import { useMainStore } from '@/store/main'
import { contentCalls } from '@/subjects/content/api'
import { nightsOf, useStay } from '@/subjects/hotels/stay'
import { type HotelCity, useHotelCityStore } from '@/subjects/hotels/stores'
import { ask } from '@/utils/ask'
import { knownCities } from '@/utils/cities'
import { isSame } from '@/utils/ids'
import { isUnlocated } from '@/utils/located'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'
import { useChosen } from '@/utils/written'

/** The city of the link, as well as it is known; without one the app's. */
function linkedCity({ areaCode, areaName: name }: Record<string, string>): HotelCity {
  const { city, cityList } = useMainStore()
  if (!areaCode) return city
  const known = [...cityList, useHotelCityStore().aCity]
  return known.find((one) => isSame(one.areaCode, areaCode)) ?? { areaCode, name }
}

/** Makes it the hotel city. A link that is opened cold comes before the cities, and waits for them. */
function useLinkedCity(query: Record<string, string>) {
  const hotelCity = useHotelCityStore()
  const given = linkedCity(query)
  hotelCity.setHotelCity(given)
  if (pointOf(given)) return
  const complete = ([first]: HotelCity[]) => {
    const city = linkedCity(query)
    if (hotelCity.aCity === given) hotelCity.setHotelCity(city.areaCode ? city : (first ?? given))
  }
  knownCities().then(complete, () => {})
}

/** What the visitor wishes for, and the hotels that match. */
export function useHotelSearch() {
  const page = usePage()
  const { options } = page
  const store = useMainStore()
  const hotelCity = useHotelCityStore()
  const stay = useStay()
  const visitor = useVisitorPosition(() => hotels.reload())

  useLinkedCity(options)
  onUnload(store.clearSearchData)

  const sort = ref(1)
  const text = ref('')
  const metres = ref<number>()
  useChosen('wishes', [sort, text, metres])
  const wishes = reactive({
    sort,
    /** The visitor has edited the text. */
    searched: false,
    /** Typing lets go of the chosen keyword. */
    keyword: computed({
      get: () => store.searchData.title || text.value,
      set(typed: string) {
        text.value = typed
        wishes.searched = true
        store.clearSearchData()
      },
    }),
    distance: computed({
      get: () => metres.value,
      set(chosen: number | undefined) {
        metres.value = chosen
        text.value = ''
      },
    }),
  })

  // Nothing in another city is that near.
  watch(
    () => hotelCity.aCity.areaCode,
    () => {
      metres.value = undefined
    },
  )

  const hasLevelPrice = computed(() =>
    Boolean(store.levelPrice.priceDescribe || store.levelPrice.star?.length),
  )
  function clearFilters() {
    metres.value = undefined
    store.setLevelPrice({})
  }

  function query() {
    const { star, min, max } = store.levelPrice
    const centre = pointOf(hotelCity.aCity)
    const place = store.searchData.srcId ? store.searchData : null
    const distance = (store.visitor ?? centre) && metres.value
    return {
      ...nightsOf(stay.value),
      ...centre,
      star: star?.length ? star : null,
      distance: distance ?? '',
      areaCode: hotelCity.aCity.areaCode,
      sortType: wishes.sort,
      minPrice: min,
      maxPrice: max,
      // What is near a place need not be called like it.
      keyword: distance && place ? '' : wishes.keyword,
      classify: options.classify || null,
      srcData: place,
      dataSource: options.dataSource || undefined,
    }
  }

  const hotels = usePagedList(
    async (part, wish) => {
      const position = await visitor.read()
      // Until the visitor is found, the city's centre stands in.
      const request = { ...wish, ...(!isUnlocated(position) && position), ...part }
      return ask(contentCalls.hotel.page, request, { visitor: position })
    },
    { query },
  )
  // Also under another page, where a city or a stay is chosen: it returns to the place that it keeps.
  watch(
    () => JSON.stringify(query()),
    () => {
      page.scrollTop.value = 0
      page.element?.scrollTo({ top: 0 })
    },
  )
  return { wishes, hasLevelPrice, clearFilters, hotels, stay }
}
