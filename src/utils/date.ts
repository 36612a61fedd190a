import dayjs from 'dayjs'

/**
 * Reads "YYYY-MM-DD HH:mm:ss" (dashes or slashes) as local time, without a time as midnight,
 * and milliseconds as a number or a text.
 */
export function parseDate(value: string | number | Date): Date {
  const isMilliseconds = typeof value === 'string' && /^\d{13}$/.test(value)
  return dayjs(isMilliseconds ? Number(value) : value).toDate()
}
