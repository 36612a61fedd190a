import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { mount } from '../../../tests/mount'
import Ending from './index.vue'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test.each([
  { list: [], total: 0, says: '暂无数据' },
  { list: [], total: 0, text: '还没有评论', says: '还没有评论' },
  { list: [], total: 4, says: '加载中...' },
  { list: [1, 2], total: 4, says: '加载中...' },
  { list: [1, 2], total: 2, says: '已经到底啦' },
  { list: [1, 2, 3], total: 2, says: '已经到底啦' },
])('$list.length of $total records: $says', async ({ says, ...state }) => {
  const { element, props } = mount(Ending, { list: [] as number[] })
  Object.assign(props, state, { list: [...state.list] })
  await nextTick()
  expect(element.textContent).toBe(says)
})

test('the first page may take three seconds', async () => {
  const { element } = mount(Ending, { list: [] })
  await vi.advanceTimersByTimeAsync(2999)
  expect(element.textContent).toBe('加载中...')
  await vi.advanceTimersByTimeAsync(1)
  expect(element.textContent).toBe('暂无数据')
})

test('a list that is there from the start is not waited for', () => {
  expect(mount(Ending, { list: [1], total: 1 }).element.textContent).toBe('已经到底啦')
})

test('rows added to the same list count as its first page', async () => {
  const list = reactive<number[]>([])
  const { element } = mount(Ending, { list, total: 1 })
  list.push(1)
  await nextTick()
  expect(element.textContent).toBe('已经到底啦')
})
