import { computed } from 'vue'
import type { PageQuery } from '@/platform/pageStack'
import { useMainStore } from '@/store/main'
import { addDays, dayOf, nightsBetween, weekdayOf } from '@/utils/time'
import { today } from '@/utils/today'
import type { Nights, Stay } from './api'

const WEEKDAYS = ['星期天', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六']

const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && dayOf(text) === text

/** The whole record of a stay; none unless it lasts a night and begins on the first day or later. */
export function stayOf(start = '', end = '', first = today.value): Stay | undefined {
  if (!isDay(start) || !isDay(end) || start < first || end <= start) return undefined
  return {
    startYear: Number(start.slice(0, 4)),
    startDate: start,
    startFullDate: start,
    startWeek: start === first ? '今日' : WEEKDAYS[weekdayOf(start)],
    endYear: Number(end.slice(0, 4)),
    endDate: end,
    endFullDate: end,
    endWeek: end === addDays(first, 1) ? '明日' : WEEKDAYS[weekdayOf(end)],
    checkInDays: nightsBetween(start, end),
    checkInArr: [start, end],
  }
}

export const tonight = () => stayOf(today.value, addDays(today.value, 1)) as Stay

/** What is left of a stay that was chosen earlier; tonight where nothing is. */
export const stayAhead = ({ startDate = '', endDate }: Partial<Stay>) =>
  stayOf(startDate < today.value ? today.value : startDate, endDate) ?? tonight()

/** The stay that a link to a booking names, also one that has begun. */
export const linkedStay = ({ useStartTime, useEndTime }: PageQuery) =>
  stayOf(useStartTime, useEndTime, '')

/** A stay as requests name it. */
export const nightsOf = ({ startFullDate, endFullDate }: Stay): Nights => ({
  beginDate: startFullDate,
  endDate: endFullDate,
})

/** The stay of all hotel pages, which follows the day: by default it is tonight. */
export function useStay() {
  const store = useMainStore()
  return computed({ get: () => stayAhead(store.calendar), set: store.setCalendar })
}
