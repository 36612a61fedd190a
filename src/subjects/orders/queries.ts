import type { Queries, Visit } from '../../../tests/walk/queries'
import { orderList } from './api'
import { OrderStatus } from './orderDicts'

/** Opens a page with the id of one of the user's orders in a state. */
export const withOrderIn = (status: number, key = 'orderId'): Visit => ({
  async prepare({ sample, user }) {
    const query = { statusArray: [status], pageNo: 1, pageSize: 1 }
    return { [key]: (await sample.ask(orderList, query, user)).list[0].orderId }
  },
})

export default {
  '/pages/myPKG/order/group-pay': { query: { id: '7301' } },
  '/pages/myPKG/order/order-pay': { query: { id: '331431072', mchId: '63703' } },
  '/pages/myPKG/order/detail': withOrderIn(OrderStatus.toCheck),
  '/pages/myPKG/order/order-rate': withOrderIn(OrderStatus.received),
  '/pages/myPKG/voucherDetail/main': { query: { smsQueryToken: 'k7mQ2xV9' }, user: null },
  '/pages/myPKG/order/logistics': { query: { id: 'YD1', typename: '云达快递' } },
} satisfies Queries
