// @vitest-environment node
import { expect, test } from 'vitest'
import { createApp } from '../app'
import { serve } from '../service'
import { later, moveClock, now, state, within } from './sample'

test('each sample has its own state and clock, and late work is done at its own time', () => {
  const log = state((): number[] => [])
  // The inner job is added while the outer one runs with the clock fixed at minute 1, so it falls
  // due at minute 2, not an hour later.
  const start = within('a', () => {
    later(60_000, () => later(60_000, () => log().push(now().valueOf())))
    const start = now()
    moveClock(3_600_000)
    return start
  })
  expect(within('b', log)).toEqual([])
  expect(within('b', now).diff(start, 'minute')).toBe(0)
  // Entering 'a' again is what runs both overdue jobs, before `log` is read.
  expect(within('a', log).map((time) => Math.round((time - start.valueOf()) / 60_000))).toEqual([2])
})

test('a path that is answered twice is refused', () => {
  // The two paths differ only in the parameter's name, so they match the same requests.
  const answers = ['a/:id', 'a/:key'].map((path) => serve(path, () => new Response()))
  expect(() => createApp(answers)).toThrow('answered twice')
})
