import { reading } from '../../utils/endpoint'

/** A coupon that a user holds; amounts in fen. */
export interface UserCardCoupon {
  id: string
  /** The kind of coupon of which it is one. */
  cardCouponId?: string
  couponName: string
  seasonName?: string
  /** 2: a discount of `discountRatio` per cent; any other: money off. */
  couponType?: number
  discountRatio?: number
  /** What it takes off; in the lists of an order, off that order. */
  price: number
  /** The amount from which it applies. */
  conditionPrice?: number
  useStartTime?: string
  useEndTime?: string
  /** Why it does not apply to an order. */
  disableReason?: number
}

/** The coupons that apply to an order, and those that do not. */
export interface CardCouponLists {
  userCardCouponEffectList?: UserCardCoupon[]
  userCardCouponNoneEffectList?: UserCardCoupon[]
}

/** Something that is bought, as the coupon service is asked about it. */
export interface CouponItem {
  subMchId?: string
  /** The amount at that shop. */
  price: number
  productId?: string
  /** The price of one unit. */
  currentPrice?: number
  merchantType?: number
  quantity?: number
}

export const couponsForOrder = reading<CouponItem & { channelId: string }, CardCouponLists>(
  'COUPON_API',
  '/productCardCoupon/queryUserCardCouponListByOrder',
)

export const couponsForShops = reading<
  { subMchItems: CouponItem[]; channelId: string },
  CardCouponLists
>('COUPON_API', '/productCardCoupon/queryUserCardCouponListBySubMch')
