import { type PageRequest, reading } from '../../utils/endpoint'
import type { PricedProduct } from '../content/records.api'

/** A product as the product lists deliver it; amounts in fen. */
export interface ProductRecord extends PricedProduct {
  /** Its id in the product centre. */
  productId?: string
  /** 0: no refund. */
  returnSet?: number
  labels?: { name: string }[]
  /** 1 ticket, 3 voucher, 4 hotel-type product, 5 physical goods, 9 mystery box; compared as text. */
  businessTypeId: string | number
  /** Kind of flash sale: 1, 2 or 3. 4 is an add-on offer. */
  openSeckill?: number
  seckillStartTime?: string
  seckillEndTime?: string
  seckillPrice?: number
  joinCollageActivity?: number | boolean
  useStartTime?: string
  useEndTime?: string
  collageActivityPrice?: number
  /** Part of the price payable with points. */
  pointCost?: number
  /** What a share earns, in fen. */
  shareAmount?: number
  saleMerchantId?: string
  saleSubMchName?: string
  purchasedNumber?: number
  /** Follows the price in the list of a coupon's goods. */
  _earn?: string
}

/** 0: unlimited; 1: limited by `surplusNum`. */
export interface Stock {
  repertoryType?: number
  /** -1, also as a text: unlimited. */
  surplusNum?: number | string
}

export interface SkuRecord extends Stock {
  skuId: string
  /** The chosen values, joined by "/". */
  skuName: string
  /** Their ids in the order of `specList`, joined by "|". */
  specIds: string
  specImage?: string
  currentPrice: number
  pointCost?: number
  purchasedNumber?: number
}

export interface SpecGroup {
  name: string
  values: { id: string; value: string }[]
}

/** What a ticket asks of its booker, or of each visitor. */
export interface BuyerLimitSetting {
  /** 1: bought with an identity card; the other rules count only then. */
  needRealName?: number
  /** 1: women only; any other but 0: men only. */
  limitSex?: number
  ageCalculationType?: number
  limitAgeRanges?: { min: number; max: number }[]
  /** Only people of these areas may buy. */
  canAreaCodes?: { areaName: string }[]
  limitAreaCodes?: { areaName: string }[]
  limitCardDays?: number
  limitCardNum?: number
  limitTripMaxNum?: number
}

export type RoomFlag =
  | 'inBreakfast'
  | 'inWifi'
  | 'bathroom'
  | 'hairDrier'
  | 'bathrobe'
  | 'bathtub'
  | 'inWindow'
  | 'inTv'
  | 'kettle'
  | 'coffeePot'
  | 'washingMachine'
  | 'inAir'
  | 'inBalcony'
  | 'canExtraBed'

export interface RoomInfo extends Partial<Record<RoomFlag, number>> {
  /** 0 double bed, 1 twin, 2 triple, 3 suite. */
  houseType?: number
  roomArea?: number | string
  personNum?: number
  floor?: string
  /** 0 none, 1 free, 2 charged. */
  toiletry?: number
}

/** Each a list of names, joined by ",". */
export interface Facilities {
  parkingName?: string
  informationName?: string
  trafficName?: string
  receptionName?: string
  restaurantName?: string
  entertainment?: string
  businessName?: string
  otherName?: string
}

/** A product that is cheaper when it is bought with another. */
export interface AddOn {
  productId: string
  parentProductId: string
  saleMerchantId: string
  businessTypeId: string | number
  name: string
  coverUrl: string
  /** As an add-on, and by itself. */
  price: number
  currentPrice: number
}

/** When a product is sold. */
export interface SaleTimes {
  saltBeginTime?: string
  saltEndTime?: string
  /** 1: the end of the sale is announced. */
  existEndTime?: number
  /** The daily hours of a ticket, "HH:mm" or "HH:mm:ss". */
  payBeginTime?: string
  payEndTime?: string
  /** The latest time to buy for the same day. */
  latestPayTime?: string
  aheadDays?: number
}

/** Who may buy, and how many. */
export interface PurchaseLimits {
  purchaseQuantiyAtLeast?: number
  purchaseQuantiyAtMost?: number
  /** Other than tickets: the most counts 1 per person, 2 per order. */
  limitType?: number
  /** Per identity card: `limitIdNum` in `limitIdDays` days, `idMaxNumber` for one day of visit. */
  limitIdDays?: number
  limitIdNum?: number
  idMaxNumber?: number
  purchaserSetting?: BuyerLimitSetting
  visitorSetting?: BuyerLimitSetting
  /** 1: buyers from `areaCodes` are restricted. */
  areaSwitch?: number
  areaCodes?: { areaName: string }[]
}

