import { expect, test } from 'vitest'
import { isBetter } from './positionSearch'

const known = { latitude: 36, longitude: 120, accuracy: 50 }

// A hundredth of a degree of latitude is 1.1 km.
test.each([
  ['far more exact', 36, 20, true],
  ['hardly more exact', 36, 40, false],
  ['vague, around the known one', 36.01, 2000, false],
  ['vague, but surely elsewhere', 36.03, 2000, true],
])('a position that is %s', (_, latitude, accuracy, better) => {
  expect(isBetter({ latitude, longitude: 120, accuracy }, known)).toBe(better)
})
