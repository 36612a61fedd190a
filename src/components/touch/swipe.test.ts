/*
 * Plays a start and an end of a touch on a fake clock and checks which direction, if any, is told.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { onSwipe } from './swipe'

afterEach(() => {
  vi.useRealTimers()
})

/**
 * The start reads touches and the end changedTouches, so one list serves both.
 */
const at = (pageX: number, pageY: number) => {
  const touches = [{ pageX, pageY }]
  return { touches, changedTouches: touches } as unknown as TouchEvent
}

// The rows sit near the limits: a drift of 14 passes and 20 does not, 60 ms suffice and 59 do not.
// Equal travel of 40 and 40 counts as sideways and is too short for that.
test.each([
  [-120, 10, 200, 'left'],
  [100, 14, 200, 'right'],
  [-80, 10, 200, undefined],
  [-120, 20, 200, undefined],
  [10, 40, 200, 'down'],
  [20, -30, 60, 'up'],
  [10, 40, 59, undefined],
  [40, 40, 200, undefined],
  [0, 0, 200, undefined],
])('a move by %i, %i in %i ms is a swipe: %s', (dx, dy, time, expected) => {
  vi.useFakeTimers()
  const tell = vi.fn()
  const { touchstart, touchend } = onSwipe(tell)
  touchstart(at(200, 300))
  vi.advanceTimersByTime(time)
  touchend(at(200 + dx, 300 + dy))
  expect(tell.mock.calls).toEqual(expected ? [[expected]] : [])
})
