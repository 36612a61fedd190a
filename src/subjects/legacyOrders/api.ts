import { reading } from '../../utils/endpoint'

// The orders of the earlier mall can only be read. Their records mix two spellings of field names.

/** Unlike everywhere else, amounts are yuan. */
export type Yuan = number | string

export const LegacyStatus = {
  refunded: -1,
  paid: 0,
  shipped: 1,
  toRate: 2,
  finished: 3,
  grouping: 9,
  balanceDue: 10,
  closed: 11,
} as const

export interface Presale {
  /** 1: paid in full; 2: a deposit, then the balance. */
  presell_type?: number
  /** 1: the days count from the payment; else from the end of the presale. */
  delivery_type?: number
  delivery_day?: number
  /** Until when the balance can be paid. */
  finalEndTime?: string
}

/** A product as it was when it was ordered. */
export interface LegacyProduct {
  product?: { image?: string; store_name?: string; storeName?: string }
  productAttr?: { sku?: string; price?: Yuan; image?: string }
  /** 3: sold at an assisted price; 4: at a special price. */
  product_type?: number
  productPresell?: Presale
  productPresellAttr?: { presell_price?: Yuan }
  productAssistAttr?: { assist_price?: Yuan }
  activeSku?: { active_price?: Yuan }
}

export interface LegacyLine {
  productNum: number | string
  /** How many are not refunded. */
  refundNum?: number
  /** 1: a refund runs; 2: partly refunded; 3: wholly. The list names it the first way. */
  is_refund?: number
  isRefund?: number
  /** 1: it is rated. */
  isReply?: number
  cartInfo?: LegacyProduct
}

export interface PickupPoint {
  mer_take_name?: string
  mer_take_phone?: string
  mer_take_address?: string
  /** Latitude and longitude. */
  mer_take_location?: string[]
  /** 1 is Monday. */
  mer_take_day?: (number | string)[]
  /** Opening and closing. */
  mer_take_time?: string[]
}

/** What both kinds of order tell. */
interface LegacyBill {
  createTime?: string
  realName?: string
  userPhone?: string
  userAddress?: string
  totalPrice?: Yuan
  payPostage?: Yuan
  couponPrice?: Yuan
  integral?: number
  integralPrice?: Yuan
  payPrice?: Yuan
}

/** The order of one shop. */
export interface LegacyOrder extends LegacyBill {
  orderId?: string
  orderSn?: string
  /** A `LegacyStatus`. */
  status?: number
  /** 0: delivered; 1: picked up. */
  orderType?: number
  /** 2: a presale. */
  activityType?: number
  /** As a line's `product_type`. */
  activity_type?: number
  payType?: number
  payTime?: string
  couponId?: string | number
  /** The deposit of a presale, and all that it cost. */
  pay_price?: Yuan
  presellPrice?: Yuan
  /** The balance of a presale; `activeStatus` 0: not yet due; 1: due; 2: closed. */
  presellOrder?: { activeStatus?: number; payPrice?: Yuan; pay_price?: Yuan }
  mark?: string
  /** 2: brought by the shop's courier, of that name and phone number. */
  delivery_type?: number
  deliveryName?: string
  deliveryId?: string
  verifyCode?: string
  merchant?: { merName?: string; servicePhone?: string }
  take?: PickupPoint | null
  orderProduct?: LegacyLine[]
}

/** Orders of several shops that were placed together and never paid. */
export interface LegacyGroupOrder extends LegacyBill {
  groupOrderId?: string
  groupOrderSn?: string
  cancelTime?: string
  addTimeY?: string
  totalNum?: number
  orderList?: LegacyOrder[]
}

/** Either kind: it is a group where it has an `orderList`. */
export type LegacyMallOrder = LegacyOrder & LegacyGroupOrder

export type LegacyKey = Pick<LegacyMallOrder, 'orderId' | 'groupOrderId'>

export const legacyOrders = reading<void, LegacyMallOrder[]>(
  'KVT_API',
  '/order/clientmove/queryForList',
)

export const legacyOrderDetail = reading<LegacyKey, LegacyMallOrder>(
  'KVT_API',
  '/order/clientmove/queryForDetail',
)
