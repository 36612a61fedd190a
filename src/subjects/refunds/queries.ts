import type { Queries } from '../../../tests/walk/queries'
import { OrderStatus } from '../orders/orderDicts'
import { withOrderIn } from '../orders/queries'

export default {
  '/pages/myPKG/order/refund': withOrderIn(OrderStatus.toCheck, 'id'),
  '/pages/myPKG/order/refund-detail': withOrderIn(OrderStatus.refunded, 'id'),
} satisfies Queries
