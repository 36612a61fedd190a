import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { PageQuery } from '@/platform/page'
import { storage } from '@/platform/storage'
import { processEnv } from '@/process.env'
import type { RelatedRows } from '@/subjects/related/related'
import { ask } from '@/utils/ask'
import { useRecordChange } from '@/utils/recordChange'
import { setUp } from '../../../tests/mount'
import { shortVideoDetail } from './api'
import { usePlaylist } from './playlist'
import { relatedBarOf } from './relatedBar'

vi.mock('@/utils/ask')

const TOTAL = 45
const foreign = vi.fn()
/** What the lists have no more. */
const gone = new Set<string>()

beforeEach(() => {
  vi.clearAllMocks()
  gone.clear()
  storage.remove('myVideoList')
  vi.mocked(ask).mockImplementation(async (call, body) => {
    const { id, pageNo, pageSize } = body as { id: string; pageNo: number; pageSize: number }
    if (call === shortVideoDetail)
      return id === 'gone' ? null : { id, channelIds: [id === 'foreign' ? '' : processEnv.SOURCE] }
    const all = Array.from({ length: TOTAL }, (_, index) => ({ id: `v${index}` })).filter(
      (video) => !gone.has(video.id),
    )
    return { records: all.slice((pageNo - 1) * pageSize, pageNo * pageSize), total: TOTAL }
  })
})

async function opened(query: PageQuery) {
  const { videos, startId } = setUp(() =>
    usePlaylist(query, { scroller: shallowRef(null), foreign }),
  ).result
  await vi.waitUntil(() => videos.loaded)
  return { videos, startId, ids: () => videos.list.map(({ id }) => id) }
}

const HAND_OFF = { urlType: 'myshortvideo', videoIndex: '1', createUser: '7', tabType: '2' }

test('a hand-off fetches what its opener had at once, and goes on in the same list', async () => {
  storage.set('myVideoList', { list: [{ id: 'v9' }, { id: 'v4' }], pageNo: 3 })
  const { videos, startId, ids } = await opened(HAND_OFF)
  expect([startId, ids().indexOf('v4')]).toEqual(['v4', 4])
  for (let count = 0; count < 4; count++) await videos.loadMore()
  expect(ids()).toHaveLength(TOTAL)
  expect(vi.mocked(ask).mock.calls.map(([, body]) => body)).toMatchObject(
    [
      { pageNo: 1, pageSize: 30 },
      { pageNo: 4, pageSize: 10 },
      { pageNo: 5, pageSize: 10 },
    ].map((page) => ({ ...page, createUser: '7', collected: 1 })),
  )
})

test('a tapped video that the reply lacks comes first, and only once', async () => {
  storage.set('myVideoList', { list: [{ id: 'v0' }, { id: 'v12' }], pageNo: 1 })
  const { videos, ids } = await opened(HAND_OFF)
  await videos.loadMore()
  expect([ids().lastIndexOf('v12'), ids().length]).toEqual([0, 20])
})

test('a video that waits for its review keeps its place, and a deleted one goes', async () => {
  storage.set('myVideoList', { list: [{ id: 'v0' }], pageNo: 1 })
  const { ids } = await opened(HAND_OFF)
  const { result: tell } = setUp(useRecordChange)
  gone.add('v3').add('v5')
  tell('v3')
  await vi.waitUntil(() => !ids().includes('v5'))
  expect(ids().slice(0, 6)).toEqual(['v0', 'v1', 'v2', 'v3', 'v4', 'v6'])
  tell('v3', { isGone: true })
  expect(ids().slice(0, 4)).toEqual(['v0', 'v1', 'v2', 'v4'])
})

test.each<[PageQuery, string[], number]>([
  [HAND_OFF, ['v0', 'v1'], 10],
  [{ id: 'v1', urlType: 'shortvideo' }, ['v1', 'v0'], 10],
  [{ id: 'v1' }, ['v1'], 1],
  [{ id: 'gone', urlType: 'shortvideo' }, [], 0],
  [{ id: 'foreign' }, [], 0],
])('%o begins with %o', async (query, first, length) => {
  const { ids } = await opened(query)
  expect([ids().slice(0, 2), ids().length]).toEqual([first, length])
  expect(foreign).toHaveBeenCalledTimes(query.id === 'foreign' ? 1 : 0)
})

test.each([
  [[], [], undefined],
  [['一二三四五六七八九十'], [], '一二三四五六七八...'],
  [[], ['鲸歌崖', '拾云顶'], '鲸歌崖 | 2个'],
  [['灯笼'], ['鲸歌崖', '拾云顶'], '清单 | 灯笼 | 3个'],
])('the bar of products %o and spots %o', (products, spots, text) => {
  const [pList, sList] = [products, spots].map((names) => names.map((name) => ({ name })))
  expect(relatedBarOf({ pList, sList } as RelatedRows)?.text).toBe(text)
})
