import { afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { byHand, setUp } from '../../tests/mount'
import { constants } from './constants'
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

test.each([
  ['none', undefined, 0],
  ['half of one', { latitude: 35 }, 0],
  ["yesterday's", YESTERDAY, 1],
])(
  'who had %s, and refuses to give one, is asked for with the default one',
  async (_, last, times) => {
    vi.useFakeTimers()
    storage.set('cLocation', last)
    const refresh = vi.fn()
    const { result: visitor } = setUp(() => useVisitorPosition(refresh))
    const soon = visitor.read()
    await vi.advanceTimersByTimeAsync(1000)
    expect(await soon).toEqual(last === YESTERDAY ? last : constants.location)
    asked.at(-1)?.answer(constants.location)
    await vi.advanceTimersByTimeAsync(0)
    expect(refresh).toHaveBeenCalledTimes(times)
    expect(await visitor.read()).toEqual(constants.location)
  },
)

test('where no position was to be had, one that another page gets later is asked with', async () => {
  storage.remove('cLocation')
  const refresh = vi.fn()
  const { result: visitor } = setUp(() => useVisitorPosition(refresh))
  const first = visitor.read()
  asked.at(-1)?.answer(constants.location)
  expect(await first).toEqual(constants.location)

  await useMainStore().setLocation({ ...HERE, createTime: Date.now() })
  await nextTick()
  expect(refresh).toHaveBeenCalledOnce()
  expect(await visitor.read()).toEqual(HERE)
})

test('who comes back to the page from far away is asked for anew, but not from next door', async () => {
  const refresh = vi.fn()
  const { result: visitor, page } = setUp(() => useVisitorPosition(refresh))
  const comeBack = async (latitude: number) => {
    page.emit('show')
    await asked.at(-1)?.answer({ ...HERE, latitude, createTime: 1 })
  }
  visitor.read()
  await asked.at(-1)?.answer({ ...HERE, createTime: 1 })
  await comeBack(36.001)
  expect(refresh).not.toHaveBeenCalled()
  await comeBack(37)
  expect(refresh).toHaveBeenCalledOnce()
  expect(await visitor.read()).toEqual({ ...HERE, latitude: 37 })
})
