import { changing, reading } from '../../utils/endpoint'
import type { UserCardCoupon } from '../coupons/api'

/** A coupon of the product centre, as it is offered; amounts in fen. */
export interface CouponActivityRecord {
  name: string
  /** 2: ended. */
  status?: number
  /** "0": `preferenceNum` off; "1": an item for free. */
  preferenceType?: string
  preferenceNum?: number
  /** The amount from which it applies. The text "0" says: any. */
  purchaseAbove?: number | string
  /** 1: for `useTimePeriod` days from its receipt; any other: between the two times. */
  validTimeType?: number
  useTimePeriod?: number
  useStartTime?: string
  useEndTime?: string
  useRemark?: string
  /** How many of them the user holds. */
  unUsedCount?: number
}

export const packageStatus = { unused: 1, used: 2, overdue: 3 } as const

export const packageCoupons = reading<{ status: number }, UserCardCoupon[]>(
  'KVT_API',
  '/serviceproduct/couponActivity/queryUserCouponList',
)

export const redeemCode = changing<{ couponActivityCode: string }>(
  'KVT_API',
  '/serviceproduct/couponActivity/getCouponByCode',
)

export const promoDetail = reading<{ id: string }, CouponActivityRecord>(
  'KVT_API',
  '/serviceproduct/couponActivity/queryCouponActivityById',
)

export const receivePromo = changing<{ id: string }>(
  'KVT_API',
  '/serviceproduct/couponActivity/getCouponByIdWhenLogin',
)
