import { changing, type PageRequest, reading } from '../../utils/endpoint'
import type { PayCodes, PayInstruction } from '../payment/api'

export interface ReceiptInfo {
  areaName: string
  areaCode: string
  address: string
  name?: string
  phone?: string
  /** Once the goods are sent. */
  logisticsCompany?: string
}

/** A visitor or a guest. */
export interface OrderPerson {
  personId?: string
  name: string
  phone?: string
  cardNo?: string
}

/** One product of an order that has several. */
export interface OrderLine {
  saleMerchantId?: string
  productId: string
  businessTypeId: string | number
  skuId?: string | null
  quantity: number
  remark?: string
  /** 1: an add-on to the product that the two fields below name. */
  markUpSubProduct?: 0 | 1
  markUpParentProductId?: string
  markUpParentProductSkuId?: string | null
}

/** What a checkout sends. It names no amount: the service prices the order. */
export interface OrderForm extends OrderLine, PayCodes {
  subAppId?: string
  purchaserOpenId?: string
  purchaserName: string
  purchaserPhone: string
  purchaserCardNo?: string
  /** The sharer through whose link the product was opened. */
  shareId?: string
  shareOpenId?: string
  /** The name of the chosen pay row. */
  _payMethod?: number
  relativesCardId?: string
  /** The day of use or of check-in, and the day of check-out, each at "00:00:00". */
  useStartTime?: string
  useEndTime?: string
  /** The day of `useStartTime`. */
  useTime?: string
  periodId?: string
  periodStartTime?: string
  periodEndTime?: string
  orderPersonList?: OrderPerson[]
  receiptInfo?: ReceiptInfo
  /** The booker's home region. */
  fromArea?: string
  fromAreaName?: string
  couponId?: null
  /** The chosen coupon. */
  receiveIdList?: string[] | null
  usePointFlag?: boolean
  usePoint?: number
  /** The mystery box whose prize is redeemed. */
  boxOrderId?: string | null
  /** The place in a formed group that is paid. */
  collageOrderId?: string | null
  /** Where it is given, these are the products, and the form's own is not read. */
  cartList?: OrderLine[]
  /** `productId` names a package. */
  combineProd?: boolean
  luckyDrawWinRecordId?: string
}

/** The product as it was when it was ordered. */
export interface OrderProductAttribute {
  productCoverUrl?: string
  /** 0: the ticket has no day of use, and `useDayRulesTypeStr` says when it holds. */
  useDayRulesType?: number
  useDayRulesTypeStr?: string
  periodStartTime?: string
  periodEndTime?: string
  validityStartTime?: string
  validityEndTime?: string
  returnableEndTime?: string
  hotelRoomType?: string
  hotelLabel?: string
  costDescription?: string
}

/** What a visitor shows at a gate or to a merchant. */
export interface TicketCode {
  code?: string
  /** `code` is 0: the text of a QR code; 2: a JPEG in Base64; 3: a picture's address; else a text. */
  codeType?: number
  /** A shorter one, which staff can type. */
  assistCode?: string
  /** 1: it is used. */
  writeOff?: number
  name?: string
  cardNo?: string
  phone?: string
}

/** A stop of a tour that has a code of its own. */
export interface OrderTrip {
  name: string
  tripName: string
  code: string
  /** 0: not yet used. */
  status: number
  statusName: string
}

export interface RefundApply {
  refundId: string
  refundApplyTime: string
  reason?: string
  imageUrls?: string[]
}

export interface BoxPrize {
  productId: string
  mchId: string
  businessTypeId: string | number
  productName?: string
  price?: number
  quantity?: number
}

