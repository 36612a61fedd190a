import { computed, ref, shallowReactive, watch } from 'vue'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { useLoad } from '@/utils/load'
import { contentCalls, type ScenicRecord } from '../content/api'
import type { Station } from './api'
import { toChinesNum } from './numerals'

/** A station with the record of its spot, if that is known. */
export interface Stop extends Station {
  spot?: ScenicRecord
}

/** The stations whose spots the scenic service knows; all of them where it knows none. */
async function stopsOf(stations: Station[], position?: Point): Promise<Stop[]> {
  if (!stations.length) return []
  const { latitude, longitude } = position ?? {}
  const reply = await ask(contentCalls.scenic.page, {
    pageNo: 1,
    pageSize: stations.length,
    ids: stations.map(({ scenicId }) => scenicId),
    orderIds: true,
    latitude,
    longitude,
    currentLatitude: latitude,
    currentLongitude: longitude,
  })
  const stops = stations.map((station) => ({
    ...station,
    spot: reply?.records?.find(({ scenicId }) => isSame(scenicId, station.scenicId)),
  }))
  const known = stops.filter(({ spot }) => spot)
  return known.length ? known : stops
}

interface Options {
  /** The index of the day that shows first; the first day where the route has no such day. */
  firstDay?: number
  /** Where the visitor is, for the distances. The stops do not wait for it. */
  position?: () => Point | undefined
}

/** A self-guided route, its days, and the stops of the day that is chosen. */
export function useRouteDays(
  id: string | undefined,
  { firstDay = 0, position = () => undefined }: Options = {},
) {
  const store = useMainStore()
  const route = useLoad(
    async () => (id ? ask(contentCalls.tour.detail, { id, velmoUser: store.userInfo.id }) : null),
    { marked: true },
  )
  const trips = computed(() => route.data?.tripList ?? [])

  const wanted = ref(firstDay)
  const day = computed({
    get: () => (trips.value[wanted.value] ? wanted.value : 0),
    set(index) {
      wanted.value = index
    },
  })

  /** What is left of each day that was looked at. */
  const found = shallowReactive(new Map<number, Station[]>())
  const stops = useLoad(() => stopsOf(trips.value[day.value]?.planList ?? [], position()), {
    lazy: true,
    query: () => [route.state === 'shown', day.value],
    shown: (list) => list.length && found.set(day.value, list),
  })
  watch(position, () => stops.reload())

  const days = computed(() =>
    trips.value.map(({ desc, planList }, index) => ({
      name: `第${toChinesNum(index + 1)}天`,
      value: index,
      desc,
      stations: found.get(index) ?? planList ?? [],
    })),
  )

  return { route, days, day, stops }
}
