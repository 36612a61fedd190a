import { beforeEach, expect, test, vi } from 'vitest'
import { showModal } from '@/platform/dialog'
import { Told } from '@/platform/told'
import { settled, setUp } from '../../tests/mount'
import { unlessOff, useGone } from './gone'

vi.mock('@/platform/dialog')
beforeEach(() => void vi.clearAllMocks())

test.each([
  [0, false],
  ['0', false],
  [1, true],
  [null, true],
  [undefined, true],
])('a record with the status %o is there: %s', (status, isThere) => {
  expect(Boolean(unlessOff({ status }))).toBe(isThere)
})

test('whoever goes on before it is said hears of it on their return', async () => {
  vi.mocked(showModal).mockRejectedValueOnce(new Told())
  const leave = vi.fn()
  const { result: gone, page } = setUp(() => useGone('已下架', { leave }))
  page.emit('show')
  await gone().catch(() => {})
  expect(leave).not.toHaveBeenCalled()
  page.emit('show')
  await settled()
  expect(leave).toHaveBeenCalledOnce()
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
