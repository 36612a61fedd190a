import { expect, test, vi } from 'vitest'
import { showModal } from '@/platform/dialog'
import { settled, setUp } from '../../tests/mount'
import { unlessOff, useGone } from './gone'

vi.mock('@/platform/dialog')

test.each([
  [0, false],
  ['0', false],
  [1, true],
  [null, true],
  [undefined, true],
])('a record with the status %o is there: %s', (status, isThere) => {
  expect(Boolean(unlessOff({ status }))).toBe(isThere)
})

test('a covered page tells of it on its return, once', async () => {
  const leave = vi.fn()
  const { result: gone, page } = setUp(() => useGone('已下架', { leave }))
  gone()
  expect(showModal).not.toHaveBeenCalled()
  page.emit('show')
  gone()
  await settled()
  expect(showModal).toHaveBeenCalledOnce()
  expect(leave).toHaveBeenCalledOnce()
})
