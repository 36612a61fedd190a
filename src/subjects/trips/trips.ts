import { ask } from '@/utils/ask'
import type { Book } from '@/utils/tries'
import { MAX_TRIPS, type NewTrip, type TripPlan, type TripSummary, tripList } from './api'

/** The trips that the user has saved. */
export const tripBook: Book<TripSummary> = {
  noun: '行程',
  list: async () => (await ask(tripList, { pageSize: MAX_TRIPS }))?.records ?? [],
  idOf: ({ strategyId }) => strategyId,
  nameOf: ({ name }) => name,
}

/** What is saved of a plan. */
export const idsOf = (plan: TripPlan): NewTrip['customTravelSubV2CreateDto'] => ({
  hotelIds: plan.hotelVos?.flatMap(({ id }) => id ?? []) ?? [],
  foodIds: plan.foodMapVOS?.flatMap(({ storeId }) => storeId ?? []) ?? [],
  scenicIds: plan.scenicVos?.flatMap(({ id }) => id ?? []) ?? [],
})