/** On which days a product is used, and how long it is valid. */
export interface UseRules {
  /** 1: the buyer of a voucher picks a day. */
  needUseDate?: number
  /** 1: the buyer of a ticket picks a time slot. */
  appointType?: number
  /** 1: price and stock are set for each day. */
  calendarStockFirst?: number
  /** 0: there is no day of use. */
  useDayRulesType?: number
  useValidityDayType?: number
  afterPlaceOrderDay?: number
  beforeUseTimeDay?: number
  afterUseTimeDay?: number
  useValidityStartTime?: string
  useValidityEndTime?: string
  validityType?: number
  validityBeginTime?: string
  validityEndTime?: string
  validityDays?: number
}

export interface RefundRules {
  /** 0 no refund, 1 without review, 2 after review. */
  returnSet?: number
  /** Vouchers: days after buying. Tickets: days before the visit. */
  returnDays?: number
  /** So many days after it has expired, a ticket is refunded (0) or checked (1). */
  autoCheckDays?: number
  expireSetting?: number
}

/** A product with all its terms. */
export interface ProductDetail
  extends Omit<ProductRecord, 'productCoverUrl'>,
    Stock,
    SaleTimes,
    PurchaseLimits,
    UseRules,
    RefundRules {
  /** Its title when it is shared. */
  headline?: string
  coverUrl: string
  productCoverUrl?: string
  pictureUrl?: string[]
  /** 1: taken off the shelf. */
  status?: number
  mchId: string
  subMchName?: string
  saleMerchantId: string
  scenicId?: string
  /** 1: sold under the authorisation `procureVo` of another merchant. */
  authed?: number
  procureVo?: { customerMchName?: string; status?: number; authStatus?: number }
  purchasedNumber?: number
  productTotal?: number
  collageActivityId?: string
  /** 2: members pay the percentage that `memberDiscountList` gives for channel and grade. */
  memberDiscount?: number
  memberDiscountList?: {
    source: string
    memberDiscount: { gradeId: string | number; discount: number }[]
  }[]
  /** What a sharer earns when a friend buys: money, and with `exitPoint` points. */
  shareAmount?: number
  exitPoint?: number | boolean
  sharePoint?: number
  useBalancePay?: number | boolean
  /** Fen that one point is worth. */
  pointExchange?: number
  /** Offered when `openSeckill` is 4. */
  productAddPurchaseList?: AddOn[]
  /** 2: several SKUs. */
  specType?: number
  specList?: SpecGroup[]
  skuList?: SkuRecord[]
  defaultCheckedSku?: SkuRecord
  /** 0 free, 1 and 2 paid on delivery, 3 collected at the store. */
  freeShipping?: number
  /** HTML. */
  pictureTextInfo?: string
  packageContent?: string
  useRule?: string
  trafficInfo?: string
  preferlInfo?: string
  /** 1: it has an itinerary. */
  touristRoute?: number
  roomInfo?: RoomInfo
  facilities?: Facilities
}

export const productDetail = reading<{ id?: string; mchId?: string }, ProductDetail>(
  'KVT_API',
  '/serviceproduct/product/weixin/detailProduct',
)

/** A store, as the seller of a product and on its own page. */
export interface StoreDetail {
  subMchId: string
  name: string
  logo?: string
  companyFace?: string
  productNumber?: number
  /** 0: stopped. */
  merchantStatus?: number
  address?: string
  placeName?: string
  latitude?: string | number
  longitude?: string | number
  phone?: string[]
}

export const storeDetail = reading<{ id: string }, StoreDetail>(
  'KVT_API',
  '/merchant/app/subMch/queryForDetail',
)

export interface TripRecord {
  /** Names its icon; "hotel", "scenic" and "spot" have a card. */
  tripType?: string
  tripTime?: string
  tripName: string
  remark?: string
  /** A `TripTarget` as JSON text. */
  json?: string
}

export interface TripTarget {
  hotel?: { id?: string; dataSource?: number | string }
  scenicId?: string
  spotId?: string
}

export interface TouristRouteDay {
  day: number
  name: string
  /** The sights of the day. */
  scenicSpot?: string
  tripList?: TripRecord[]
}

export const touristRoute = reading<{ id: string }, TouristRouteDay[]>(
  'KVT_API',
  '/serviceproduct/coupon/weixin/queryTouristRouteListByProductId',
)

/** A product among others of its store. */
export interface StoreProduct
  extends Pick<ProductDetail, 'id' | 'mchId' | 'subMchId' | 'name' | 'currentPrice'> {
  indexCoverUrl?: string
  productCoverUrl?: string
  coverUrl?: string
}

export interface SortItem {
  column: string
  asc: boolean
}

export const productsOfStore = reading<
  PageRequest & { subMchId: string; status: 1; orderByItems: SortItem[] },
  { list: StoreProduct[]; total: number }
>('KVT_API', '/serviceproduct/product/weixin/queryForListBySubMchId')

/** How a product is sold; without `productId` it is not for sale. */
export interface SaleRecord {
  productId?: string
  businessTypeId: number
  saleMerchantId: string
  saleSubMchId: string
}

export const productSale = reading<{ id: string }, SaleRecord>(
  'BASE_URL',
  '/product/queryProductById',
)
