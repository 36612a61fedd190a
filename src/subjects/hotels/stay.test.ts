import { afterEach, expect, test, vi } from 'vitest'
import { DAY, momentOf } from '@/utils/time'
import { followDay } from '@/utils/today'
import { setUp } from '../../../tests/mount'
import type { Stay } from './api'
import { stayOf, useStay } from './stay'

const TODAY = '2026-12-31'

afterEach(() => vi.useRealTimers())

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

test('a stay follows the day by the nights that are left, and then it is tonight', () => {
  vi.useFakeTimers({ now: momentOf(`${TODAY} 23:59:59`) })
  followDay()
  const { result: stay } = setUp(useStay)
  expect(stay.value).toMatchObject({ startDate: TODAY, startWeek: '今日', checkInDays: 1 })
  stay.value = stayOf(TODAY, '2027-01-02') as Stay
  for (const [start, end] of [
    ['2027-01-01', '2027-01-02'],
    ['2027-01-02', '2027-01-03'],
  ]) {
    vi.advanceTimersByTime(DAY)
    expect(stay.value).toMatchObject({ startDate: start, endDate: end, startWeek: '今日' })
  }
})
