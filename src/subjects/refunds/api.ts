import { changing, reading } from '../../utils/endpoint'
import type { OrderKey } from '../orders/api'

/** It names no amount: the service decides it. */
export interface RefundForm extends OrderKey {
  reason: string
  imageUrls: string[]
}

export interface RefundStep {
  title: string
  content?: string
  operateTime?: string
}

export const applyForRefund = changing<RefundForm>('KVT_API', '/order/refund/orderRefundApply')

/** Where the refund of an order stands, if one was asked for. */
export const refundSummary = reading<OrderKey, { title: string; refundDelTime?: string }>(
  'KVT_API',
  '/order/refund/queryRefundApply',
)

export const refundHistory = reading<{ refundId: string }, RefundStep[]>(
  'KVT_API',
  '/order/refund/queryRefundApplyHistory',
)
