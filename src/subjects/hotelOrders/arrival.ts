import dayjs from 'dayjs'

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
export function arrivalAt(arrival: Arrival, day: string, now = dayjs()): Arrival {
  const earliest = timeList.findIndex(({ hour }) => hour < 24 && hour > now.hour())
  if (!now.isSame(day, 'day') || earliest < 0) return arrival
  return { earliest, chosen: Math.max(arrival.chosen, earliest) }
}
