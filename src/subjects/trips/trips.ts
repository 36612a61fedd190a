import { onEvent } from '@/platform/events'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import { useOnce } from '@/utils/once'
import { MAX_TRIPS, type NewTrip, saveTrip, type TripPlan, tripList } from './api'

declare module '@/platform/events' {
  interface GlobalEvents {
    /** A trip was saved or deleted. */
    dzyGetList: []
  }
}

const loadTrips = async () => (await ask(tripList, { pageSize: MAX_TRIPS }))?.records ?? []

/** The trips that the user has saved. */
export function useTrips() {
  const trips = useLoad(loadTrips, { refreshOnReturn: true })
  onEvent('dzyGetList', () => trips.reload())
  return trips
}

/** What is saved of a plan. */
export const idsOf = (plan: TripPlan): NewTrip['customTravelSubV2CreateDto'] => ({
  hotelIds: plan.hotelVos?.flatMap(({ id }) => id ?? []) ?? [],
  foodIds: plan.foodMapVOS?.flatMap(({ storeId }) => storeId ?? []) ?? [],
  scenicIds: plan.scenicVos?.flatMap(({ id }) => id ?? []) ?? [],
})

export const useSaveTrip = () =>
  useOnce((trip: NewTrip) => ask(saveTrip, trip), {
    kind: 'trip',
    list: loadTrips,
    idOf: ({ strategyId }) => strategyId,
    nameOf: ({ name }: { name: string }) => name,
  })
