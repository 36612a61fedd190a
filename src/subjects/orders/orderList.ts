import { isOfType } from '@/subjects/products/sale'
import type { OrderRecord } from './api'
import { isBox, validityRange } from './detail'
import { businessTypeId, skuText } from './orderDicts'

export const orderListTabs: { name: string; statusArray?: number[]; orderEvaluationState?: 1 }[] = [
  { name: '全部' },
  { name: '待支付', statusArray: [1, 4] },
  { name: '已付款', statusArray: [10, 11, 13, 14, 16, 17, 19, 21] },
  { name: '待评价', orderEvaluationState: 1 },
  { name: '已兑换', statusArray: [22] },
  { name: '已完成', statusArray: [12, 15, 18, 20] },
  { name: '退款单', statusArray: [6, 7, 8, 9] },
]

function usageOf(order: OrderRecord) {
  if (isOfType(order, 'hotel'))
    return order.quantity ? `规格: ${order.quantity}间 ${order.hotelSpecification ?? 1}晚` : ''
  const day = isOfType(order, 'ticket') && order.useStartTime?.replace(' 00:00:00', '')
  return day ? `游玩日期：${day}` : ''
}

/** The texts of an order's card. */
export function cardOf(order: OrderRecord) {
  const validity = validityRange(order.orderProductAttribute ?? {})
  const shop = `${order.saleSubMerchantName ?? ''}${order.oldOrder ? '（一期订单）' : ''}`
  return {
    isBox: isBox(order),
    title: isBox(order) ? `盲盒订单：${order.orderId}` : shop,
    kind: `类型：${businessTypeId[order.businessTypeId] ?? ''} ${usageOf(order)}`,
    count: order.quantity && !isOfType(order, 'hotel') ? `×${order.quantity}` : '',
    validity: validity ? `使用有效期：${validity}` : '',
    sku: skuText(order.skuName),
  }
}
