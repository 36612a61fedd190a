import { afterEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { byHand, setUp } from '../../tests/mount'
import { useVisitorPosition } from './visitorPosition'

const { call, asked } = byHand()
vi.mock('./globalMethods', () => ({ $getLocation: () => call() }))

const HERE = { latitude: 36, longitude: 120 }
const YESTERDAY = { latitude: 35, longitude: 119 }

afterEach(() => vi.useRealTimers())

test('a phone that takes its time is answered for by its last position, and asked again once', async () => {
  vi.useFakeTimers()
  storage.set('cLocation', YESTERDAY)
  const refresh = vi.fn()
  const { result: visitor, unmount } = setUp(() => useVisitorPosition(refresh))
  const soon = visitor.read()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await soon).toEqual(YESTERDAY)

  asked[0].answer(HERE)
  await vi.advanceTimersByTimeAsync(0)
  expect(refresh).toHaveBeenCalledOnce()
  expect(await visitor.read()).toEqual(HERE)

  visitor.forget()
  visitor.read()
  await vi.advanceTimersByTimeAsync(1000)
  unmount()
  asked[1].answer(HERE)
  await vi.advanceTimersByTimeAsync(0)
  expect(refresh).toHaveBeenCalledOnce()
})
