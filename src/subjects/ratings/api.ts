import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** What a buyer says of an order. */
export interface OrderEvaluation {
  id?: string
  operateUserName?: string
  creataTime?: string
  /** 2: rejected. */
  auditStatus?: number
  statusText?: string
  /** Stars, 0 to 5. */
  descriptionRating?: number | null
  serverRating?: number | null
  logisticsRating?: number | null
  evaluatePic?: string[]
  evaluateContent?: string
  evaluateReply?: { createTime?: string; replyContent?: string } | null
}

/** Of a product or a hotel. */
export const productEvaluations = reading<
  PageRequest & { productId?: string },
  Paged<OrderEvaluation>
>('SYS_API', '/order-evaluate/queryEvaluateByProductId')
