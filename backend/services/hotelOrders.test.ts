// @vitest-environment node
import { expect, test } from 'vitest'
import { couponsForOrder } from '../../src/subjects/coupons/api'
import { type HotelOrderForm, orderCalls } from '../../src/subjects/hotelOrders/api'
import { hotelSource } from '../../src/subjects/hotels/api'
import { addDays, dayOf } from '../../src/utils/time'
import { newSample } from '../testing'
import { ratePlans } from '../world/hotelRooms'

const GOLD = '13800000002'
const { own, supplier } = orderCalls

test('an order holds its room and its coupon until it expires unpaid or is refunded', async () => {
  const sample = newSample()
  // With a single room, one order is enough to use up the stock.
  const [suite] = ratePlans.filter(
    (one) => one.room.rooms === 1 && one.supplier === hotelSource.own && one.canCancel,
  )
  const coupons = await sample.ask(couponsForOrder, { price: 50_000, channelId: '' }, GOLD)
  const form = {
    goodsId: suite.id,
    quantity: 1,
    useStartTime: addDays(dayOf(), 1),
    useEndTime: addDays(dayOf(), 2),
    contactName: '沈知行',
    persons: [{ name: '沈知行' }],
    receiveIdList: [coupons.userCardCouponEffectList?.[0].id],
  } as HotelOrderForm
  const place = (more = {}) => sample.ask(own.place, { ...form, ...more }, GOLD)

  const { orderId: id } = await place()
  // The coupon is refused although the room is gone too, so the next line leaves the coupon out to
  // reach the check of the rooms.
  await expect(place()).rejects.toThrow('优惠券不可用')
  await expect(place({ receiveIdList: null })).rejects.toThrow('房间不足')
  // An order is found only through the calls of its own kind, and only by its buyer.
  expect(await sample.ask(supplier.detail, { id }, GOLD)).toBeNull()
  expect(await sample.ask(own.detail, { id }, '13900000001')).toBeNull()

  // After thirty minutes without payment the order can no longer be paid, and the same room and
  // coupon can be ordered again below.
  sample.advance(30 * 60_000)
  await expect(sample.ask(own.pay, { id }, GOLD)).rejects.toThrow('已支付或已关闭')

  const { orderId, weChatAdvancedOrderRespVO: bill } = await place()
  await sample.door('/cashier/pay', { tradeNo: bill?.tradeNo })
  // Payment does not free the coupon: a paid order goes on holding it.
  await expect(place()).rejects.toThrow('优惠券不可用')
  await sample.ask(own.refund, { orderId, reason: '行程有变' }, GOLD)
  // The room and the coupon are expected back by 31 seconds after the refund was asked for.
  sample.advance(31_000)
  await expect(place()).resolves.toHaveProperty('orderId')
})
