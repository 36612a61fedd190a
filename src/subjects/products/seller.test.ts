import { expect, test } from 'vitest'
import { extractPhoneNumbers } from './seller'

test.each([
  ['夜间值班 0500-2000110-12（前台）', ['0500-2000110-12']],
  ['+86-13800000001或4001234567', ['13800000001', '4001234567']],
  ['请到店咨询', []],
])('the numbers in "%s"', (entry, numbers) => {
  expect(extractPhoneNumbers(entry)).toEqual(numbers)
})
