import { computed, ref, shallowRef, watch } from 'vue'
import { onFirstNeed, usePage } from '@/platform/lifecycle'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import { chooseFirstCity } from '@/subjects/cities/firstCity'
import { constants } from '@/utils/constants'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'
import type { Surroundings } from './api'
import type { FilterChoice } from './filters'
import { byDistance } from './framing'
import type { PlaceKind } from './kinds'
import { toPlaceItem } from './placeItem'

const PAGE_SIZE = 30

/** Where a screen searches: around the point of its link, else around the current city's centre. */
function useSurroundings(refresh: () => unknown) {
  const store = useMainStore()
  const linked = pointOf(usePage().options)
  const centre = shallowRef(linked)
  /** Whose places are listed: the city around the point of the link, else the current one. */
  const city = computed(
    () => (linked && byDistance(linked, store.cityList.filter(pointOf))[0]?.place) ?? store.city,
  )
  let found: Promise<Surroundings> | undefined
  const visitor = useVisitorPosition(() => {
    found = undefined
    refresh()
  })

  async function find(): Promise<Surroundings> {
    const [position] = await Promise.all([
      visitor.read(),
      store.city.areaCode || chooseFirstCity().catch(() => {}),
    ])
    const { latitude, longitude }: Point =
      centre.value ?? pointOf(store.city) ?? pointOf(position) ?? constants.location
    centre.value ??= { latitude, longitude }
    return {
      status: 1,
      latitude,
      longitude,
      currentLatitude: position.latitude,
      currentLongitude: position.longitude,
    }
  }

  return {
    centre,
    city,
    read: () => {
      found ??= find()
      return found
    },
    /** The visitor is looked for anew; the centre stays. */
    forget: () => {
      visitor.forget()
      found = undefined
    },
  }
}

/** The places of a kind around a centre, with the search and the filters that narrow them. */
export function useNearby(kind: () => PlaceKind) {
  const store = useMainStore()
  /** The same places are asked for again, for their distances. */
  const isRepeated = ref(false)
  const surroundings = useSurroundings(async () => {
    isRepeated.value = true
    await places.refresh()
    isRepeated.value = false
  })
  const text = ref('')
  const choice = shallowRef<FilterChoice>({})
  let isFirstKind = true
  const askedPage = ref(1)

  const places = usePagedList(
    async ({ pageNo }) => {
      askedPage.value = pageNo
      const { list, fields, most = PAGE_SIZE } = kind()
      const wish = { text: text.value, choice: choice.value, pageNo, isFirstKind }
      const around = { ...(await surroundings.read()), pageSize: PAGE_SIZE }
      const reply = await list(around, { ...wish, city: surroundings.city.value })
      return {
        records: reply?.records?.map((record) => toPlaceItem(record, fields)),
        total: Math.min(reply?.total ?? 0, most),
      }
    },
    { pageSize: PAGE_SIZE, lazy: true },
  )
  const areas = useLoad(
    async () => kind().areas?.(await surroundings.read(), surroundings.city.value),
    { lazy: true },
  )

  const page = usePage()
  async function load(clear = false) {
    const listed = places.reload({ clear })
    await page.drawn()
    await Promise.all([listed, areas.reload({ clear })])
  }
  onFirstNeed(() => load())

  watch(kind, () => {
    isFirstKind = false
    choice.value = {}
    load(true)
  })

  return {
    centre: surroundings.centre,
    places,
    /** What is shown is about to be replaced. */
    isOutdated: computed(
      () => places.loading && places.loaded && askedPage.value === 1 && !isRepeated.value,
    ),
    choice,
    /** The areas that have such places; all cities where the service does not tell. */
    areas: computed(() =>
      areas.data?.length
        ? areas.data.map(({ areaName, areaCode }) => ({
            text: areaName,
            value: areaCode,
            areaCode,
          }))
        : store.cityList,
    ),
    search(words: string) {
      text.value = words.trim()
      return places.reload()
    },
    filter(chosen: FilterChoice) {
      choice.value = chosen
      return places.reload()
    },
    restart() {
      surroundings.forget()
      return load()
    },
  }
}
