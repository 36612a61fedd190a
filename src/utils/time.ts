// The services speak of the province's time, and so does the app, whatever zone the phone is in.
// A moment is a number of milliseconds, a day is "YYYY-MM-DD". Nothing else makes or reads a `Date`.

import { serviceTime } from '../platform/clock'

export const DAY = 86_400_000
/** By how much the province's clocks are ahead of UTC, all the year. */
const AHEAD = DAY / 3

const WRITTEN =
  /^(\d{4})[-/](\d\d?)(?:[-/](\d\d?))?(?:[T ](\d\d?):(\d\d?)(?::(\d\d?)(?:\.\d+)?)?)?$/

/**
 * Reads "YYYY-MM-DD HH:mm:ss" (dashes or slashes), without a time as midnight, and milliseconds as
 * a number or a text. What names a zone of its own keeps it. What is no time gives NaN.
 */
export function momentOf(value: string | number): number {
  if (typeof value === 'number' || /^\d{13}$/.test(value)) return Number(value)
  const parts = WRITTEN.exec(value)
  if (!parts) return Date.parse(value)
  const [year, month, day, hour, minute, second] = parts.slice(1).map((part) => Number(part ?? 0))
  return Date.UTC(year, month - 1, day || 1, hour, minute, second) - AHEAD
}

/** "YYYY-MM-DDTHH:mm:ss.SSSZ" by the province's clocks; empty where there is no such moment. */
function written(moment: number) {
  const date = new Date(moment + AHEAD)
  return Number.isNaN(date.getTime()) ? '' : date.toISOString()
}

/** Year, month, day, hour, minute, second and millisecond. */
export const partsOf = (value: string | number) =>
  written(momentOf(value)).match(/\d+/g)?.map(Number)

/** The day of a moment, by default of the present one. */
export const dayOf = (value: string | number = serviceTime()) =>
  written(momentOf(value)).slice(0, 10)

export const addDays = (day: string, count = 0) => dayOf(momentOf(day) + count * DAY)

/** The same day of another month, or its last where it has none such. */
export function addMonths(day: string, count: number) {
  const [year, month, date] = day.split('-').map(Number)
  const last = new Date(Date.UTC(year, month + count, 0)).getUTCDate()
  return dayOf(Date.UTC(year, month - 1 + count, Math.min(date, last)))
}

export const nightsBetween = (start: string, end: string) => (momentOf(end) - momentOf(start)) / DAY

/** From 0, Sunday, to 6. */
export const weekdayOf = (day: string) => new Date(momentOf(day) + AHEAD).getUTCDay()

// The kit's calendars and wheels speak in dates of the phone's own zone.

export function kitDate(day: string) {
  const [year, month, date] = day.split('-').map(Number)
  return new Date(year, month - 1, date)
}

export const dayOfKit = (date: Date) =>
  dayOf(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()))
