import { expect, test } from 'vitest'
import { useMainStore } from '@/store/main'
import { setUp } from '../../../tests/mount'
import { addDays, dayOf } from '../orders/validity'
import { stayOf, useStay } from './stay'

const TODAY = '2026-12-31'

test.each([
  [TODAY, '2027-01-01', { startWeek: '今日', endWeek: '明日', checkInDays: 1, endYear: 2027 }],
  ['2027-01-01', '2027-01-03', { startWeek: '星期五', endWeek: '星期天', checkInDays: 2 }],
])('a stay from %s to %s', (start, end, told) => {
  expect(stayOf(start, end, TODAY)).toMatchObject(told)
})

test.each([
  [TODAY, TODAY],
  ['2026-12-30', '2027-01-02'],
  ['2027-02-30', '2027-03-05'],
  ['soon', 'then'],
])('%s to %s is no stay', (start, end) => {
  expect(stayOf(start, end, TODAY)).toBeUndefined()
})

test('a stay that began before today starts again from today, a later one is kept', () => {
  const after = (days: number) => {
    const [startDate, endDate] = [days, days + 3].map((count) => addDays(dayOf(), count))
    setUp(() => {
      useMainStore().setCalendar({ startDate, endDate })
      useStay()
    })
    return useMainStore().calendar
  }
  expect(after(-1)).toMatchObject({ startFullDate: dayOf(), checkInDays: 1 })
  expect(after(2)).toMatchObject({ startFullDate: addDays(dayOf(), 2), checkInDays: 3 })
})
