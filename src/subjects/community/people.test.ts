import { expect, test } from 'vitest'
import { headOf } from './people'

test.each([
  [1, { name: '山野', avatar: 'b', introduction: '走小路' }],
  [0, { name: '小林', avatar: 'a', introduction: '爱看海' }],
  [2, { name: '小林', avatar: 'a', introduction: '爱看海' }],
])('a creator account whose review stands at %i', (auditStatus, shown) => {
  const profile = { nick: '小林', avatar: 'a', introduction: '爱看海' }
  const names = { nickname: '山野', headImg: 'b', introduction: '走小路' }
  const labels = { labelList: [{ labelName: '徒步' }], showLable: 1 }
  const account = { id: '7', isPerfect: 1, auditStatus, ...names, ...labels }
  expect(headOf(profile, account)).toMatchObject({ ...shown, tags: ['徒步'] })
})
