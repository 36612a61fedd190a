import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

// Amounts are fen. Counts may come as texts.
type Count = number | string

interface Point {
  longitude: number
  latitude: number
}

export interface SeasonCoupon {
  couponId: string
  /** Its season. */
  hmId: string
  /** 2: a discount of `discountRatio` per cent; any other: money off. */
  couponType?: number
  discountRatio?: number
  /** The amount from which it applies. */
  couponCondition?: number
  couponDenomination?: number
  /** How many there are, and how many all users have claimed. */
  couponQuantity: Count
  usedStock: Count
  grantBeginTime?: string
  grantEndTime?: string
  /** How many one user may claim in all, and how many this one has. */
  receiveQuantityLimit: Count
  receiveQuantityNum: Count
  /** The same for today; there may be no such limit. */
  receiveQuantityDayLimit?: Count | null
  receiveQuantityDayNum: Count
  /** 1: its button tells how many may be claimed. */
  isShowReceiveNum?: number
  /** HTML. */
  receiveNotice?: string
}

export interface ActivitySeason {
  hmName: string
  hmStartTime?: string
  hmEndTime?: string
  /** The face value that one user may claim (0: any), and what this one has. */
  singleReceiveAmountMax?: number
  singleReceiveAmount?: number
  /** The claims that one user may make a day (0: any), and this one's of today. */
  singleReceiveDayMax?: Count
  singleReceiveDay?: Count
  coupons?: SeasonCoupon[] | null
}

export interface ShopTag {
  id: string
  name: string
}

export interface CardActivity {
  id: string
  activityName: string
  beginTime?: string
  endTime?: string
  hms?: ActivitySeason[] | null

  /** 1: claims need a check-in, inside a boundary or within `centralRange` metres of a location. */
  isAppointRange?: number
  boundary?: { path?: Point[] }[] | null
  locations?: Point[] | null
  centralRange?: number
  userClockInFlag?: boolean
  userClockLongitude?: number
  userClockLatitude?: number

  themeColor?: string
  detailsImage?: string
  /** Each switch is on at 1; the texts are HTML. */
  isReceiveCouponNotice?: number
  receiveCouponNotice?: string
  isGrabCouponStrategy?: number
  grabCouponStrategy?: string

  isRecommendBusiness?: number | boolean
  recommendBusinessTitle?: string
  recommendBusinessSubtitle?: string
  isRecommendBusinessSearch?: number
  isRecommendBusinessSift?: number
  lableDtos?: ShopTag[] | null
}

export interface ActivitySummary {
  id: string
  name: string
  image?: string
  /** JSON text of a list of place names. */
  address?: string
  beginTime?: string
  endTime?: string
}

export interface AreaOption {
  name: string
  code: string
}

export const merchantType = { none: -1, ticket: 2, hotel: 6, store: 7, scenic: 8 } as const

export interface CouponShopRecord {
  subMchId: string
  name: string
  logo?: string
  address?: string
  merchantType: number | string
  platformScenicId?: string
}

/** The refusal of a user whose real name is not on record. */
export const REAL_NAME_NEEDED = '10002'

export const activityAreas = reading<{ code: string; level: number }, AreaOption[]>(
  'COUPON_API',
  '/cardactivity/getDictAreaList',
)

export const activityPage = reading<PageRequest & { areaCode: string }, Paged<ActivitySummary>>(
  'COUPON_API',
  '/cardactivity/queryForPage',
)

export type ShopQuery = PageRequest & { subName?: string; lableId?: string[] }

const callsEndingIn = (suffix: string) => ({
  detail: reading<{ id: string }, CardActivity>(
    'COUPON_API',
    `/cardactivity/queryActivityDetail${suffix}`,
  ),
  shops: reading<ShopQuery & { activityId?: string }, Paged<CouponShopRecord>>(
    'COUPON_API',
    `/cardactivity/queryForSubMchPage${suffix}`,
  ),
})

/** An activity that is not yet published is read through calls of its own. */
export const activityCalls = { published: callsEndingIn(''), preview: callsEndingIn('Preview') }

export const activityCallsFor = (isPreview?: boolean) =>
  activityCalls[isPreview ? 'preview' : 'published']

export const merchantActivities = reading<
  { id: string; merchantType: number | string; productId?: string },
  CardActivity[]
>('COUPON_API', '/cardscenic/queryActivityDetail')

export const couponShopTags = reading<{ id: string }, ShopTag[]>(
  'COUPON_API',
  '/cardactivity/queryCouponLables',
)

export const couponShops = reading<ShopQuery & { couponId?: string }, Paged<CouponShopRecord>>(
  'COUPON_API',
  '/cardactivity/queryForCouponSubPage',
)

export interface Claim {
  activityId: string
  seasonId: string
  couponId: string
  channelId: string
}

/** Only a `status` of 0 is a success. */
export const receiveCoupon = changing<Claim, { status: number }>(
  'COUPON_API',
  '/distribute-card-coupon/distribute',
)

export const clockIn = changing<Point & { activityId: string }>(
  'COUPON_API',
  '/userClockIn/clockIn',
)

export interface RealName {
  cardId: string
  name: string
}

export const realNameInfo = reading<void, Partial<RealName>>(
  'COUPON_API',
  '/realName/getRealNameInfo',
)

export const writeRealNameInfo = changing<RealName>('COUPON_API', '/realName/writeRealNameInfo')
