import { expect, test } from 'vitest'
import { latest } from './latest'

test('only the newest call stays the newest', () => {
  const newest = latest()
  const first = newest()
  expect(first()).toBe(true)
  const second = newest()
  expect([first(), second()]).toEqual([false, true])
})
