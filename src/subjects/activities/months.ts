import dayjs, { type ConfigType } from 'dayjs'

export interface MonthCell {
  year: number
  /** 1 to 12. */
  month: number
  /** Its first moment, by which the service names it. */
  date: string
}

const EACH_SIDE = 10

export function monthOf(moment?: ConfigType): MonthCell {
  const day = dayjs(moment)
  return { year: day.year(), month: day.month() + 1, date: day.format('YYYY-MM-01 00:00:00') }
}

export const monthsAround = ({ date }: MonthCell) =>
  Array.from({ length: 2 * EACH_SIDE + 1 }, (_, index) =>
    monthOf(dayjs(date).add(index - EACH_SIDE, 'month')),
  )
