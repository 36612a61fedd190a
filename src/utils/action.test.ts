import { beforeEach, expect, test, vi } from 'vitest'
import { showToast } from '@/platform/dialog'
import { byHand, setUp } from '../../tests/mount'
import { useAction } from './action'

vi.mock('@/platform/dialog')
beforeEach(() => {
  vi.clearAllMocks()
})

function setup() {
  const { call, asked } = byHand<void>()
  const after = vi.fn()
  return {
    asked,
    after,
    ...setUp(() => useAction(call, { done: '已取消', doneAs: { icon: 'success' }, after })),
  }
}

test('two taps send once; a failure is no success and frees the button', async () => {
  const { result: cancel, asked, after } = setup()
  const taps = Promise.all([cancel(), cancel()])
  expect([asked.length, cancel.busy]).toEqual([1, true])
  await asked[0].fail()
  expect([await taps, cancel.busy]).toEqual([[false, false], false])
  expect(vi.mocked(showToast).mock.calls).toEqual([['网络不给力，请稍后再试', undefined]])
  cancel()
  await asked[1].answer()
  expect(showToast).toHaveBeenLastCalledWith('已取消', { icon: 'success' })
  expect(after).toHaveBeenCalledOnce()
})

test('nothing follows on a page that has closed', async () => {
  const { result: cancel, asked, after, unmount } = setup()
  cancel()
  unmount()
  await asked[0].answer()
  expect(after).not.toHaveBeenCalled()
})
