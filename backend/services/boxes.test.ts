// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { BOX_TYPE } from '../../src/subjects/boxes/api'
import {
  type OrderForm,
  orderDetail,
  orderProgress,
  placeOrder,
  siblingOrders,
} from '../../src/subjects/orders/api'
import { newSample } from '../testing'
import { mysteryBoxes } from '../world/boxes'
import { packages } from '../world/packages'
import { showcase } from '../world/products'

const OWNER = '13800000002'
let sample: ReturnType<typeof newSample>
beforeEach(() => {
  // A new sample for each test, so an order placed in one cannot use up a box in another.
  sample = newSample()
})

/**
 * Orders one item to a fixed address. Fields in `more` replace the defaults, and `buyer` is both
 * the purchaser on the form and the phone that the request is made with.
 */
const place = (productId: string, more: Partial<OrderForm>, buyer = OWNER) =>
  sample.ask(
    placeOrder,
    {
      productId,
      businessTypeId: '',
      quantity: 1,
      purchaserName: '沈知行',
      purchaserPhone: buyer,
      receiptInfo: { areaName: '澜川市', areaCode: '', address: '百灯巷18号' },
      tradeType: '01',
      payMethod: 4,
      ...more,
    },
    buyer,
  )
const detailOf = (orderId: string) => sample.ask(orderDetail, { orderId }, OWNER)

test('a box gives its own prize, to its owner, once', async () => {
  const boxOrderId = await place(mysteryBoxes.open.id, { businessTypeId: BOX_TYPE, payMethod: 20 })
  const prize = (await detailOf(boxOrderId)).boxProductInfo?.productId ?? ''

  // Both refusals come before the exchange that succeeds, which also shows that a refused attempt
  // does not use up the box.
  await expect(place(prize, { boxOrderId }, '13900000001')).rejects.toThrow('订单不存在')
  await expect(place(showcase.resold, { boxOrderId })).rejects.toThrow('不能兑换')
  const orderId = await place(prize, { boxOrderId })
  expect(await sample.ask(orderProgress, { orderId }, OWNER)).toMatchObject({ noPayment: true })
  expect(await detailOf(boxOrderId)).toMatchObject({
    status: 22,
    subOrderDetail: { orderId, paidPrice: 0 },
  })
  // The very request that succeeded above is refused now that the box has its order.
  await expect(place(prize, { boxOrderId })).rejects.toThrow('不能兑换')
})

test.each([
  ['已停用', mysteryBoxes.stopped],
  ['中奖记录', mysteryBoxes.won],
])('a box is refused: %s', (message, { id }) =>
  expect(place(id, { businessTypeId: BOX_TYPE, luckyDrawWinRecordId: '1' })).rejects.toThrow(
    message,
  ),
)

test('a package with a tour becomes an order for each line, at the price of the package', async () => {
  const { id, lines, currentPrice } = packages[1]
  const orderId = await place(id, { combineProd: true })
  const orders = await sample.ask(siblingOrders, { orderId }, OWNER)
  expect(orders).toHaveLength(lines.length)
  // Without this check the next one could pass on plain line prices. For lines of 100 and 80 in a
  // package of 150, the orders must add up to 150 and not to 180.
  expect(lines.reduce((sum, line) => sum + line.currentPrice, 0)).toBeGreaterThan(currentPrice)
  expect(orders.reduce((sum, order) => sum + order.paidPrice, 0)).toBe(currentPrice)
})
