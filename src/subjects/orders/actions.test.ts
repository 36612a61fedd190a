import { expect, test, vi } from 'vitest'
import { $getPage, push } from '@/platform/pageStack'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useOrderActions } from './actions'
import type { OrderRecord } from './api'

vi.mock('@/utils/ask')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
  push: vi.fn(async () => {}),
}))

test('an order that is slow to pay holds up no other, and then leads nobody away from it', async () => {
  const { call, asked } = byHand()
  vi.mocked(ask).mockImplementation(call)
  const orders = ['1', '2'].map((orderId) => ({ orderId }) as OrderRecord)
  const { result: actions, page } = setUp(() =>
    useOrderActions({ reload: async () => {} }, () => orders),
  )
  vi.mocked($getPage).mockReturnValue(page)
  for (const order of [...orders, ...orders]) actions.pay(order)
  await settled()
  expect(asked).toHaveLength(2)
  expect(orders.map((order) => actions.isBusy(order, 'pay'))).toEqual([true, true])

  for (const index of [1, 0])
    await asked[index].answer({ weChatAdvancedOrderRespVO: { content: `cashier ${index}` } })
  expect(vi.mocked(push).mock.calls.map(([url]) => url)).toEqual([
    expect.stringContaining('cashier%201'),
  ])
  expect(orders.map((order) => actions.isBusy(order, 'pay'))).toEqual([false, false])
})
