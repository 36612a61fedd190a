import { beforeAll, expect, test } from 'vitest'
import { processEnv, processEnvInit } from '@/process.env'
import { articleSource } from './source'

beforeAll(() => void processEnvInit())

test('the first key of the query decides', () => {
  expect(articleSource({ id: '1', url: '/a/queryForDetail', contentKey: 'text' })).toMatchObject({
    address: `${processEnv.SCENIC_API}/rich-article/queryForDetail`,
    body: { id: '1' },
    contentKey: 'detail',
  })
  expect(articleSource({ tag: 'terms', contentKey: 'text' })).toMatchObject({
    body: { tag: 'terms' },
    contentKey: 'details',
  })
  expect(articleSource({ url: '/dress/queryForDetail', detailId: '2' })).toEqual({
    address: '/dress/queryForDetail',
    body: { id: '2' },
    nameKey: 'name',
    contentKey: 'richText',
  })
})

test.each([
  ['/notice/7', 'get', true],
  ['{own}/notice/7', 'get', true],
  ['{own}/ct-news-resource/queryForDetail', undefined, true],
  ['https://example.com/queryForDetail', undefined, false],
  ['https://example.com/queryForDetail', 'get', false],
  ['{own}.example.com/queryForDetail', undefined, false],
  ['{own}/../../elsewhere/queryForDetail', undefined, false],
  ['/../elsewhere/queryForDetail', undefined, false],
  // A link must not change anything in the visitor's name.
  ['/strategy/delete', 'post', false],
  ['{own}/collection/like', undefined, false],
])('%s with %s is read: %s', (address, method, isRead) => {
  const query: Record<string, string> = { url: address.replace('{own}', processEnv.SCENIC_API) }
  if (method) query.method = method
  expect(Boolean(articleSource(query))).toBe(isRead)
})
