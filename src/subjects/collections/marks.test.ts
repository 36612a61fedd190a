import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { showToast } from '@/platform/dialog'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import { type MarkTarget, useLike } from './marks'

vi.mock('@/platform/dialog')
vi.mock('@/platform/frames')
vi.mock('@/utils/ask')
beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
})

function setup(options: Parameters<typeof useLike>[1], { token = 'token', count = 5 } = {}) {
  const { call, asked } = byHand<unknown>()
  vi.mocked(ask).mockImplementation(call)
  const item = shallowRef<MarkTarget>({ type: 10, sourceId: '1', active: false, count })
  const { result: like } = setUp(() => {
    useMainStore().setToken(token)
    return useLike(() => item.value, options)
  })
  const sent = () => vi.mocked(ask).mock.calls.map(([, body]) => body)
  return { like, item, asked, sent, shown: () => [like.active, like.count] }
}

test('a like shows once the service has taken it, and two taps send one', async () => {
  const { like, asked, shown, sent } = setup({})
  like.toggle()
  like.toggle()
  expect([shown(), sent()]).toEqual([[false, 5], [{ type: 10, sourceId: '1', status: 1 }]])
  await asked[0].answer(null)
  expect(shown()).toEqual([true, 6])
})

test('a like that was shown first is taken back when the service refuses it', async () => {
  const { like, asked, shown } = setup({ switchFirst: true, toast: true })
  like.toggle()
  expect(shown()).toEqual([true, 6])
  await asked[0].fail()
  expect(shown()).toEqual([false, 5])
  expect(showToast).not.toHaveBeenCalledWith('点赞成功')
})

test('without a login the unchanged flag is sent and nothing flips', async () => {
  const { like, asked, shown, sent } = setup({ switchFirst: true, toast: true }, { token: '' })
  like.toggle()
  await asked[0].answer(null)
  expect([shown(), sent()]).toMatchObject([[false, 5], [{ status: 0 }]])
  expect(showToast).not.toHaveBeenCalled()
})

test('the state query sets flag and count, which never falls below 0', async () => {
  const { like, asked, shown } = setup({ asks: 'loggedIn' })
  await settled()
  await asked[0].answer({ liked: true, thumbsUpNum: 0 })
  expect(shown()).toEqual([true, 0])
  like.toggle()
  await asked[1].answer(null)
  expect(shown()).toEqual([false, 0])
})

test('the reply for one item does not mark the next', async () => {
  const { like, item, asked, shown } = setup({})
  like.toggle()
  item.value = { type: 10, sourceId: '2', count: 9 }
  await settled()
  await asked[0].answer(null)
  expect(shown()).toEqual([false, 9])
})

test.each([undefined, 'loggedIn'] as const)(
  'a login brings the earlier mark (asks: %s)',
  async (asks) => {
    const { like, asked } = setup({ asks }, { token: '' })
    useMainStore().setToken('token')
    await settled()
    await asked[0].answer({ liked: 1 })
    expect(like.active).toBe(true)
  },
)
