/*
 * Answers the past-order queries from a fixed table: one phone number has orders, all other logins
 * get an empty list. A detail needs both ids to match.
 */
import { legacyOrderDetail, legacyOrders } from '../../src/subjects/legacyOrders/api'
import { answer, type Call } from '../service'
import { goldMembersOrders } from '../world/legacyOrders'

const ordersOf = (call: Call) => (call.login().phone === '13800000002' ? goldMembersOrders : [])

export default [
  answer(legacyOrders, (_, call) => ordersOf(call)),
  answer(legacyOrderDetail, ({ orderId, groupOrderId }, call) =>
    ordersOf(call).find((one) => one.orderId === orderId && one.groupOrderId === groupOrderId),
  ),
]
