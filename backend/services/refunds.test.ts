// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { cancelRefundApply, orderDetail, orderList } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { applyForRefund, refundSummary } from '../../src/subjects/refunds/api'
import { newSample } from '../testing'

const GOLD = '13800000002'
let sample: ReturnType<typeof newSample>
beforeEach(() => {
  sample = newSample()
})

async function orderIn(status: number) {
  const { list } = await sample.ask(
    orderList,
    { statusArray: [status], pageNo: 1, pageSize: 1 },
    GOLD,
  )
  const key = { orderId: list[0].orderId }
  return {
    apply: (reason = '', phone = GOLD) =>
      sample.ask(applyForRefund, { ...key, reason, imageUrls: [] }, phone),
    withdraw: () => sample.ask(cancelRefundApply, key, GOLD),
    status: async () => (await sample.ask(orderDetail, key, GOLD)).status,
    latestStep: async () => (await sample.ask(refundSummary, key, GOLD)).title,
  }
}

test('a refund that is withdrawn or rejected leaves the order as it was', async () => {
  const order = await orderIn(OrderStatus.expired)
  await order.apply()
  sample.advance(20_000)
  await order.withdraw()
  expect(await order.status()).toBe(OrderStatus.expired)

  await order.apply('请驳回')
  sample.advance(20_000)
  expect(await order.status()).toBe(OrderStatus.refundAsked)
  sample.advance(20_000)
  expect([await order.status(), await order.latestStep()]).toEqual([
    OrderStatus.expired,
    '退款申请未通过',
  ])
})

test('only the buyer asks, once, and not for what is used', async () => {
  const order = await orderIn(OrderStatus.toCheck)
  await expect(order.apply('', '13900000001')).rejects.toThrow('订单不存在')
  await order.apply()
  await expect(order.apply()).rejects.toThrow('无法退款')
  await expect((await orderIn(OrderStatus.checked)).apply()).rejects.toThrow('无法退款')
})
