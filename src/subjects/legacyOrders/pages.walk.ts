/*
 * Gives the two detail pages their ids: a group id for the unpaid one, an order id for the other.
 */
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/myPKG/order/old-order-stay': { query: { groupOrderId: '8104' } },
  '/pages/myPKG/order/old-order-detail': { query: { orderId: '8103' } },
} satisfies Visits
