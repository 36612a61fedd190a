import { computed, ref, shallowRef } from 'vue'
import { onFirstNeed, onShow, usePage } from '@/platform/lifecycle'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import { chooseFirstCity } from '@/subjects/cities/firstCity'
import { constants } from '@/utils/constants'
import { isSame } from '@/utils/ids'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'
import type { Surroundings } from './api'
import { ALL, type FilterChoice, type FilterOption } from './filters'
import { byDistance } from './framing'
import type { PlaceKind } from './kinds'
import { toPlaceItem } from './placeItem'

const PAGE_SIZE = 30

/** Where a screen searches: around the point of its link, else around the current city's centre. */
function useSurroundings(refresh: () => unknown) {
  const store = useMainStore()
  const { options } = usePage()
  const linked = pointOf(options)
  const centre = shallowRef(linked)
  /** The city that the centre was found in. */
  let centred: string | undefined
  /**
   * Whose places are listed: the city that a link names beside its point, else the nearest to that
   * point, else the current one.
   */
  const city = computed((): Partial<City> => {
    if (!linked) return store.city
    return (
      store.cityList.find(({ areaCode }) => isSame(areaCode, options.areaCode)) ??
      byDistance(linked, store.cityList.filter(pointOf))[0]?.place ??
      store.city
    )
  })
  let found: Promise<Surroundings> | undefined
  const visitor = useVisitorPosition(() => {
    found = undefined
    refresh()
  })

  /** Another city has been chosen since. */
  const hasMoved = () => !linked && centre.value && store.city.areaCode !== centred

  async function find(): Promise<Surroundings> {
    const [position] = await Promise.all([
      visitor.read(),
      store.city.areaCode || chooseFirstCity().catch(() => {}),
    ])
    if (!centre.value || hasMoved()) {
      const { latitude, longitude }: Point =
        pointOf(store.city) ?? pointOf(position) ?? constants.location
      centre.value = { latitude, longitude }
      centred = store.city.areaCode
    }
    const { latitude, longitude } = centre.value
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
    hasMoved,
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
  const surroundings = useSurroundings(() => places.reload())
  const text = ref('')
  const firstKind = kind()
  /** What was chosen last, and for which kind: another one begins without. */
  const chosen = shallowRef({ kind: firstKind, choice: {} as FilterChoice })
  const choice = computed(() => (chosen.value.kind === kind() ? chosen.value.choice : {}))

  const places = usePagedList(
    async ({ pageNo, pageSize }, { kind: { list, fields, most = PAGE_SIZE }, ...wish }) => {
      const around = { ...(await surroundings.read()), pageSize }
      const reply = await list(around, { ...wish, pageNo, city: surroundings.city.value })
      return {
        records: reply?.records?.map((record) => toPlaceItem(record, fields)),
        total: Math.min(reply?.total ?? 0, most),
      }
    },
    {
      pageSize: PAGE_SIZE,
      lazy: true,
      // Hotels are listed for tonight.
      daily: true,
      query: () => ({
        kind: kind(),
        text: text.value,
        choice: choice.value,
        isFirstKind: kind() === firstKind,
      }),
    },
  )
  const page = usePage()
  const areas = useLoad(
    async () => {
      await page.drawn()
      return kind().areas?.(await surroundings.read(), surroundings.city.value)
    },
    { lazy: true, query: () => kind().title },
  )

  function start() {
    surroundings.forget()
    places.restart()
    areas.restart()
  }
  onFirstNeed(start)
  onShow(() => surroundings.hasMoved() && start())

  return {
    centre: surroundings.centre,
    places,
    choice,
    /** The areas that have such places; all cities where the service does not tell. */
    areas: computed((): readonly FilterOption[] => {
      const known = areas.data?.length
        ? areas.data.map(({ areaName, areaCode }) => ({
            text: areaName,
            value: areaCode,
            areaCode,
          }))
        : store.cityList
      // The province, which may stand in for the city, has them all.
      const isOneOfThem = kind().isLocal && Number(surroundings.city.value.areaType)
      return isOneOfThem ? known : [ALL, ...known]
    }),
    search(words: string) {
      text.value = words.trim()
    },
    filter(wanted: FilterChoice) {
      chosen.value = { kind: kind(), choice: wanted }
    },
    refresh() {
      surroundings.forget()
      places.reload()
      areas.reload()
    },
  }
}
