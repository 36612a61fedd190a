import { expect, test } from 'vitest'
import { ref } from 'vue'
import { setUp } from '../../../tests/mount'
import type { ProductDetail } from '../products/api'
import { daysAfterStart, useSchedule } from './schedule'

const may = (...days: number[]) => days.map((day) => `2027-05-0${day}`)

test.each([
  [2, may(1, 2, 3, 4)],
  [5, may(1, 2, 3, 5, 6)],
])('a stay from day %i ends at the first day without a room', (start, offered) => {
  expect(daysAfterStart(may(1, 2, 3, 5), may(start)[0])).toEqual(offered)
})

test('a picked stay outlasts a reload, and falls back whole when a night has gone', () => {
  const open = ref(may(1, 2, 3, 5))
  const { result: stay } = setUp(() =>
    useSchedule(
      () => ({ businessTypeId: '4' }) as ProductDetail,
      () => open.value.map((canUseDate) => ({ canUseDate })),
      ref(0),
    ),
  )
  stay.pick('2027-05-02', '2027-05-04')
  open.value = may(2, 3, 5)
  expect([stay.nights, stay.fields.useEndTime]).toEqual([2, '2027-05-04 00:00:00'])
  expect(stay.unpicked).toEqual([])
  open.value = may(1, 2, 5)
  expect([stay.nights, stay.span]).toEqual([1, may(1, 2)])
  expect(stay.unpicked).toEqual(may(1, 2))
  open.value = []
  expect(stay.isFull).toBe(true)
})
