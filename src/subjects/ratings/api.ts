import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export const AuditStatus = { pending: 0, approved: 1, rejected: 2 } as const

interface MerchantReply {
  createTime?: string
  replyContent?: string
}

/** What a buyer says of an order. */
export interface OrderEvaluation {
  id?: string
  operateUserName?: string
  creataTime?: string
  /** An `AuditStatus`. */
  auditStatus?: number
  auditChangeLog?: { cause?: string } | null
  statusText?: string
  /** Stars, 0 to 5. */
  descriptionRating?: number | null
  serverRating?: number | null
  logisticsRating?: number | null
  evaluatePic?: string[]
  evaluateContent?: string
  /** Under a product. */
  evaluateReply?: MerchantReply | null
  /** To the rating's author. */
  evaluateReplyDto?: MerchantReply | null
}

/** What an order has bought, as a rating names it. */
export interface RatedProduct {
  service: 'scenic' | 'hotel'
  productId: string
  productName: string
  productType: string | number
  productTypeName?: string
  moduleTag: string | number
  mchId?: string
  merchantName?: string
  subMchId?: string | null
  subMchName?: string | null
}

export interface RatingForm extends RatedProduct {
  /** Of the rejected rating that it replaces; else empty. */
  id: string
  orderId: string
  userId?: string
  userPhone?: string
  operateUserName?: string
  descriptionRating: number
  serverRating: number
  /** Goods only. */
  logisticsRating: number | null
  evaluatePic: string[]
  evaluateContent: string
}

/** The user's own, in any state of its review. */
export const ratingOfOrder = reading<{ orderId: string }, OrderEvaluation>(
  'SYS_API',
  '/order-evaluate/queryUserOrderEvaluate',
  { method: 'GET' },
)

/** Answers whether it was saved. */
export const saveRating = changing<RatingForm, boolean>(
  'SYS_API',
  '/order-evaluate/createOrSaveOrderEvaluate',
)

/** Of a product or a hotel. The total may stand beside `data`. */
export const productEvaluations = reading<
  PageRequest & { productId?: string },
  { data?: Partial<Paged<OrderEvaluation>> | null; total?: number }
>('SYS_API', '/order-evaluate/queryEvaluateByProductId', { reply: 'fields' })
