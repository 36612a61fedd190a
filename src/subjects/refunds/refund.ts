import { REFUND_FAILED } from '../orders/orderState'
import type { RefundStep } from './api'

/** Why a page has no refund for the id in its query. */
export const noRefund = (id?: string) => (id ? '此订单无法退款' : '退款id为空')

export const shownStep = ({ title, content, operateTime: time }: RefundStep) =>
  title === REFUND_FAILED
    ? { title: '退款中', text: '支付渠道退款中，请耐心等待1至7个工作日', time }
    : { title, text: content, time }
