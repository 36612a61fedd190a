import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setUp } from '../../tests/mount'
import { useNow, useTimeout } from './timers'

beforeEach(() => vi.useFakeTimers({ now: 0 }))
afterEach(() => vi.useRealTimers())

test('a timeout ends with its component, and a late reply starts none', () => {
  const { result: timeout, unmount } = setUp(useTimeout)
  const [replaced, work, late] = [vi.fn(), vi.fn(), vi.fn()]
  timeout.start(replaced, 10)
  timeout.start(work, 20)
  vi.advanceTimersByTime(100)
  timeout.start(late, 10)
  unmount()
  vi.advanceTimersByTime(100)
  timeout.start(late, 10)
  vi.advanceTimersByTime(100)
  expect([replaced, work, late].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 0])
})

test('the time ticks, rests under another page and is right again at once', () => {
  const { result: now, page, unmount } = setUp(useNow)
  vi.advanceTimersByTime(2000)
  page.emit('hide')
  vi.advanceTimersByTime(5500)
  expect(now.value).toBe(2000)
  page.emit('show')
  expect(now.value).toBe(7500)
  unmount()
  vi.advanceTimersByTime(5000)
  expect(now.value).toBe(7500)
})
