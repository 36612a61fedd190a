import { expect, test } from 'vitest'
import { atRest, cardStyle, drag, type Wheel } from './wheel'

const wheel = (current: number): Wheel => atRest({ count: 5, angle: 20, current, turned: 0 })

test('at rest the current card lies flat, and the others fan out behind it', () => {
  const resting = wheel(2)
  expect(resting.turned).toBe(-40)
  expect([0, 1, 2, 3, 4].map((index) => cardStyle(resting, index))).toEqual([
    { transform: 'rotate(0deg) scale(0.8)', zIndex: 0 },
    { transform: 'rotate(20deg) scale(0.9)', zIndex: 1 },
    { transform: 'rotate(40deg) scale(1)', zIndex: 6 },
    { transform: 'rotate(60deg) scale(0.9)', zIndex: 2 },
    { transform: 'rotate(80deg) scale(0.8)', zIndex: 1 },
  ])
})

// 100 points turn the wheel by 14.4 degrees, beyond its ends by a tenth of that.
test.each<[what: string, from: number, moves: number[], turned: number, current: number]>([
  ['up by less than half a card', 0, [-69], -9.936, 0],
  ['up by more than half a card', 0, [-70], -10.08, 1],
  ['up over two cards', 1, [-100, -100, -50], -56, 3],
  ['down to earlier cards', 2, [100, 100], -11.2, 1],
  ['down on the first card, which resists', 0, [10, 100], 2.88, 0],
  ['up on the last card, which resists', 4, [-10, -100], -82.88, 4],
  ['back from beyond an end, which does not', 0, [10, 100, -100], -11.52, 1],
])('a drag %s', (_, from, moves, turned, current) => {
  const dragged = moves.reduce((state, points) => drag(state, points), wheel(from))
  expect(dragged.turned).toBeCloseTo(turned)
  expect(dragged.current).toBe(current)
})
