import { beforeEach, expect, test, vi } from 'vitest'
import { processEnv, processEnvInit } from '@/process.env'
import { loadArticle } from './articles'

const record = { name: '题', richText: '甲', detail: '乙', details: '丙', text: '丁' }
const fetch = vi.fn(async () => Response.json({ errorCode: '00000', data: record }))

beforeEach(() => {
  processEnvInit()
  vi.stubGlobal('fetch', fetch.mockClear())
})

const url = '/dress/queryForDetail'

test.each<[Record<string, string>, string, string, string]>([
  [
    { id: '1', tag: 't', url, contentKey: 'text' },
    '/rich-article/queryForDetail',
    '{"id":"1"}',
    '乙',
  ],
  [{ tag: 't', url, contentKey: 'text' }, '/agreement-article/queryDetail', '{"tag":"t"}', '丙'],
  [{ url, detailId: '2' }, url, '{"id":"2"}', '甲'],
  [{ url, contentKey: 'text' }, url, '{}', '丁'],
])('the first key of %o decides', async (query, path, body, richText) => {
  expect(await loadArticle(query)).toEqual({ name: '题', richText })
  expect(fetch).toHaveBeenCalledWith(
    expect.stringContaining(path),
    expect.objectContaining({ body }),
  )
})

test.each([
  ['/notice/7', 'get', true],
  ['{own}/notice/7', 'get', true],
  ['{own}/carousel/detail/7', 'get', true],
  ['{own}/ct-news-resource/queryForDetail', '', true],
  ['https://example.com/queryForDetail', '', false],
  ['https://example.com/queryForDetail', 'get', false],
  ['{own}.example.com/queryForDetail', '', false],
  ['{own}/../../elsewhere/queryForDetail', '', false],
  ['/../elsewhere/queryForDetail', '', false],
  // A link must not change anything in the visitor's name.
  ['/strategy/delete', 'post', false],
  ['/member/openapi/giveRelativesCard?phone=1', 'get', false],
  ['{own}/collection/like', '', false],
])('%s with "%s" is read: %s', async (address, method, isRead) => {
  await loadArticle({ url: address.replace('{own}', processEnv.SCENIC_API), method })
  expect(fetch).toHaveBeenCalledTimes(Number(isRead))
})
