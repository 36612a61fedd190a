/*
 * Takes an order through its refund, from the request to the money returned or the request called
 * off. The steps shown to the user are kept in a map by `refundId`, apart from the order, whose
 * status decides what may happen next. `askForRefund` opens the entry and leaves the verdict to
 * `review`, which ends in `payBack` or `callOff`.
 */
import dayjs from 'dayjs'
import type { OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { isRefundable, REFUND_FAILED } from '../../src/subjects/orders/orderState'
import type { RefundForm, RefundStep } from '../../src/subjects/refunds/api'
import { timeSlots } from '../world/catalogue'
import { returnToFunds } from './funds'
import { refuse } from './orderLines'
import { fulfil, orderOf, type Purchase, setStatus } from './orders'
import { newId, now, review, stamp, state } from './sample'
import { giveBackStock } from './stock'
import { reward, type User } from './users'

interface Refund {
  /** The latest first. */
  steps: RefundStep[]
  /** What the order returns to where nothing comes of it. */
  statusBefore?: number
}

const asked = ({ refundApply }: OrderRecord): RefundStep => ({
  title: '退款申请已提交',
  content: refundApply?.reason ? `退款说明：${refundApply.reason}` : '退款正在处理',
  operateTime: refundApply?.refundApplyTime,
})

/**
 * Prices are in fen, so a `paidPrice` of 12345 reads ¥123.45.
 */
const paidBack = ({ paidPrice }: OrderRecord, operateTime = stamp()): RefundStep => ({
  title: '退款成功',
  content: `¥${(paidPrice / 100).toFixed(2)}已原路退回`,
  operateTime,
})

/** What had come of an earlier refund, a day after it was asked for. */
function outcomeOf(order: OrderRecord): RefundStep[] {
  const operateTime = stamp(dayjs(order.refundApply?.refundApplyTime).add(1, 'day'))
  const agreed = { title: '商家已同意退款', content: '款项将原路退回', operateTime }
  if (order.status === OrderStatus.refunding) return [agreed]
  if (order.status === OrderStatus.refundDelayed)
    return [{ title: REFUND_FAILED, operateTime }, agreed]
  return order.status === OrderStatus.refunded ? [paidBack(order, operateTime)] : []
}

const refunds = state(() => new Map<string, Refund>())

/** The latest refund of an order. */
export function refundOf(order: OrderRecord) {
  if (!order.refundApply) return undefined
  const { refundId } = order.refundApply
  // An order can carry a `refundApply` with no entry in the map; its steps are then derived once
  // from its status and kept, without a `statusBefore`.
  const refund = refunds().get(refundId) ?? { steps: [...outcomeOf(order), asked(order)] }
  refunds().set(refundId, refund)
  return refund
}

export function payBack(order: OrderRecord, purchase: Purchase) {
  const { user, orders, payMode, relativesCardId, coupon, points } = purchase
  const { productId, skuId, useStartTime: day, orderProductAttribute } = order
  const slot = timeSlots.find((one) => one.beginTime === orderProductAttribute.periodStartTime)
  giveBackStock({ productId, skuId, day, sessionId: slot?.sessionId }, order.quantity)
  if (!payMode) returnToFunds(user, order.paidPrice, relativesCardId)
  // Must come before the status changes: steps derived from an order already `refunded` would
  // include the payment, and this would add it twice.
  refundOf(order)?.steps.unshift(paidBack(order))
  order.refundMoney = order.paidPrice
  setStatus(order, OrderStatus.refunded)

  // They were spent on the purchase as a whole.
  if (orders.some(({ status }) => status !== OrderStatus.refunded)) return
  // Reached only when the last order of the purchase is refunded: of two orders, the first leaves
  // coupon and points spent.
  if (coupon) coupon.use = 'free'
  if (points) reward(user, points, 0, '积分退回')
}

/** Ends a refund without money: the order goes on where it was. */
export function callOff(order: OrderRecord, title: string, content: string) {
  const refund = order.status === OrderStatus.refundAsked && refundOf(order)
  if (!refund) return refuse('订单状态已变更，请刷新')
  refund.steps.unshift({ title, content, operateTime: stamp() })
  fulfil(order, refund.statusBefore)
}

export function askForRefund(user: User, { orderId, reason, imageUrls }: RefundForm) {
  const { order, purchase } = orderOf(user, orderId)
  if (!isRefundable(order, now().valueOf())) refuse('此订单无法退款')
  const apply = { refundId: newId(), refundApplyTime: stamp(), reason, imageUrls }
  order.refundApply = apply
  // `asked` reads the `refundApply` set just above, and `statusBefore` must be taken before the
  // next line overwrites the status.
  refunds().set(apply.refundId, { steps: [asked(order)], statusBefore: order.status })
  setStatus(order, OrderStatus.refundAsked)

  review(reason, (isApproved) => {
    // Comparing the object itself tells this request from a later one: if it was called off and
    // asked again meanwhile, the old verdict must not settle the new request.
    const isWithdrawn = order.refundApply !== apply || order.status !== OrderStatus.refundAsked
    if (isWithdrawn) return
    if (isApproved) payBack(order, purchase)
    else callOff(order, '退款申请未通过', '商家未同意退款，订单仍可正常使用')
  })
}
