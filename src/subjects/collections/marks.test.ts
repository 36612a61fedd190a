import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { awaitDialogs, showToast } from '@/platform/dialog'
import { emitEvent, onEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useLike } from './marks'
import type { MarkTarget } from './memory'

vi.mock('@/platform/dialog')
vi.mock('@/platform/frames')
vi.mock('@/utils/ask')
beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
})

/** An item with seven likes. */
const record = (sourceId = '1') => ({ type: 10 as const, sourceId, active: false, count: 7 })

function setup(options: Parameters<typeof useLike>[1], token = 'token') {
  const { call, asked } = byHand<unknown>()
  vi.mocked(ask).mockImplementation(call)
  const item = shallowRef<MarkTarget & { type: 10 }>(record())
  const told = vi.fn()
  const { result: like, page } = setUp(() => {
    useMainStore().setUserInfo({ token })
    onEvent('videoThumbsUp', told)
    return useLike(() => item.value, { event: 'videoThumbsUp', ...options })
  })
  const sent = () =>
    vi.mocked(ask).mock.calls.flatMap(([, body]) => (body as { status?: 0 | 1 }).status ?? [])
  return {
    like,
    page,
    item,
    asked,
    sent,
    told,
    shown: () => `${like.count}${like.active ? ' liked' : ''}`,
  }
}

/** What happens, and what the heart shows then. */
test.each([
  ['shows at once', 'tap: 8 liked, taken: 8 liked', [1]],
  ['is taken back when it is refused', 'tap: 8 liked, refused: 7', [1]],
  ['is followed by the last wish', 'tap: 8 liked, tap: 7, taken: 7, taken: 7', [1, 0]],
  [
    'is sent once if the last wish is the same',
    'tap: 8 liked, tap: 7, tap: 8 liked, taken: 8 liked',
    [1],
  ],
  [
    'stays if only the unlike is refused',
    'tap: 8 liked, tap: 7, taken: 7, refused: 8 liked',
    [1, 0],
  ],
  ['outlives a record from before', 'tap: 8 liked, taken: 8 liked, record: 8 liked', [1]],
  ['stays if only its reply is lost', 'tap: 8 liked, lost: 8 liked', [1]],
  ['is found once the network is back', 'tap: 8 liked, cut off: 7, online: 8 liked', [1]],
  ['does not mark the next item', 'tap: 8 liked, next item: 7, taken: 7', [1]],
  ['goes with the login', 'tap: 8 liked, taken: 8 liked, logout: 7, login: 7', [1]],
  ['is not taken back for the next user', 'tap: 8 liked, tap: 7, login: 7, taken: 7', [1]],
])('a like %s', async (_, course, statuses) => {
  const { like, item, asked, shown, sent } = setup({ switchFirst: true })
  const act: Record<string, () => unknown> = {
    tap: () => void like.toggle(),
    taken: () => asked.at(-1)?.answer(null),
    // The service is asked what it has.
    refused: async () => {
      await asked.at(-1)?.fail()
      await asked.at(-1)?.answer({ liked: 1 - (sent().at(-1) ?? 0) })
    },
    lost: async () => {
      await asked.at(-1)?.fail()
      await asked.at(-1)?.answer({ liked: sent().at(-1) })
    },
    'cut off': async () => {
      await asked.at(-1)?.fail()
      await asked.at(-1)?.fail()
    },
    online: () => {
      emitEvent('isConnected', true)
      return asked.at(-1)?.answer({ liked: 1 })
    },
    record: () => {
      item.value = record()
    },
    'next item': () => {
      item.value = record('2')
    },
    logout: () => useMainStore().setUserInfo(null),
    login: () => useMainStore().setUserInfo({ token: 'another' }),
  }
  const seen: string[] = []
  for (const step of course.split(', ').map((part) => part.split(':')[0])) {
    await act[step]()
    seen.push(`${step}: ${shown()}`)
  }
  expect([seen.join(', '), sent()]).toEqual([course, statuses])
})

test('elsewhere a like shows once it is taken, and two taps send one', async () => {
  const { like, asked, shown, sent } = setup({})
  like.toggle()
  like.toggle()
  expect([shown(), sent()]).toEqual(['7', [1]])
  await asked[0].answer(null)
  expect([shown(), sent()]).toEqual(['8 liked', [1]])
})

test('each change is told with its count, and only a like that was switched on is praised', async () => {
  const { like, asked, told } = setup({ toast: true })
  like.toggle()
  await asked[0].answer(null)
  like.toggle()
  await asked[1].answer(null)
  expect(told.mock.calls).toEqual([
    [{ id: '1', liked: 1, thumbsUpNum: 8 }],
    [{ id: '1', liked: 0, thumbsUpNum: 7 }],
  ])
  expect(vi.mocked(showToast).mock.calls).toEqual([['点赞成功', { page: undefined }]])
})

test('a like counts also where its page is left meanwhile, but nothing is said of it', async () => {
  const { like, page, asked, shown } = setup({ toast: true })
  like.toggle()
  page.emit('unload')
  await asked[0].answer(null)
  expect(shown()).toBe('8 liked')
  expect(showToast).not.toHaveBeenCalled()
})

test('without a login the unchanged flag is sent and nothing flips', async () => {
  const { like, asked, shown, sent } = setup({ switchFirst: true, toast: true }, '')
  like.toggle()
  await asked[0].answer(null)
  expect([shown(), sent()]).toEqual(['7', [0]])
  expect(showToast).not.toHaveBeenCalled()
})

test('a state that was asked for before the tap brings its count and leaves the like', async () => {
  const { like, item, asked, shown } = setup({ asks: 'loggedIn' })
  item.value = { type: 10, sourceId: '1' }
  await settled()
  like.toggle()
  await asked[2].answer(null)
  await asked[1].answer({ liked: 0, thumbsUpNum: 30 })
  expect(shown()).toBe('31 liked')
})

test('whoever has logged in on another page is not asked for that on their return', async () => {
  const { page, asked } = setup({ asks: 'always' }, '')
  page.emit('show')
  await settled()
  page.emit('hide')
  await asked[0].fail({ errorCode: '00010' })
  useMainStore().setUserInfo({ token: 'token' })
  page.emit('show')
  await settled()
  expect(awaitDialogs).not.toHaveBeenCalled()
})
