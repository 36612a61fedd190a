/*
 * Taps the heart of a post twice in a row and follows the shown count on a fake clock, with a
 * service that agrees or refuses, quickly or slowly. It pins that two taps send one request, that
 * the count may run ahead of the answer, and that a refusal takes it back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useMainStore } from '@/store/main'
import { postOf } from '@/subjects/posts/posts'
import { ask } from '@/utils/ask'
import { mount } from '../../../tests/mount'
import PostCard from './PostCard.vue'

vi.mock('@/utils/ask')
vi.mock('@/platform/dialog')
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
})
afterEach(() => vi.useRealTimers())

// The columns are the verdict, the delay of the answer, the count 200 ms after the taps and the
// count a second later. Refused after 500 ms, it shows 8 first and 7 in the end.
test.each([
  ['taken', 50, '8', '8'],
  ['taken', 500, '8', '8'],
  ['refused', 50, '7', '7'],
  ['refused', 500, '8', '7'],
])('a double tap that is %s after %i ms', async (verdict, delay, meanwhile, inTheEnd) => {
  // Every call meets the same verdict, also the one that follows a refusal.
  vi.mocked(ask).mockImplementation(async () => {
    await new Promise((done) => setTimeout(done, delay))
    if (verdict === 'refused') throw { errorCode: '00001', message: '请稍后再试' }
    return null
  })
  const post = postOf({ id: '1', srcType: 'shortvideo', thumbsUpNum: 7 })
  const { element, unmount } = mount(PostCard, { post })
  useMainStore().setUserInfo({ token: 'token' })
  const heart = element.querySelector<HTMLElement>('.like')
  async function after(milliseconds: number) {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return heart?.textContent?.trim()
  }
  heart?.click()
  heart?.click()
  expect(await after(150)).toBe('7')
  expect(await after(50)).toBe(meanwhile)
  expect(await after(1000)).toBe(inTheEnd)
  // After a refusal the service is asked what it has.
  expect(ask).toHaveBeenCalledTimes(verdict === 'refused' ? 2 : 1)
  unmount()
})
