import dayjs from 'dayjs'
import type { OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus, status as statusNames } from '../../src/subjects/orders/orderDicts'
import { isToPay, payDeadline, REFUND_FAILED } from '../../src/subjects/orders/orderState'
import type { PayMode } from '../../src/subjects/payment/api'
import { Refusal } from '../service'
import { earlierOrders, endOf } from './earlierOrders'
import { bookWithTicket } from './reservations'
import { later, newId, now, OPERATOR_DELAY, stamp, state } from './sample'
import { issueCodes } from './ticketCodes'
import { reward, type User, userOf } from './users'
import type { HeldCoupon } from './wallet'

/** Orders that were placed together: they are paid, cancelled and expire as one. */
export interface Purchase {
  user: User
  orders: OrderRecord[]
  /** The channel that pays it; none where the balance or a family card does. */
  payMode?: PayMode
  relativesCardId?: string
  coupon?: HeldCoupon
  /** The points that pay a part of it. */
  points?: number
  /** Gives back what it holds while it is unpaid: stock, coupon, points. */
  undo: (() => void)[]
}

const names: typeof statusNames = {
  ...statusNames,
  8: REFUND_FAILED,
  21: '已过期',
  22: '已兑换',
}
const COMPLETED: number[] = [
  OrderStatus.checked,
  OrderStatus.stayed,
  OrderStatus.received,
  OrderStatus.used,
]

/** The one way to change the state of an order. */
export function setStatus(order: OrderRecord, status: number, time = stamp()) {
  Object.assign(order, { status, orderStatusName: names[status] })
  issueCodes(order)
  if (COMPLETED.includes(status))
    Object.assign(order, { completeTime: time, orderEvaluationState: 1 })
  if (status === OrderStatus.shipped || status === OrderStatus.received) {
    order.logisticsNum ??= `YD${newId()}`
    if (order.receiptInfo) order.receiptInfo.logisticsCompany = '云达快递'
  }
}

const AFTER_PAYMENT: Record<number, number> = {
  1: OrderStatus.toCheck,
  3: OrderStatus.toUse,
  4: OrderStatus.toConfirm,
  5: OrderStatus.toShip,
}
const AFTER_SELLER: Record<number, number> = {
  [OrderStatus.toIssue]: OrderStatus.toCheck,
  [OrderStatus.toConfirm]: OrderStatus.toStay,
  [OrderStatus.toShip]: OrderStatus.shipped,
}

/** Ends an order; each yuan of it earns a point and as much experience. */
export function complete(order: OrderRecord, status: number) {
  setStatus(order, status)
  const buyer = purchases().find(({ orders }) => orders.includes(order))?.user
  const yuan = Math.floor(order.paidPrice / 100)
  if (buyer) reward(buyer, yuan, yuan, '下单消费')
}

/**
 * Puts a paid order on its way. Half a minute later the seller has issued, confirmed or shipped it;
 * at noon of their last day the guests have left.
 */
export function fulfil(
  order: OrderRecord,
  status = AFTER_PAYMENT[order.businessTypeId] ?? OrderStatus.paid,
) {
  setStatus(order, status)
  if (status in AFTER_SELLER)
    later(OPERATOR_DELAY, () => order.status === status && handOver(order))
  if (status === OrderStatus.toStay)
    later(
      dayjs(order.useEndTime).hour(12).diff(now()),
      () => order.status === status && complete(order, OrderStatus.stayed),
    )
}

export const waitsForSeller = ({ status }: OrderRecord) => status in AFTER_SELLER

export const handOver = (order: OrderRecord) => fulfil(order, AFTER_SELLER[order.status])

export const isUnpaid = ({ orders }: Purchase) => isToPay(orders[0])

export const amountOf = ({ orders }: Purchase) =>
  orders.reduce((sum, order) => sum + order.paidPrice, 0)

export function checkUnpaid(purchase: Purchase) {
  if (!isUnpaid(purchase)) throw new Refusal('30041', '订单已支付或已关闭')
}

export function markPaid(purchase: Purchase, payNo = `42${newId()}`) {
  checkUnpaid(purchase)
  if (purchase.coupon) purchase.coupon.use = 'spent'
  for (const order of purchase.orders) {
    fulfil(Object.assign(order, { payNo, payTime: stamp() }))
    bookWithTicket(purchase.user, order)
  }
}

export function cancel(purchase: Purchase) {
  checkUnpaid(purchase)
  for (const undo of purchase.undo) undo()
  for (const order of purchase.orders) setStatus(order, OrderStatus.cancelled)
}

function expiring(purchase: Purchase) {
  later(
    payDeadline(purchase.orders[0]) - now().valueOf(),
    () => isUnpaid(purchase) && cancel(purchase),
  )
  return purchase
}

/** Of all users, the newest first. */
const purchases = state(() =>
  earlierOrders().map(({ order, status }) => {
    setStatus(order, status, endOf(order))
    return expiring({ user: userOf('13800000002'), orders: [order], payMode: '02', undo: [] })
  }),
)

/** Enters a new purchase into the book. */
export function enter(purchase: Purchase) {
  const parentId = purchase.orders.length > 1 ? `P${newId()}` : undefined
  for (const order of purchase.orders) order.parentId = parentId
  purchases().unshift(expiring(purchase))
}

export const ordersOf = (user: User) =>
  purchases().flatMap((purchase) => (purchase.user === user ? purchase.orders : []))

/** An order of a user with its purchase; refuses any other. */
export function orderOf(user: User, orderId: unknown) {
  for (const purchase of purchases()) {
    const order = purchase.orders.find((one) => one.orderId === orderId)
    if (order && purchase.user === user) return { order, purchase }
  }
  throw new Refusal('30042', '订单不存在')
}

export const allOrders = () => purchases().flatMap(({ orders }) => orders)

/** The order of any user that has a code, scanned or typed. */
export const orderWithCode = (text: string) =>
  allOrders().find(
    ({ ticketCode, orderTripList }) =>
      ticketCode?.some(({ code, assistCode }) => [code, assistCode].includes(text)) ||
      orderTripList?.some(({ code }) => code === text),
  )

/** Uses up a ticket or a voucher with all its codes. */
export const writeOff = (order: OrderRecord) =>
  complete(order, order.businessTypeId === 1 ? OrderStatus.checked : OrderStatus.used)
