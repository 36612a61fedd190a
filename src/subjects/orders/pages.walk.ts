import type { Tools, Visit, Visits } from '../../../tests/walk/visits'
import { orderList } from './api'
import { OrderStatus } from './orderDicts'

async function orderIn(status: number, { sample, user }: Tools) {
  const query = { statusArray: [status], pageNo: 1, pageSize: 1 }
  return (await sample.ask(orderList, query, user)).list[0]
}

/** Opens a page with the id of one of the user's orders in a state. */
export const withOrderIn = (status: number, key = 'orderId'): Visit => ({
  prepare: async (tools) => ({ [key]: (await orderIn(status, tools)).orderId }),
})

export default {
  '/pages/myPKG/order/group-pay': { query: { id: '7301' } },
  '/pages/myPKG/order/order-pay': { query: { id: '331431072', mchId: '63703' } },
  '/pages/myPKG/order/detail': withOrderIn(OrderStatus.toCheck),
  '/pages/myPKG/order/order-rate': withOrderIn(OrderStatus.received),
  '/pages/myPKG/voucherDetail/main': { query: { smsQueryToken: 'k7mQ2xV9' }, user: null },
  '/pages/myPKG/order/logistics': {
    async prepare(tools) {
      const { logisticsNum, receiptInfo } = await orderIn(OrderStatus.received, tools)
      return { id: logisticsNum, typename: receiptInfo?.logisticsCompany }
    },
  },
} satisfies Visits
