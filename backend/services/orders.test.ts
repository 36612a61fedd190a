// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { couponsForOrder } from '../../src/subjects/coupons/api'
import { receivedCards } from '../../src/subjects/familyCards/api'
import {
  cancelOrder,
  type OrderForm,
  orderDetail,
  orderList,
  orderProgress,
  payForOrder,
  placeOrder,
  siblingOrders,
} from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { productDetail } from '../../src/subjects/products/api'
import { applyForRefund } from '../../src/subjects/refunds/api'
import { pointHistory } from '../../src/subjects/rewards/api'
import { addDays, dayOf } from '../../src/utils/time'
import { newSample } from '../testing'
import { catalogue } from '../world/catalogue'
import { showcase } from '../world/products'

/**
 * The sample's member with coupons, points, family cards and orders, on which these tests draw.
 */
const GOLD = '13800000002'
let sample: ReturnType<typeof newSample>
// Each test gets a fresh sample, so that orders, stock and a clock moved forward do not reach the
// next one.
beforeEach(() => {
  sample = newSample()
})

const line = (productId: string, quantity = 1) => ({ productId, businessTypeId: 5, quantity })
/**
 * The fields in `more` come last and so replace the defaults, such as the quantity of one or the
 * payment method.
 */
const place = (productId: string, more: Partial<OrderForm> = {}) =>
  sample.ask(
    placeOrder,
    {
      ...line(productId),
      purchaserName: '沈知行',
      purchaserPhone: GOLD,
      receiptInfo: { areaName: '澜川市', areaCode: '', address: '百灯巷18号' },
      tradeType: '01',
      payMethod: 4,
      ...more,
    },
    GOLD,
  )
const priceOf = (id: string) => catalogue.get(id)?.currentPrice ?? 0
const stockOf = async (id: string) => (await sample.ask(productDetail, { id })).surplusNum
/**
 * The same question each time, so that the lists before and after an order can be compared as a
 * whole.
 */
const usable = async () => {
  const lists = await sample.ask(couponsForOrder, { price: 10_000, channelId: '' }, GOLD)
  return lists.userCardCouponEffectList ?? []
}

test('a cart order splits, shares its coupon out, and gives everything back when it expires', async () => {
  // Stock and coupons are noted before the order, as the end of the test expects exactly these
  // values again.
  const [stock, coupons] = [await stockOf(showcase.plain), await usable()]
  const coupon = coupons.find(({ price }) => price === 2000)
  const cartList = [line(showcase.plain, 3), line(showcase.memberPrice)]
  // The product id is empty because the cart list names the products.
  const orderId = await place('', { cartList, receiveIdList: [coupon?.id ?? ''] })

  const orders = await sample.ask(siblingOrders, { orderId }, GOLD)
  // Two products make two orders with one parent: the first may have any id as its parent, the
  // second must have the same.
  expect(orders.map((order) => order.parentId)).toEqual([expect.any(String), orders[0].parentId])
  // However the coupon is divided, the two payments together must be exactly 2000 less than the
  // goods, with nothing lost or gained in rounding.
  expect(orders[0].paidPrice + orders[1].paidPrice).toBe(
    priceOf(showcase.plain) * 3 + priceOf(showcase.memberPrice) - 2000,
  )
  expect(await stockOf(showcase.plain)).toBe(Number(stock) - 3)
  expect(await usable()).not.toContainEqual(coupon)

  // Thirty minutes without payment close both orders, which status 2 stands for below.
  sample.advance(30 * 60_000)
  expect(await sample.ask(siblingOrders, { orderId }, GOLD)).toMatchObject([
    { status: 2 },
    { status: 2 },
  ])
  expect([await stockOf(showcase.plain), await usable()]).toEqual([stock, coupons])
  await expect(sample.ask(payForOrder, { orderId }, GOLD)).rejects.toThrow('已关闭')
})

/**
 * The order of steps matters: payForOrder gives the bill, the cashier door pays it by its trade
 * number, and only then is the refund asked for. Moving the clock on by 31 seconds lets the refund
 * go through before the caller looks at the result.
 */
async function payAndRefund(orderId: string) {
  const { weChatAdvancedOrderRespVO: bill } = await sample.ask(payForOrder, { orderId }, GOLD)
  await sample.door('/cashier/pay', { tradeNo: bill?.tradeNo })
  await sample.ask(applyForRefund, { orderId, reason: '', imageUrls: [] }, GOLD)
  sample.advance(31_000)
}

