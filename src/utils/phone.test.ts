import { beforeEach, expect, test, vi } from 'vitest'
import { showActionSheet, showModal } from '@/platform/dialog'
import { makePhoneCall } from '@/platform/system'
import { callPhone, extractPhoneNumbers, phonesOf } from './phone'

vi.mock('@/platform/dialog')
vi.mock('@/platform/system')
beforeEach(() => {
  vi.resetAllMocks()
  localStorage.clear()
})

test('the question comes until a call has been allowed', async () => {
  vi.mocked(showModal).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  for (const number of ['1', '2', '3']) await callPhone(number)
  expect(showModal).toHaveBeenCalledTimes(2)
  expect(vi.mocked(makePhoneCall).mock.calls.flat()).toEqual(['2', '3'])
})

test('a chooser that is closed, and a place without a number, call nobody', async () => {
  vi.mocked(showActionSheet).mockResolvedValue(null)
  await callPhone(phonesOf('1; 2,3;', ';'))
  await callPhone(phonesOf(undefined, ';'))
  expect(vi.mocked(showActionSheet).mock.calls).toEqual([[['1', '2,3']]])
  expect(showModal).not.toHaveBeenCalled()
})

test.each([
  ['夜间值班 0500-2000110-12（前台）', ['0500-2000110-12']],
  ['+86-13800000001或4001234567', ['13800000001', '4001234567']],
  ['请到店咨询', []],
])('the numbers in "%s"', (entry, numbers) => {
  expect(extractPhoneNumbers(entry)).toEqual(numbers)
})
