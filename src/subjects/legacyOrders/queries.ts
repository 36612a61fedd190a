/*
 * Holds one query for each detail page, keyed by its path and checked against `Queries`.
 */
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/myPKG/order/old-order-stay': { query: { groupOrderId: '8104' } },
  '/pages/myPKG/order/old-order-detail': { query: { orderId: '8103' } },
} satisfies Queries
