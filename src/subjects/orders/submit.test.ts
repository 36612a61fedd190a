import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { showToast } from '@/platform/dialog'
import { useLoad } from '@/utils/load'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useSubmit } from './submit'

vi.mock('@/platform/dialog')
beforeEach(() => localStorage.clear())

/** A checkout of two for ¥3, submitted while a reply that changes its screen is on its way. */
async function hurry(permit?: (screen: { amount: number }) => void, occasions = {}) {
  const { call, asked } = byHand<object>()
  const screen = reactive({ amount: 300, form: { quantity: 2, receiveIdList: null } })
  const place = vi.fn(async (_: object) => ({}))
  const orders = { noun: '订单', list: async () => [], idOf: String, nameOf: String }
  const list = '/pages/myPKG/order/main' as const
  const way = {
    ...{ orders, nameOf: () => 'jam', place, pay: () => {}, list, toList: () => {} },
    permit: async () => permit?.(screen),
  }
  const {
    result: submit,
    page,
    unmount,
  } = setUp(() => {
    useLoad(call, { shown: (news) => Object.assign(screen, news), ...occasions })
    return useSubmit({ form: () => screen.form, amount: () => screen.amount }, way)
  })
  await settled()
  submit()
  await settled()
  expect([submit.busy, place.mock.calls]).toEqual([true, []])
  return { asked, screen, place, submit, page, unmount }
}

test.each([
  ['a coupon', { amount: 280, form: { quantity: 2, receiveIdList: ['c'] } }, true],
  ['a higher price', { amount: 320 }, false],
  ['a lower stock', { amount: 150, form: { quantity: 1, receiveIdList: null } }, false],
])('%s that comes after the tap: sent unseen is %s', async (_, news, isSent) => {
  const { asked, screen, place, submit } = await hurry()
  await asked[0].answer(news)
  expect(place).toHaveBeenCalledTimes(Number(isSent))
  if (!isSent) {
    expect(vi.mocked(showToast).mock.lastCall?.[0]).toBe('订单有变化，请核对后再提交')
    await submit()
  }
  expect(place.mock.calls.map(([form]) => form)).toEqual([screen.form])
})

test('nothing is sent without a reply that did not come, without a price, nor from a page that was left', async () => {
  const failing = await hurry()
  await failing.asked[0].fail()
  const unpriced = await hurry()
  await unpriced.asked[0].answer({ amount: NaN })
  const left = await hurry()
  left.unmount()
  await left.asked[0].answer({})
  expect([
    ...failing.place.mock.calls,
    ...unpriced.place.mock.calls,
    ...left.place.mock.calls,
  ]).toEqual([])
})

test('a price that rises while an earlier order is waited for is looked at first', async () => {
  const { asked, place } = await hurry((screen) => {
    screen.amount = 320
  })
  await asked[0].answer({})
  expect(vi.mocked(showToast).mock.lastCall?.[0]).toBe('订单有变化，请核对后再提交')
  expect(place).not.toHaveBeenCalled()
})

test('whoever comes back to an order that was placed meanwhile still reads what it costs', async () => {
  const { asked, page } = await hurry(undefined, { refreshOnReturn: true, optional: true })
  for (const event of ['show', 'hide'] as const) page.emit(event)
  await asked[0].answer({})
  page.emit('show')
  expect(asked).toHaveLength(1)
})

test('after a refusal the screen is asked for again', async () => {
  const { asked, place, submit } = await hurry()
  place.mockRejectedValueOnce({ errorCode: '30020', message: '优惠券不可用，请重新选择' })
  await asked[0].answer({})
  expect([submit.busy, asked.length]).toEqual([false, 2])
})
