import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { ContactRecord } from '../contacts/api'
import type { HouseRules } from '../hotels/api'
import type { PayCodes, PayInstruction } from '../payment/api'

// Amounts are fen.

/** Whose order it is: a supplier's, or of one of the platform's own hotels. */
export const orderKind = { supplier: 0, own: 1 } as const

export const HotelOrderStatus = {
  unpaid: 10,
  closed: 12,
  paying: 13,
  toConfirm: 20,
  booked: 21,
  stayed: 23,
  refundAsked: 30,
  cancelled: 31,
  refunded: 32,
} as const

/** The `thirdStatus` of a booking that the hotel did not confirm; its money has gone back. */
export const UNCONFIRMED = 22

export const evaluation = { open: 1, done: 2 } as const

export interface GiftPack {
  /** 1: while booking, 2: during the stay, 3: both. */
  availableDateType?: number
  /** 4: once a day; any other: once. */
  giveType?: number
  giftPrice?: number
  giftName?: string
  giftContent?: string
  receiveTime?: string
}

/** The room as it was booked. */
export interface BookedRoom extends HouseRules {
  mealInfo?: string
  roomBedName?: string
  maxGuest?: number
  /** Square metres. */
  useableArea?: number | string
  window?: string
  internetWay?: string
  /** Set: confirmed at once. */
  confirmType?: number
  /** The last moment of free cancellation at the platform's own hotels, and at the others. */
  latestFreeRefundTime?: string
  refundTime?: string
  giftInfo?: GiftPack[]
}

export interface HotelOrderRecord {
  orderId: string
  /** An `orderKind`. */
  orderType?: number
  orderStatus: number
  orderStatusName?: string
  /** Its state at the supplier. */
  thirdStatus?: number
  /** Set once a refund has been asked for. */
  refundStatus?: number | string | null
  refundable?: boolean | number
  canRefundForUser?: boolean | number
  evaluationState?: number
  /** Taken over from an earlier system, and only to be read. */
  oldOrder?: boolean | number
  hotelId: string
  hotelName: string
  address?: string
  hotelTelephone?: string
  roomName?: string
  quantity: number
  useStartTime: string
  useEndTime: string
  useNight?: number
  totalAmount: number
  currentPrice?: number
  discountPrice?: number
  subAppId?: string
  orderTime?: string
  contactName?: string
  contactPhone?: string
  persons?: { name: string }[]
  productSource?: number
  dataSource?: number
  merchantId?: string
  merchantName?: string
  attribute?: BookedRoom | null
  nightInfos?: {
    nightDate?: string
    mealInfo?: string
    breakFastName?: string
    quantity: number
    sellPrice: number
  }[]
}

export interface HotelOrderForm extends PayCodes {
  dataSource: number | string
  /** Rooms. */
  quantity: number
  /** The rate plan. */
  goodsId: string
  useStartTime: string
  useEndTime: string
  contactName: string
  contactPhone: string
  remark: string
  hotelId: string
  selectArriveTime: string
  persons: (ContactRecord & { personId: string; cardNo: string })[]
  purchaserOpenId?: string | null
  subAppId: string
  receiveIdList: string[] | null
  roomId?: string
}

export interface HotelPayment {
  weChatAdvancedOrderRespVO?: PayInstruction | null
  /** The address of a web cashier, where there is no instruction. */
  content?: string
}

export type PlacedOrder = HotelPayment & { orderId: string; subAppId?: string }

type OrderKey = { id: string }

const family = (folder: string) => ({
  place: changing<HotelOrderForm, PlacedOrder>('HOTEL_API', `${folder}/placeOrder`),
  detail: reading<OrderKey, HotelOrderRecord>('HOTEL_API', `${folder}/queryForDetail`),
  pay: changing<OrderKey, HotelPayment>('HOTEL_API', `${folder}/payOrder`),
  close: changing<OrderKey>('HOTEL_API', `${folder}/cancelOrder`),
  refund: changing<{ orderId: string; reason: string }>('HOTEL_API', `${folder}/refundApply`),
})

/** The calls that each kind of order has for itself. */
export const orderCalls = { supplier: family('/app-order'), own: family('/self-app-order') }

// For orders of both kinds

export interface OrderFilter {
  /** Empty: any. */
  orderStatusList: number[]
  evaluationState: number | null
}

export const hotelOrderPage = reading<
  PageRequest & OrderFilter & { orderBy: string; openId?: string | null },
  Paged<HotelOrderRecord>
>('HOTEL_API', '/app-order/queryAppOrderList')

export interface OrderCounts {
  waitPayment?: number
  waitConfirmed?: number
  waitCheckIn?: number
}

export const hotelOrderCounts = reading<{ openId?: string | null }, OrderCounts>(
  'HOTEL_API',
  '/app-order/queryOrderStatusCount',
)

/** Any other status means that the money has gone back. */
export const HotelRefundState = { handedIn: 0, inReview: 10, refused: 11 } as const

export interface RefundResult {
  status?: number | string | null
  refuseDesc?: string
}

export const refundResult = reading<OrderKey, RefundResult>(
  'HOTEL_API',
  '/app-order/queryRefundApply',
)

/** A supplier's order names its hotel by the supplier's id; this answers the platform's. */
export const hotelOfOrder = reading<OrderKey, { id: string; dataSource: number }>(
  'HOTEL_API',
  '/app-order/queryHotelInfo',
)
