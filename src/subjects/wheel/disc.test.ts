import { expect, test } from 'vitest'
import { slotsOf, turnTo } from './disc'

const slots = slotsOf([1, 2, 3, 4, 5].map((luckyDrawPrizeId) => ({ luckyDrawPrizeId })))

test.each([
  ['a prize', { luckyDrawPrizeId: 3 }, 2010],
  ['a prize whose id is a text', { luckyDrawPrizeId: '3' }, 2010],
  ['a miss', undefined, 2190],
  ['a prize that it lacks', { luckyDrawPrizeId: 9 }, 2190],
])('the disc turns to %s', (_, prize, degrees) => {
  expect(turnTo(slots, prize)).toBe(degrees)
})
