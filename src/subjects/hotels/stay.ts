import dayjs from 'dayjs'
import { computed } from 'vue'
import { onShow } from '@/platform/lifecycle'
import { useMainStore } from '@/store/main'
import { addDays, dayOf, nightsBetween } from '../orders/validity'
import type { Nights, Stay } from './api'

const WEEKDAYS = ['星期天', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六']

const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && dayOf(text) === text

/** The whole record of a stay; none unless it lasts a night and begins today or later. */
export function stayOf(start = '', end = '', today = dayOf()): Stay | undefined {
  if (!isDay(start) || !isDay(end) || start < today || end <= start) return undefined
  const [arrival, departure] = [dayjs(start), dayjs(end)]
  return {
    startYear: arrival.year(),
    startDate: start,
    startFullDate: start,
    startWeek: start === today ? '今日' : WEEKDAYS[arrival.day()],
    endYear: departure.year(),
    endDate: end,
    endFullDate: end,
    endWeek: end === addDays(today, 1) ? '明日' : WEEKDAYS[departure.day()],
    checkInDays: nightsBetween(start, end),
    checkInArr: [start, end],
  }
}

export const tonight = () => stayOf(dayOf(), addDays(dayOf(), 1)) as Stay

/** A stay as requests name it. */
export const nightsOf = ({ startFullDate, endFullDate }: Stay): Nights => ({
  beginDate: startFullDate,
  endDate: endFullDate,
})

/** The stay of all hotel pages. Where none is chosen, or its first day has passed, it is tonight. */
export function useStay() {
  const store = useMainStore()
  const renew = () =>
    store.setCalendar(stayOf(store.calendar.startDate, store.calendar.endDate) ?? tonight())
  renew()
  onShow(renew)
  return computed({ get: () => store.calendar as Stay, set: store.setCalendar })
}
