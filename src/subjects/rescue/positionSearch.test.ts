import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { storage } from '@/platform/storage'
import { byHand, settled, setUp } from '../../../tests/mount'
import { followWith, learn, type Sighting, usePositionSearch } from './positionSearch'

// A hundredth of a degree of latitude is 1.1 km.
test.each([
  ['more exact', 36, 30, 0, 'new'],
  ['about as exact', 36, 60, 0, 'seen anew'],
  ['about as exact, hours later', 36, 60, 180, 'seen anew'],
  ['vague, around the known one', 36.01, 2000, 0, 'left'],
  ['vague, around the known one, hours later', 36.01, 2000, 180, 'new'],
  ['vague, but elsewhere', 36.03, 2000, 0, 'new'],
])('a position that is %s', (_, latitude, accuracy, minutes, outcome) => {
  const now = 1e12
  vi.setSystemTime(now)
  const seenAt = now - minutes * 60_000 - 1
  const known = { latitude: 36, longitude: 120, accuracy: 50, seenAt }
  const found = { latitude, longitude: 120, accuracy }
  const learnt = learn(found, known)
  vi.useRealTimers()
  if (outcome === 'new') expect(learnt).toEqual({ ...found, seenAt: now })
  else {
    expect(learnt).toBe(known)
    expect(known.seenAt).toBe(outcome === 'left' ? seenAt : now)
  }
})

test('whoever moves on before a reply gets it all the same, and then that to where they are', async () => {
  const sightingAt = (latitude: number) => ({ latitude, longitude: 120, seenAt: 1 })
  const position = shallowRef<Sighting>()
  const { call, asked } = byHand()
  setUp(() => followWith(call, () => position.value))
  for (const latitude of [36, 36.1, 36.2]) {
    position.value = sightingAt(latitude)
    await settled()
  }
  expect(asked).toHaveLength(1)
  await asked[0].answer(null)
  expect(asked).toHaveLength(2)
  await asked[1].answer(null)
  expect(asked).toHaveLength(2)
})

test('the phone looks on without a pause, however long it takes', async () => {
  const watches = new Set<number>()
  let count = 0
  let pauses = -1
  vi.stubGlobal('navigator', {
    geolocation: {
      watchPosition: () => {
        if (!watches.size) pauses += 1
        watches.add(++count)
        return count
      },
      clearWatch: (id: number) => watches.delete(id),
    },
  })
  storage.set('getLocation_permission', 'authorized')
  vi.useFakeTimers()
  const { page, unmount } = setUp(() => usePositionSearch())
  page.emit('show')
  await vi.advanceTimersByTimeAsync(100_000)
  expect([count, watches.size, pauses]).toEqual([4, 1, 0])
  unmount()
  expect(watches.size).toBe(0)
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
