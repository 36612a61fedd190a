import { beforeEach, expect, test, vi } from 'vitest'
import { showToast } from '@/platform/dialog'
import { byHand, settled, setUp } from '../../tests/mount'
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
    ...setUp(() => useAction(call, { done: ['已取消', { icon: 'success' }], after })),
  }
}

test('two taps send once; a failure is no success and frees the button', async () => {
  const { result: cancel, asked, after } = setup()
  const taps = Promise.all([cancel(), cancel()])
  expect([asked.length, cancel.busy]).toEqual([1, true])
  await asked[0].fail()
  expect([await taps, cancel.busy]).toEqual([[false, false], false])
  expect(vi.mocked(showToast).mock.calls).toEqual([['网络不给力，请稍后再试']])
  cancel()
  await asked[1].answer()
  expect(showToast).toHaveBeenLastCalledWith('已取消', { icon: 'success' })
  expect(after).toHaveBeenCalledOnce()
})

const REFUSAL = { errorCode: '00001', message: '订单已关闭' }
const NO_REPLY = { error: new TypeError('Failed to fetch') }

test.each([
  ['a lost reply to a change that was made', NO_REPLY, true, '已取消'],
  ['a refusal to make it twice', REFUSAL, true, '已取消'],
  ['a refusal for another reason', REFUSAL, false, REFUSAL.message],
  ['a refusal without a reason', { errorCode: '00001' }, false, '取消失败'],
  ['a request that never arrived', NO_REPLY, false, '网络不给力，请稍后再试'],
])('after %s the record counts, and is shown', async (_, failure, isDone, told) => {
  const work = byHand<null>()
  const of = { reload: vi.fn(async () => {}) }
  const options = { of, isDone: async () => isDone, done: '已取消', failed: '取消失败' }
  const { result: cancel, page } = setUp(() => useAction(work.call, options))
  page.emit('show')
  const outcome = cancel()
  await work.asked[0].fail(failure)
  expect(await outcome).toBe(isDone)
  expect(vi.mocked(showToast).mock.calls.map(([text]) => text)).toEqual([told])
  expect(of.reload).toHaveBeenCalledOnce()
})

test('what needs the login that has ended is not asked for in vain', async () => {
  const of = { reload: vi.fn(async () => {}) }
  const work = () => Promise.reject({ errorCode: '00002', message: '登录已失效，请重新登录' })
  const isDone = vi.fn(async () => true)
  const { result: rate } = setUp(() => useAction(work, { of, isDone }))
  expect(await rate()).toBe(false)
  expect(isDone).not.toHaveBeenCalled()
  expect(of.reload).not.toHaveBeenCalled()
})

test.each([
  ['what stands against it', { ready: async () => '订单有变化' }, '订单有变化'],
  ['a refusal', { isDone: async () => false }, REFUSAL.message],
])('whoever has gone on reads %s once they are back', async (_, options, told) => {
  const { result: order, page } = setUp(() => useAction(() => Promise.reject(REFUSAL), options))
  page.emit('show')
  const outcome = order()
  page.emit('hide')
  await outcome
  expect(showToast).not.toHaveBeenCalled()
  page.emit('show')
  await settled()
  expect(vi.mocked(showToast).mock.calls.map(([text]) => text)).toEqual([told])
})

test('nothing follows on a page that has closed', async () => {
  const { result: cancel, asked, after, page } = setup()
  page.emit('show')
  cancel()
  page.emit('unload')
  await asked[0].answer()
  expect(after).not.toHaveBeenCalled()
})
