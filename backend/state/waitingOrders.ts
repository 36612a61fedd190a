import type { OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { isInRefund } from '../../src/subjects/orders/orderState'
import { fulfil, handOver, orderOf, waitsForSeller } from './orders'
import { payBack } from './refunds'
import { newId, onceSeen, stamp } from './sample'
import type { User } from './users'

/** What the bank or the seller has yet to do for an order. */
function nextStep(user: User, order: OrderRecord) {
  if (waitsForSeller(order)) return () => handOver(order)
  if (order.status === OrderStatus.paying)
    return () => fulfil(Object.assign(order, { payNo: `42${newId()}`, payTime: stamp() }))
  if (isInRefund(order) && order.status !== OrderStatus.refunded)
    return () => payBack(order, orderOf(user, order.orderId).purchase)
  return undefined
}

/** Shows an order to its buyer. An earlier one, which nobody is working on, is taken up by that. */
export function shownTo(user: User, order: OrderRecord) {
  const { status } = order
  const step = nextStep(user, order)
  if (step) onceSeen(order, () => order.status === status && step())
  return order
}
