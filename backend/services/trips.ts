/*
 * Keeps the trips that users save and proposes new ones for a city. All trips lie in one list, and
 * each request sees only those whose owner is the logged-in user. A trip stores just the ids of
 * its places; they are looked up again whenever a list or a plan is shown.
 */
import {
  deleteTrip,
  MAX_TRIPS,
  type NewTrip,
  saveTrip,
  tripList,
  tripPlan,
} from '../../src/subjects/trips/api'
import { answer, type Call, paged, Refusal } from '../service'
import { newId, state } from '../state/sample'
import { entryOf, world } from '../world'
import { cityOf } from '../world/cities'
import type { Entry } from '../world/entry'
import { hotels } from '../world/hotels'
import { retold, select } from './lists'

/** Everybody's trips, the newest first. */
const trips = state((): (NewTrip & { strategyId: string; owner: string })[] => [])

function ownTrips(call: Call) {
  const { id } = call.login()
  return trips().filter(({ owner }) => owner === id)
}
const ownTrip = (id: string, call: Call) => ownTrips(call).find((one) => one.strategyId === id)

/** The best of a city: more of each kind for each day. */
function propose(areaCode: string, days: number) {
  // The count grows with the stay: 2 days give up to 4 places of each kind.
  const best = (rows: Entry[], count: number) =>
    select(rows, { areaCode })
      .slice(0, count)
      .map(({ id }) => id)
  return {
    scenicIds: best(world.scenic, 2 + days),
    foodIds: best(world.business, 2 + days),
    hotelIds: best(hotels, 2 + days),
  }
}

export default [
  answer(tripList, (query, call) =>
    retold(paged(ownTrips(call), query, MAX_TRIPS), (trip) => {
      // Ids without an entry drop out, so the cover comes from the first spot that is found.
      const spots = trip.customTravelSubV2CreateDto.scenicIds.flatMap((id) => entryOf(id) ?? [])
      return {
        strategyId: trip.strategyId,
        name: trip.name,
        img: spots[0]?.cover,
        dstName: cityOf(trip.dst)?.name,
        daysName: `${trip.days}天`,
        scenicName: spots.map(({ name }) => name),
      }
    }),
  ),

  answer(tripPlan, ({ strategyId, areaCode, days, currentLatitude, currentLongitude }, call) => {
    // A saved trip takes precedence over a proposal. Days that are missing, zero or not a number
    // count as 1.
    const plan = strategyId
      ? ownTrip(strategyId, call)?.customTravelSubV2CreateDto
      : areaCode && propose(areaCode, Number(days) || 1)
    if (!plan) return null
    // An empty id list answers no rows without asking select.
    const named = <T extends Entry>(rows: T[], ids: string[]) =>
      ids.length ? select(rows, { ids, currentLatitude, currentLongitude }) : []
    return {
      scenicVos: named(world.scenic, plan.scenicIds),
      foodMapVOS: named(world.business, plan.foodIds),
      hotelVos: named(world.hotel, plan.hotelIds),
    }
  }),

  answer(saveTrip, (trip, call) => {
    // The limit is per user, not for the whole list.
    if (ownTrips(call).length >= MAX_TRIPS) throw new Refusal('20001', `最多创建${MAX_TRIPS}条`)
    trips().unshift({
      ...trip,
      days: trip.days || '1',
      strategyId: newId(),
      owner: call.login().id,
    })
  }),

  answer(deleteTrip, ({ id }, call) => {
    const trip = ownTrip(id, call)
    if (!trip) throw new Refusal('20002', '行程不存在')
    // The filtered list holds the same objects as the full one, so indexOf finds the trip by
    // identity.
    trips().splice(trips().indexOf(trip), 1)
  }),
]
