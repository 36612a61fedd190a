import { isOfType } from '@/subjects/products/sale'
import { formatDate } from '@/utils/filters'
import type { OrderRecord } from './api'
import { businessTypeId, OrderStatus, skuText } from './orderDicts'
import { isRefundable, isToPay } from './orderState'

export const orderListTabs: { name: string; statusArray?: number[]; orderEvaluationState?: 1 }[] = [
  { name: '全部' },
  { name: '待支付', statusArray: [1, 4] },
  { name: '已付款', statusArray: [10, 11, 13, 14, 16, 17, 19, 21] },
  { name: '待评价', orderEvaluationState: 1 },
  { name: '已兑换', statusArray: [22] },
  { name: '已完成', statusArray: [12, 15, 18, 20] },
  { name: '退款单', statusArray: [6, 7, 8, 9] },
]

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

const isBox = (order: OrderRecord) => String(order.businessTypeId) === '9'

function nextSteps(order: OrderRecord): ActionName[] {
  const { status } = order
  if (isToPay(order)) return ['cancel', 'pay']
  if (status === OrderStatus.refundAsked) return ['cancelRefund']
  if (isOfType(order, 'goods') && status === OrderStatus.shipped) return ['received']
  if (isOfType(order, 'ticket') && status === OrderStatus.toCheck) return ['use']
  if (isOfType(order, 'voucher') && status === OrderStatus.toUse) return ['use']
  if (order.orderEvaluationState === 1) return ['rate']
  return isBox(order) && status === OrderStatus.paid ? ['redeem'] : []
}

/** The buttons of an order's card, from the left. */
export function actionsOf(order: OrderRecord) {
  const names: ActionName[] = []
  if (order.oldOrder) return names
  if (order.logisticsNum) names.push('track')
  if (isRefundable(order)) names.push('refund')
  return [...names, ...nextSteps(order)]
}

function usageOf(order: OrderRecord) {
  if (isOfType(order, 'hotel'))
    return `规格: ${order.quantity}间 ${order.hotelSpecification ?? 1}晚`
  const day = isOfType(order, 'ticket') && order.useStartTime?.replace(' 00:00:00', '')
  return day ? `游玩日期：${day}` : ''
}

/** The texts of an order's card. */
export function cardOf(order: OrderRecord) {
  const { validityStartTime: from, validityEndTime: to } = order.orderProductAttribute ?? {}
  const day = (time: string) => formatDate(time, 'yyyy/MM/dd')
  const shop = `${order.saleSubMerchantName ?? ''}${order.oldOrder ? '（一期订单）' : ''}`
  return {
    isBox: isBox(order),
    title: isBox(order) ? `盲盒订单：${order.orderId}` : shop,
    kind: `类型：${businessTypeId[order.businessTypeId] ?? ''} ${usageOf(order)}`,
    count: isOfType(order, 'hotel') ? '' : `×${order.quantity}`,
    validity: from && to ? `使用有效期：${day(from)} - ${day(to)}` : '',
    sku: skuText(order.skuName),
  }
}
