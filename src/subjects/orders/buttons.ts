import { isOfType } from '../products/sale'
import type { OrderRecord } from './api'
import { fulfilled, isBox } from './detail'
import { OrderStatus } from './orderDicts'
import { isRefundable, isToPay } from './orderState'

export const ACTION_NAMES = {
  track: '查看物流',
  refund: '退款',
  cancel: '取消订单',
  pay: '立即支付',
  cancelRefund: '取消退款',
  received: '确认收货',
  use: '立即使用',
  rate: '去评价',
  redeem: '去兑换',
}
export type ActionName = keyof typeof ACTION_NAMES

const isOnItsWay = (order?: OrderRecord) =>
  order && isOfType(order, 'goods') && order.status === OrderStatus.shipped

/** What the order waits for; `bought` is the order whose parcel counts. */
function pending(order: OrderRecord, bought?: OrderRecord): ActionName[] | undefined {
  if (isToPay(order)) return ['cancel', 'pay']
  if (order.status === OrderStatus.refundAsked) return ['cancelRefund']
  return isOnItsWay(bought) ? ['received'] : undefined
}

function offered(order: OrderRecord): ActionName[] {
  const { status } = order
  if (isOfType(order, 'ticket') && status === OrderStatus.toCheck) return ['use']
  if (isOfType(order, 'voucher') && status === OrderStatus.toUse) return ['use']
  if (order.orderEvaluationState === 1) return ['rate']
  return isBox(order) && status === OrderStatus.paid ? ['redeem'] : []
}

function endingWith(order: OrderRecord, last: ActionName[]) {
  const names: ActionName[] = []
  if (order.oldOrder) return names
  if (order.logisticsNum) names.push('track')
  if (isRefundable(order)) names.push('refund')
  return [...names, ...last]
}

/** The buttons of an order's card, from the left. */
export const actionsOf = (order: OrderRecord) =>
  endingWith(order, pending(order, order) ?? offered(order))

/** Those at the foot of its own page. */
export function detailButtons(order: OrderRecord) {
  const rating: ActionName[] = order.orderEvaluationState === 1 ? ['rate'] : []
  return endingWith(order, [...(pending(order, fulfilled(order)) ?? []), ...rating])
}
