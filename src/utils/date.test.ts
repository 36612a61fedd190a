import { expect, test } from 'vitest'
import { parseDate } from './date'

const morning = new Date(2024, 0, 5, 8, 30, 9)

test.each([
  ['2024-01-05 08:30:09', morning],
  ['2024/1/5 8:30:09', morning],
  ['2024-01-05', new Date(2024, 0, 5)],
  [morning.getTime(), morning],
  [String(morning.getTime()), morning],
  [morning.toISOString(), morning],
  ['soon', new Date(Number.NaN)],
  ['', new Date(Number.NaN)],
])('reads %s', (value, date) => {
  expect(parseDate(value)).toEqual(date)
})