test('a refund returns the coupon and the points that have paid', async () => {
  const coupons = await usable()
  const receiveIdList = [coupons.find(({ price }) => price === 2000)?.id ?? '']
  await payAndRefund(await place(showcase.plain, { quantity: 4, receiveIdList }))
  expect(await usable()).toEqual(coupons)

  // A variant's id is the product's id with a number behind it.
  const skuId = `${showcase.skus}1`
  await payAndRefund(await place(showcase.skus, { skuId, usePointFlag: true, usePoint: 10 }))
  // One record is enough, since the returned points are the latest entry in the history.
  const history = await sample.ask(pointHistory, { pageNo: 1, pageSize: 1 }, GOLD)
  expect(history.pointRecordPageResult?.records).toMatchObject([
    { pointType: '积分退回', pointChange: '+10' },
  ])
})

test('a family card pays at once, and only once', async () => {
  const cards = async () => (await sample.ask(receivedCards, { sourceId: '' }, GOLD)).records
  // The card as it was before the order, to measure the new balance against.
  const [card] = await cards()
  const orderId = await place(showcase.plain, { payMethod: 20, relativesCardId: card.id })

  expect(await sample.ask(orderProgress, { orderId }, GOLD)).toEqual({ flag: 1, noPayment: true })
  // The cards are asked for again, since `card` still holds the old balance.
  expect((await cards())[0].cardBalance).toBe(card.cardBalance - priceOf(showcase.plain))
  await expect(sample.ask(payForOrder, { orderId }, GOLD)).rejects.toThrow('已支付')
  // A paid order can be neither paid again nor cancelled.
  await expect(sample.ask(cancelOrder, { orderId }, GOLD)).rejects.toThrow('已支付')
  // Another login gets null for this order, not its details.
  expect(await sample.ask(orderDetail, { orderId }, '13900000001')).toBeNull()
})

test('the gold member has an order in each state, and can give up a failed payment', async () => {
  // A page of 99 is meant to hold the whole list, as the next line needs every order.
  const { list } = await sample.ask(orderList, { pageNo: 1, pageSize: 99 }, GOLD)
  // Sets ignore how many orders share a status, but the test fails on a missing status as well as
  // on an unknown one.
  expect(new Set(list.map(({ status }) => status))).toEqual(new Set(Object.values(OrderStatus)))
  const orderId = list.find(({ status }) => status === OrderStatus.payFailed)?.orderId ?? ''
  await sample.ask(cancelOrder, { orderId }, GOLD)
  expect(await sample.ask(orderDetail, { orderId }, GOLD)).toMatchObject({ status: 2 })
})

/**
 * Days count from today, so the dates do not go stale. stay(1, 1) begins and ends on the same day
 * and so has no night, which must be refused.
 */
const stay = (from: number, to: number) => ({
  useStartTime: `${addDays(dayOf(), from)} 00:00:00`,
  useEndTime: `${addDays(dayOf(), to)} 00:00:00`,
})

// Each row holds the expected refusal, the product, and what differs from a valid order.
test.each<[string, string, Partial<OrderForm>]>([
  ['余额不足', showcase.plain, { payMethod: 20, quantity: 40 }],
  ['积分不可用', showcase.plain, { usePointFlag: true, usePoint: 99_999 }],
  ['优惠券不可用', showcase.plain, { receiveIdList: ['1'] }],
  ['库存不足', showcase.skus, { skuId: `${showcase.skus}4`, quantity: 4 }],
  ['所选日期不可订', showcase.stay, stay(3, 5)],
  ['所选日期不可订', showcase.stay, stay(1, 1)],
  ['拼团不能下单', showcase.groupBuy, { collageOrderId: '1' }],
])('"%s" leaves no trace in the books', async (message, productId, more) => {
  // Stock and the number of orders are what a refused order could have changed. One order per page
  // will do, as only the total is read.
  const books = async () => [
    await stockOf(productId),
    (await sample.ask(orderList, { pageNo: 1, pageSize: 1 }, GOLD)).total,
  ]
  const before = await books()
  // The refusal is awaited before the books are read again, so that stock taken, or an order
  // written, ahead of a failed check would show.
  await expect(place(productId, more)).rejects.toThrow(message)
  expect(await books()).toEqual(before)
})
