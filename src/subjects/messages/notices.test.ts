import { expect, test } from 'vitest'
import { wordingOf } from './notices'

test.each([
  [undefined, '欢迎', '标题', undefined],
  [12, '不是 JSON', '标题', undefined],
  [12, '0', '标题', undefined],
  [12, '{}', '审核未通过', '不通过原因'],
  [11, '不是 JSON', '申诉回复', '申诉回复'],
  [5, '42', undefined, undefined],
])('a notice of sub-type %s with the text %s', (subType, message, status, link) => {
  const wording = wordingOf({ id: '1', type: 0, title: '标题', subType, message })
  expect([wording.status, wording.link]).toEqual([status, link])
})
