import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { PayCodes, PlacedOrder } from '../payment/api'

/** A shop that is paid at its counter. */
export interface PayableShop {
  subMchId: string
  name: string
  logo?: string
  /** Each is 0 where the shop has stopped. */
  businessStatus?: number
  status?: number
}

export interface OfflineOrderForm extends PayCodes {
  subMchId: string
  /** Fen, before the coupon. */
  price: number
  receiveIdList: string[]
  remark: string
  subAppId: string
  wxOpenId?: string
  purchaserOpenId?: string
}

export const OfflineStatus = {
  unpaid: 10,
  paying: 11,
  closed: 12,
  paid: 14,
  refunding: 30,
} as const

/** A payment at a counter; amounts in fen. */
export interface OfflineOrder {
  orderId: string
  cardCouponSubMchName: string
  status: number
  currentPrice: number
  discountPrice: number
  paidPrice: number
  orderTime: string
  remark?: string
}

export const payableShop = reading<{ id: string }, PayableShop>(
  'COUPON_API',
  '/user-card-coupon/queryForSubMchDetail',
)

export const placeOfflineOrder = changing<OfflineOrderForm, PlacedOrder>(
  'COUPON_API',
  '/offlineOrder/placeOrder',
)

export const offlineOrders = reading<PageRequest, Paged<OfflineOrder>>(
  'COUPON_API',
  '/offlineOrder/queryUserOrderList',
)

export const offlineOrderDetail = reading<{ orderId?: string }, OfflineOrder>(
  'COUPON_API',
  '/offlineOrder/queryUserOrderDetail',
)
