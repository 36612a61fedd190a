import { isOfType } from '@/subjects/products/sale'
import { skuText } from '@/subjects/products/texts'
import type { OrderRecord } from './api'
import { isBox, validityRange } from './detail'
import { businessTypeId, OrderStatus } from './orderDicts'

const states = (...names: (keyof typeof OrderStatus)[]) => names.map((name) => OrderStatus[name])

export const orderListTabs: { name: string; statusArray?: number[]; orderEvaluationState?: 1 }[] = [
  { name: '全部' },
  { name: '待支付', statusArray: states('unpaid', 'payFailed') },
  {
    name: '已付款',
    statusArray: states(
      'toIssue',
      'toCheck',
      'toConfirm',
      'toStay',
      'toShip',
      'shipped',
      'toUse',
      'expired',
    ),
  },
  { name: '待评价', orderEvaluationState: 1 },
  { name: '已兑换', statusArray: states('exchanged') },
  { name: '已完成', statusArray: states('checked', 'stayed', 'received', 'used') },
  { name: '退款单', statusArray: states('refundAsked', 'refunding', 'refundDelayed', 'refunded') },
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
