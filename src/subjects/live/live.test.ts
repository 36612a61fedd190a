/*
 * Checks the countdown's wording, with and without whole days.
 */
import { expect, test } from 'vitest'
import { countdownText } from './live'

test.each([
  ['2025-06-01 09:00:00', '09时0分0秒后开播'],
  ['2025-06-01 23:59:07', '23时59分7秒后开播'],
  ['2025-06-03 03:05:00', '2天03时5分0秒后开播'],
  ['2025-06-01 00:00:01', '00时0分1秒后开播'],
])('a start at %s reads %s just after midnight', (start, text) => {
  // The clock stands 400 ms past midnight, so 32,399.6 seconds must round up to 09:00:00.
  expect(countdownText(start, new Date(2025, 5, 1, 0, 0, 0, 400).getTime())).toBe(text)
})
