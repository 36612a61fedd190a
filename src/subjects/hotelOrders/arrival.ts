import { serviceTime } from '@/platform/clock'
import { dayOf, partsOf } from '@/utils/time'

const FIRST_HOUR = 14

/** From 14:00 to six in the next morning. */
export const timeList = Array.from({ length: 17 }, (_, index) => {
  const hour = FIRST_HOUR + index
  const value = `${String(hour % 24).padStart(2, '0')}:00`
  return { hour, value, name: hour < 24 ? value : `次日${value}` }
})

/** Places in `timeList`: the chosen slot, and the first that may be chosen. */
export interface Arrival {
  chosen: number
  earliest: number
}

/** On the day of arrival the hours that have begun are closed, until none of that day is left. */
export function arrivalAt(arrival: Arrival, day: string, now = serviceTime()): Arrival {
  const [, , , present] = partsOf(now) ?? []
  const earliest = timeList.findIndex(({ hour }) => hour < 24 && hour > present)
  if (day !== dayOf(now) || earliest < 0) return arrival
  return { earliest, chosen: Math.max(arrival.chosen, earliest) }
}
