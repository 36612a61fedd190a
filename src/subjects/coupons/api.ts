import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** A coupon that a user holds; amounts in fen. */
export interface UserCardCoupon {
  id: string
  /** The kind of coupon of which it is one. */
  cardCouponId?: string
  couponName: string
  seasonName?: string
  activityName?: string
  useNotice?: string
  /** Its state in words; 1 and 2 are states that stand out. */
  statusDisplay?: number
  statusDisplayStr?: string
  /** 2: a discount of `discountRatio` per cent; any other: money off. */
  couponType?: number
  discountRatio?: number
  /** What it takes off; in the lists of an order, off that order. */
  price: number
  /** The amount from which it applies. */
  conditionPrice?: number
  useStartTime?: string
  useEndTime?: string
  /** Why it does not apply to an order: a `disableReason`. */
  disableReason?: number
}

export const disableReason = {
  belowCondition: 0,
  shopOrderLimit: 1,
  shopDayLimit: 2,
  shopTotalLimit: 3,
  beingClaimed: 4,
  claimFailed: 5,
  destroyed: 6,
  otherProducts: 7,
} as const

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

export const frontStatus = { usable: 0, early: 1, used: 2, expired: 3 } as const

/** A user's coupons in one state; null asks for all. */
export const walletPage = reading<
  PageRequest & { frontStatus: number | null },
  Paged<UserCardCoupon>
>('COUPON_API', '/user-card-coupon/queryForPage')

export const heldCoupon = reading<{ id: string }, UserCardCoupon>(
  'COUPON_API',
  '/user-card-coupon/queryForDetail',
)

export interface UsableProduct {
  productId: string
  businessTypeId?: string | number
  mchId?: string
  subMchId?: string
  subMchName?: string
  productName: string
  coverUrl?: string
}

/** The products to which a kind of coupon is limited; none, if its shops take it for all. */
export const usableProducts = reading<PageRequest & { id?: string }, UsableProduct[]>(
  'COUPON_API',
  '/user-card-coupon/queryForCanUseProductPage',
)
