import { addMonths, dayOf } from '@/utils/time'

export interface MonthCell {
  year: number
  /** 1 to 12. */
  month: number
  /** Its first moment, by which the service names it. */
  date: string
}

const EACH_SIDE = 10

export function monthOf(day = dayOf()): MonthCell {
  const [year, month] = day.split('-')
  return { year: Number(year), month: Number(month), date: `${year}-${month}-01 00:00:00` }
}

export const monthsAround = ({ date }: MonthCell) =>
  Array.from({ length: 2 * EACH_SIDE + 1 }, (_, index) =>
    monthOf(addMonths(date.slice(0, 10), index - EACH_SIDE)),
  )
