import { expect, test } from 'vitest'
import { productDetailAt, shareQueryOf } from './links'

test.each([
  ['ota_2-a', 'ota_2-a'],
  [undefined, 'weixin'],
  ['../../order/cancel?', 'weixin'],
  ['a\n', 'weixin'],
  ['%2e%2e', 'weixin'],
])('the channel %j is asked as %s', (uri, step) => {
  expect(productDetailAt(uri).path).toBe(`/serviceproduct/product/${step}/detailProduct`)
})

test("a share names the viewer, keeps the first sharer's open id and leaves the prize out", () => {
  const query = { id: '1', uri: 'ota', boxOrderId: '7', shareUserId: 'a', shareOpenId: 'oa' }
  expect(shareQueryOf(query, 'b')).toEqual({ id: '1', shareUserId: 'b', shareOpenId: 'oa' })
  expect(shareQueryOf(query)).toEqual({ id: '1', shareOpenId: 'oa' })
})
