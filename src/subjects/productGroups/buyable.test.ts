import { expect, test } from 'vitest'
import { isBuyable } from './buyable'

const NOW = new Date(2030, 4, 1, 12).getTime()

test.each([
  [
    'within its times',
    { saltBeginTime: '2030-05-01 12:00:00', saltEndTime: '2030-05-01 12:00:00' },
    true,
  ],
  ['without times', {}, true],
  ['not begun', { saltBeginTime: '2030-05-01 12:00:01' }, false],
  ['ended', { saltEndTime: '2030-05-01 11:59:59' }, false],
  ['taken off', { status: 0 }, false],
])('a package with a line %s', (_, line, expected) => {
  const offer = { status: 1, currentPrice: 0, productList: [{ status: 1 }, line] }
  expect(isBuyable(offer, NOW)).toBe(expected)
})

test.each([
  ['is off', { status: 0, currentPrice: 100 }],
  ['has no price', { status: 1, currentPrice: undefined as unknown as number }],
])('a package that %s cannot be bought, whatever its lines', (_, offer) => {
  expect(isBuyable({ ...offer, productList: [{ status: 1 }] }, NOW)).toBe(false)
})
