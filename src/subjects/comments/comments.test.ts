import { expect, test } from 'vitest'
import type { CommentNode } from './api'
import { authorOf, repliesOf } from './comments'

const node = (id: string, ...children: CommentNode[]): CommentNode => ({
  id,
  content: { id },
  children,
})

test('a thread lists its direct answers first, and each knows what it answers', () => {
  const top = node('T', node('A', node('A1', node('A11')), node('A2')), node('B', node('B1')))
  expect(repliesOf(top).map(({ id, parentContent }) => `${id}>${parentContent.id}`)).toEqual([
    'A>T',
    'B>T',
    'A1>A',
    'A11>A1',
    'A2>A',
    'B1>B',
  ])
})

test.each([
  [{}, '山野'],
  [{ isPerfect: '0' }, '小林'],
  [{ auditStatus: 2 }, '小林'],
  [{ status: 0 }, '小林'],
])('a creator account with %o writes as %s', (change, name) => {
  const mvh = { id: '7', nickname: '山野', isPerfect: 1, auditStatus: 1, status: 1, ...change }
  expect(authorOf({ nick: '小林', mvh }).name).toBe(name)
})
