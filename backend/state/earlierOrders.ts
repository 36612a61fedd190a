/*
 * Builds a ready-made order history for one buyer, with at least one order for many of the states
 * an order can be in. Each row of the table becomes a record through recordOf, with its dates
 * counted back from the present, and gets payment and refund details where its status calls for
 * them. The boxes of the prize wheel follow. Each result pairs a record with its status, which is
 * handed over beside the record and not written into it here.
 */
import dayjs, { type Dayjs } from 'dayjs'
import type { OrderForm, OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { isInRefund } from '../../src/subjects/orders/orderState'
import { addDays, dayOf } from '../../src/utils/time'
import { mysteryBoxes } from '../world/boxes'
import { products, showcase } from '../world/products'
import { boxRecordOf, recordOf } from './orderLines'
import { productOf } from './products'
import { newId, now, stamp } from './sample'

/**
 * Counts from 0 among the products of one type, so the order of the product list decides what is
 * picked. Too high an index gives an empty id.
 */
const nth = (businessTypeId: number, index: number) =>
  products.filter((one) => one.businessTypeId === businessTypeId).at(index)?.id ?? ''

/**
 * Shared by the message links and the rows below; productOrders also compares against it to give
 * this order two visitors and a real-name mark.
 */
const ticket = nth(1, 3)
const voucher = nth(3, 0)

/** The tokens of two text messages, each with the product of its order. */
export const smsLinks = new Map([
  ['k7mQ2xV9', ticket],
  ['OTA5hT8wZ3c', voucher],
])

/** State, product, days since the order, and days from today to its use. */
const rows: [status: number, productId: string, age: number, ahead?: number][] = [
  [OrderStatus.unpaid, showcase.shareReward, 0],
  [OrderStatus.payFailed, nth(5, 5), 0],
  [OrderStatus.toCheck, ticket, 1, 0],
  [OrderStatus.toShip, showcase.plain, 1],
  [OrderStatus.toConfirm, nth(4, 0), 1, 12],
  [OrderStatus.paying, nth(5, 8), 1],
  [OrderStatus.toIssue, nth(1, 10), 1, 5],
  [OrderStatus.toUse, voucher, 2],
  [OrderStatus.toUse, showcase.tour, 2, 9],
  [OrderStatus.shipped, showcase.memberPrice, 3],
  [OrderStatus.toStay, showcase.stay, 4, 7],
  [OrderStatus.refundAsked, showcase.addOn, 5],
  [OrderStatus.refunding, nth(5, 12), 5],
  [OrderStatus.refundDelayed, nth(5, 13), 6],
  [OrderStatus.cancelled, nth(1, 5), 6, -4],
  [OrderStatus.checked, nth(1, 6), 9, -8],
  [OrderStatus.received, showcase.resold, 12],
  [OrderStatus.used, nth(3, 1), 15],
  [OrderStatus.expired, nth(1, 9), 18, -16],
  [OrderStatus.stayed, nth(4, 1), 24, -20],
  [OrderStatus.refunded, nth(1, 8), 30, -27],
]

const visitors = [
  { name: '沈知行', cardNo: '990101199003070017', phone: '13800000002' },
  { name: '顾清和', cardNo: '990101199207080024', phone: '13800000012' },
]

const buyer = {
  purchaserName: '沈知行',
  purchaserPhone: '13800000002',
  receiptInfo: { areaName: '澜川市', areaCode: '', address: '百灯巷18号2栋301' },
}

/** When an order was used or received. */
export function endOf({ useStartTime, useEndTime = useStartTime, payTime }: OrderRecord) {
  // A stay or visit ends on its last day, or on its first where no end is given. An order without
  // either date counts as finished two days after payment.
  return useEndTime ? `${dayOf(useEndTime)} 11:26:08` : stamp(dayjs(payTime).add(2, 'day'))
}

const paymentAfter = (time: Dayjs) => ({
  payNo: `42${newId()}`,
  payTime: stamp(time.add(40, 'second')),
})

const productOrders = () =>
  rows.map(([status, productId, age, ahead]) => {
    const product = productOf(productId)
    const unitPrice = product.currentPrice
    // Tests for undefined because 0 is a real value, meaning today; -8 is eight days ago.
    const day = ahead === undefined ? undefined : addDays(dayOf(stamp()), ahead)
    const nights = product.businessTypeId === '4' ? 1 : undefined
    // One ticket for each visitor. The slice below then takes as many people as the quantity, so
    // other orders get the first visitor alone.
    const quantity = productId === ticket ? visitors.length : 1
    const line = {
      product,
      productId,
      quantity,
      day,
      nights,
      unitPrice,
      amount: unitPrice * quantity,
    }
    const orderPersonList = visitors.slice(0, quantity)
    const form = { ...buyer, orderPersonList, useEndTime: day && addDays(day, 1) } as OrderForm
    // Each day counts as 23 hours: an age of 1 lies 23 hours back and an age of 30 lies 690 hours,
    // or 28.75 days.
    const time = now().subtract(age * 23, 'hour')
    const order = recordOf(line, form, stamp(time))
    // Relies on the numeric order of the status codes: those below paid get no payment number or
    // time.
    if (status >= OrderStatus.paid) Object.assign(order, paymentAfter(time))
    if (productId === ticket) order.realName = 1
    if (isInRefund({ status })) {
      // Counted from the order, so an order 115 hours old has its refund asked for 112 hours ago.
      const refundApplyTime = stamp(time.add(3, 'hour'))
      order.refundApply = { refundId: newId(), refundApplyTime, reason: '行程有变' }
    }
    if (status === OrderStatus.refunded) order.refundMoney = order.paidPrice
    return { order, status }
  })

/** Two boxes of the prize wheel: one prize waits, the other has been redeemed and has arrived. */
function boxOrders() {
  const time = now().subtract(32, 'day')
  const form = buyer as OrderForm
  const product = productOf(nth(5, 9))
  // Makes a new record on each call, so the two boxes share no object of their own.
  const boxWith = (prizeId: string) => ({
    ...boxRecordOf(mysteryBoxes.won, prizeId, form, stamp(time)),
    ...paymentAfter(time),
  })
  const line = { product, productId: product.id, quantity: 1, unitPrice: 0, amount: 0 }
  // The redeemed prize is an order of its own at a price of 0.
  const prize = { ...recordOf(line, form, stamp(time)), ...paymentAfter(time) }
  // The prize stands in the list and inside its box as the same object, so a change to one shows
  // in the other.
  return [
    { order: boxWith(nth(5, 7)), status: OrderStatus.paid },
    { order: prize, status: OrderStatus.received },
    { order: { ...boxWith(product.id), subOrderDetail: prize }, status: OrderStatus.exchanged },
  ]
}

/** What the gold member has ordered before, with the state that each order has come to. */
export const earlierOrders = () => [...productOrders(), ...boxOrders()]