/** An order of one product; amounts in fen. */
export interface OrderRecord {
  orderId: string
  /** Shared by the orders that were placed together. */
  parentId?: string
  /** An `OrderStatus`. */
  status: number
  orderStatusName: string
  businessTypeId: number
  /** The same, as the order of a prize may name it. */
  businessType?: number
  businessTypeName?: string
  productId: string
  productName: string
  skuId?: string
  skuName?: string
  combineProdId?: string
  combineProdName?: string
  saleMerchantId?: string
  saleSubMerchantId: string
  saleSubMerchantName: string
  /** The product's owner, for whom another merchant may sell it. */
  belongMerchantId?: string
  belongMerchantName?: string
  belongSubMerchantId?: string
  belongSubMerchantName?: string
  quantity: number
  /** The whole amount before any discount, what is taken off, and the rest. */
  currentPrice: number
  discountPrice: number
  paidPrice: number
  refundMoney?: number
  /** Nights of a stay. */
  hotelSpecification?: number
  useStartTime?: string
  useEndTime?: string
  orderTime: string
  /** 1: it is to be paid within three minutes, not twenty-nine. */
  createType?: number
  payNo?: string
  payTime?: string
  completeTime?: string
  subAppId?: string
  purchaserName: string
  purchaserPhone: string
  orderPersonList?: OrderPerson[]
  /** 1: the tickets bear their holders' names. */
  realName?: number
  remark?: string
  shareId?: string
  shareOpenId?: string
  /** 0 or absent: no refund; 1: without review; 2: after a review. */
  returnSet?: number
  /** 1: it may be rated; 2: it is rated. */
  orderEvaluationState?: number
  logisticsNum?: string
  receiptInfo?: ReceiptInfo
  orderProductAttribute: OrderProductAttribute
  /** Taken over from the former order system. */
  oldOrder?: boolean
  /** The prize of a mystery box. */
  boxProductInfo?: BoxPrize
  /** The order by which that prize was redeemed. */
  subOrderDetail?: OrderRecord | null
  ticketCode?: TicketCode[] | null
  orderTripList?: OrderTrip[] | null
  /** Codes that are only read out. */
  couponCodeList?: { code: string }[] | null
  refundApply?: RefundApply | null
}

/** How far the placing of an order has come. */
export interface OrderProgress {
  /** -1: it has failed; 0: it is still being placed; 1: it is placed. */
  flag?: number | string
  message?: string
  /** Nothing is left to pay. */
  noPayment?: boolean
  weChatAdvancedOrderRespVO?: PayInstruction
}

export interface OrderKey {
  orderId: string
}

export interface OrderListQuery extends PageRequest {
  orderBy?: string
  /** Empty: every state. */
  statusArray?: number[]
  orderEvaluationState?: number | null
}

/** Answers the id of the new order. */
export const placeOrder = changing<OrderForm, string>('KVT_API', '/order/order/placeOrder')

export const orderProgress = reading<OrderKey, OrderProgress>(
  'KVT_API',
  '/order/query/queryAsynOrder',
)

export const paidOrder = reading<OrderKey, OrderRecord>(
  'KVT_API',
  '/order/query/queryOrderForPaySuccess',
)

/** The way of a parcel, the latest step first. */
export const parcelSteps = reading<
  { numberCode: string; phone?: string },
  { status?: string; time?: string }[]
>('KVT_API', '/fundamental/express/queryExpress')

export const payForOrder = changing<OrderKey, { weChatAdvancedOrderRespVO?: PayInstruction }>(
  'KVT_API',
  '/order/order/payForOrder',
)

export const cancelOrder = changing<OrderKey>('KVT_API', '/order/order/cancelOrder')

export const confirmReceipt = changing<OrderKey>('KVT_API', '/order/order/confirmReceipt')

export const cancelRefundApply = changing<OrderKey>('KVT_API', '/order/refund/cancelRefundApply')

/** The orders that were placed together with one, itself included. */
export const siblingOrders = reading<OrderKey, OrderRecord[]>(
  'KVT_API',
  '/order/query/queryCartOrderList',
)

export const orderList = reading<OrderListQuery, { list: OrderRecord[]; total: number }>(
  'KVT_API',
  '/order/query/queryOrderListForClient',
)

export const orderDetail = reading<OrderKey, OrderRecord>(
  'KVT_API',
  '/order/query/queryOrderForClient',
)

/** What a sharer earns when the product is bought, in fen. */
export const shareReward = reading<{ id: string }, number>(
  'KVT_API',
  '/serviceproduct/product/weixin/queryShareAmount',
)

/** The order that the link of a text message stands for; it needs no login. */
export const voucherBySms = reading<{ smsQueryToken: string }, OrderRecord>(
  'KVT_API',
  '/order/query/queryOrderSms',
)

/** The same for an order of a partner platform. */
export const partnerVoucherBySms = reading<{ smsQueryToken: string }, OrderRecord>(
  'KVT_API',
  '/order/otaPlatformCheck/queryOrderBySmsCode',
)
