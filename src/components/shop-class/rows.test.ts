/*
 * Checks the split into rows at its limits: none, one full row, and the point where the first row
 * starts to grow.
 */
import { expect, test } from 'vitest'
import { rowsOf } from './rows'

test.each([
  [0, []],
  [6, [6]],
  [7, [6, 1]],
  [12, [6, 6]],
  [13, [7, 6]],
  [20, [10, 10]],
])('%i categories stand in rows of %j', (count, lengths) => {
  const items = Array.from({ length: count }, (_, index) => index)
  expect(rowsOf(items).map((row) => row.length)).toEqual(lengths)
  expect(rowsOf(items).flat()).toEqual(items)
})
