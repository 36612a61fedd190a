import { expect, test } from 'vitest'
import { isAhead, stateOf } from './records'

test.each([
  [-1, '未到入园时间', true],
  ['0', '等待进入景区', true],
  [1, '已入园', false],
  [-7, undefined, false],
  ['', undefined, false],
])('a reservation in the state "%s"', (recordStatus, text, mayBeCancelled) => {
  expect(stateOf({ recordStatus })?.text).toBe(text)
  expect(isAhead({ recordStatus })).toBe(mayBeCancelled)
})
