import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { onEvent } from '@/platform/events'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { open } from '@/utils/open'
import { setUp } from '../../../tests/mount'
import { usePostLike } from './postLike'
import { openPost, postOf } from './posts'

vi.mock('@/utils/ask')
vi.mock('@/utils/open')
vi.mock('@/platform/dialog')

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
})
afterEach(() => vi.useRealTimers())

/** A card with seven likes, whose service answers after so many milliseconds. */
function card(delay: number, isRefused = false) {
  vi.mocked(ask).mockImplementation(async () => {
    await new Promise((done) => setTimeout(done, delay))
    if (isRefused) throw { errorCode: '00001', message: '请稍后再试' }
    return null
  })
  const told = vi.fn()
  const { result: like, unmount } = setUp(() => {
    useMainStore().setToken('token')
    onEvent('videoThumbsUp', told)
    return usePostLike(() => postOf({ id: '1', srcType: 'shortvideo', thumbsUpNum: 7 }))
  })
  onTestFinished(unmount)
  async function after(milliseconds: number) {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return [like.active, like.count]
  }
  return { like, told, after }
}

test.each([50, 500])('a double tap counts once when the reply takes %i ms', async (delay) => {
  const { like, told, after } = card(delay)
  like.toggle()
  like.toggle()
  expect(await after(160)).toEqual([true, 8])
  expect(await after(1000)).toEqual([true, 8])
  expect(ask).toHaveBeenCalledOnce()
  expect(told.mock.calls).toEqual([[{ id: '1', liked: 1, thumbsUpNum: 8 }]])
})

test.each([
  [50, [false, 7]],
  [500, [true, 8]],
])('a like that is refused after %i ms is undone', async (delay, meanwhile) => {
  const { like, told, after } = card(delay, true)
  like.toggle()
  expect(await after(200)).toEqual(meanwhile)
  expect(await after(1000)).toEqual([false, 7])
  expect(told).not.toHaveBeenCalled()
})

test('two refused taps that overlap end where they began', async () => {
  const { like, after } = card(1000, true)
  like.toggle()
  await after(400)
  like.toggle()
  expect(await after(2000)).toEqual([false, 7])
})

test('the player is handed the videos of a list, and the place of the tapped one', () => {
  const list = [0, 1, 2, 3, 4, 5].map((place) => ({
    id: String(place),
    src_type: place % 2 ? 'shortvideo' : 'strategy',
    createUser: '9',
  }))
  openPost(list[5], { list, pageNo: 2, total: 0 })
  expect(storage.get('myVideoList')).toEqual({
    list: [list[1], list[3], list[5]],
    pageNo: 2,
    total: 0,
  })
  expect(open).toHaveBeenCalledWith('/pages/ugcPKG/shortVideo/main', {
    videoIndex: 2,
    createUser: '9',
    urlType: 'myshortvideo',
  })
})
