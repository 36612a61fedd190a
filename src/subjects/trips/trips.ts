import { onEvent } from '@/platform/events'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import type { Book } from '@/utils/making'
import { MAX_TRIPS, type NewTrip, type TripPlan, type TripSummary, tripList } from './api'

declare module '@/platform/events' {
  interface GlobalEvents {
    /** A trip was saved or deleted. */
    dzyGetList: []
  }
}

const loadTrips = async () => (await ask(tripList, { pageSize: MAX_TRIPS }))?.records ?? []

export const tripBook: Book<TripSummary> = {
  noun: '行程',
  list: loadTrips,
  idOf: ({ strategyId }) => strategyId,
  nameOf: ({ name }) => name,
}

/** The trips that the user has saved. */
export function useTrips() {
  const trips = useLoad(loadTrips, { refreshOnReturn: true, book: tripBook })
  onEvent('dzyGetList', () => trips.reload())
  return trips
}

/** What is saved of a plan. */
export const idsOf = (plan: TripPlan): NewTrip['customTravelSubV2CreateDto'] => ({
  hotelIds: plan.hotelVos?.flatMap(({ id }) => id ?? []) ?? [],
  foodIds: plan.foodMapVOS?.flatMap(({ storeId }) => storeId ?? []) ?? [],
  scenicIds: plan.scenicVos?.flatMap(({ id }) => id ?? []) ?? [],
})
