/*
 * Checks what the end of a list says in each state. It is fed in three ways: a list object with
 * its loading flags in `of`, a plain array in `of`, or `list` and `total` from a page that loads
 * by itself.
 */
import { expect, test, vi } from 'vitest'
import { mount } from '../../../tests/mount'
import Ending from './index.vue'

const loadMore = vi.fn(async () => {})
const list = { list: [] as number[], total: 0, loading: false, loaded: true, failed: false }

// The last two rows differ only in `loading`: while a retry runs, the old failure must give way to
// the loading text.
test.each([
  ['before its first page', { loaded: false, loading: true }, ''],
  ['without rows', {}, '暂无数据'],
  ['with more to come', { list: [1], total: 4 }, '加载中...'],
  ['with all its rows', { list: [1], total: 1 }, '已经到底啦'],
  ['whose first page failed', { loaded: false, failed: true }, '没有加载出来重新加载'],
  ['whose next page failed', { list: [1], total: 4, failed: true }, '加载失败，点此重试'],
  ['that is tried again', { list: [1], total: 4, failed: true, loading: true }, '加载中...'],
])('a list %s', (_, state, says) => {
  const { element } = mount(Ending, { of: { ...list, needsLogin: false, loadMore, ...state } })
  expect(element.textContent?.trim()).toBe(says)
})

test('plain rows are all there are; a text of its own says that there are none', () => {
  expect(mount(Ending, { of: [1] }).element.textContent).toBe('已经到底啦')
  expect(mount(Ending, { of: [], text: '还没有评论' }).element.textContent).toBe('还没有评论')
})

test('rows that a page has loaded by itself are waited for, but not for ever', async () => {
  // The clock has to be faked before the mount, or the component would start its wait on the real
  // one.
  vi.useFakeTimers()
  const { element, props } = mount(Ending, { list: [] as number[], total: 0, width: '50%' })
  // An empty list with a total of zero may just not have arrived, so nothing is said until three
  // seconds have passed.
  expect(element.textContent).toBe('')
  await vi.advanceTimersByTimeAsync(3000)
  expect(element.textContent).toBe('暂无数据')
  Object.assign(props, { list: [1], total: 2 })
  // Advancing by 0 ms lets the pending render run. One row of two reads as loading, one of one as
  // the end.
  await vi.advanceTimersByTimeAsync(0)
  expect(element.textContent).toBe('加载中...')
  props.total = 1
  await vi.advanceTimersByTimeAsync(0)
  expect(element.textContent).toBe('已经到底啦')
  expect(element.querySelector<HTMLElement>('.ending')?.style.width).toBe('50%')
  vi.useRealTimers()
})
