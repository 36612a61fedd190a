import type { Visits } from '../../../tests/walk/visits'
import { OrderStatus } from '../orders/orderDicts'
import { withOrderIn } from '../orders/pages.walk'

export default {
  '/pages/myPKG/order/refund': withOrderIn(OrderStatus.toCheck, 'id'),
  '/pages/myPKG/order/refund-detail': withOrderIn(OrderStatus.refunded, 'id'),
} satisfies Visits
