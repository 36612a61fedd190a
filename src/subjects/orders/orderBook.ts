import { ask } from '@/utils/ask'
import { sortKeys } from '@/utils/sortKeys'
import type { Book } from '@/utils/tries'
import { type OrderRecord, orderList } from './api'
import { OrderStatus } from './orderDicts'

/** The visitor's orders. */
export const orderBook: Book<OrderRecord> = {
  noun: '订单',
  async list() {
    const query = { pageNo: 1, pageSize: 20, orderBy: sortKeys.orders, statusArray: [] }
    const newest = await ask(orderList, { ...query, orderEvaluationState: null })
    return newest?.list ?? []
  },
  idOf: ({ orderId }) => orderId,
  nameOf: ({ productId, combineProdId }) => String(combineProdId || productId),
  textOf: ({ productName, combineProdName, orderTime }) =>
    [combineProdName || productName, orderTime].join('\n'),
  isPaid: true,
  isVoid: ({ status }) => status === OrderStatus.cancelled,
  isByName: true,
}
