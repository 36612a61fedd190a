import {
  evaluation,
  type HotelOrderRecord,
  HotelOrderStatus,
  HotelRefundState,
  type OrderCounts,
  type RefundResult,
  UNCONFIRMED,
} from './api'

const { unpaid, closed, paying, toConfirm, booked, stayed, refundAsked, cancelled, refunded } =
  HotelOrderStatus

export type OrderState = Pick<
  HotelOrderRecord,
  | 'orderStatus'
  | 'orderStatusName'
  | 'thirdStatus'
  | 'refundStatus'
  | 'refundable'
  | 'canRefundForUser'
  | 'evaluationState'
  | 'oldOrder'
>

const isIn = (order: OrderState, ...statuses: number[]) =>
  statuses.includes(Number(order.orderStatus))

export const isToPay = (order: OrderState) => isIn(order, unpaid, paying)

export const isCancellable = (order: OrderState) =>
  isIn(order, toConfirm, booked) && Boolean(order.refundable || order.canRefundForUser)

export const statusName = ({ orderStatusName }: OrderState) =>
  orderStatusName === '退款失败' ? '退款中' : orderStatusName

const LINES: Record<number, string | undefined> = {
  [unpaid]: '该订单未支付，请支付订单',
  [closed]: '该订单已关闭，如需入住，请重新预订',
  [toConfirm]: '酒店正在确认订单在，请耐心等候',
  [booked]: '该订单已预订成功，请按时入住，祝您入住愉快',
  [stayed]: '感谢入住，期待您的下次光临。',
  [refundAsked]: '已经收到退款申请，请耐心等候',
  [cancelled]: '该订单已取消，如需入住，请重新预订',
  [refunded]: '退款成功，款项已原路返回您的付款账户。',
}

export const statusLine = (order: OrderState) =>
  order.thirdStatus === UNCONFIRMED && isIn(order, refundAsked, cancelled)
    ? '非常抱歉，因酒店方未确认预订，已自动退款。'
    : LINES[order.orderStatus]

interface OrderTab {
  name: string
  orderStatusList?: number[]
  evaluationState?: number
  /** The figure on its badge. */
  counted?: keyof OrderCounts
}

export const tabList: OrderTab[] = [
  { name: '全部' },
  { name: '待支付', orderStatusList: [unpaid, paying], counted: 'waitPayment' },
  { name: '待确认', orderStatusList: [toConfirm], counted: 'waitConfirmed' },
  { name: '待入住', orderStatusList: [booked], counted: 'waitCheckIn' },
  { name: '待评价', evaluationState: evaluation.open },
  { name: '已完成', orderStatusList: [stayed, cancelled] },
]

export type ActionName = 'bookAgain' | 'pay' | 'refund' | 'refundDetail' | 'close' | 'rate'

export interface OrderButton {
  action: ActionName
  text: string
}

const CLOSE: OrderButton = { action: 'close', text: '关闭订单' }
const RATE: OrderButton = { action: 'rate', text: '去评价' }

const isToRate = (order: OrderState) => order.evaluationState === evaluation.open

export function cardButtons(order: OrderState): OrderButton[] {
  if (isIn(order, unpaid) && !order.oldOrder) return [CLOSE, { action: 'pay', text: '去支付' }]
  return isToRate(order) ? [RATE] : []
}

const DETAIL_BUTTONS: (OrderButton & { when: (order: OrderState) => boolean })[] = [
  {
    action: 'bookAgain',
    text: '再次预订',
    when: (order) => isIn(order, closed, booked, stayed, cancelled, refunded),
  },
  { action: 'pay', text: '支付订单', when: isToPay },
  { action: 'refund', text: '申请退款', when: isCancellable },
  {
    action: 'refundDetail',
    text: '退款详情',
    when: (order) => Boolean(order.refundStatus) && !isIn(order, refundAsked, cancelled),
  },
  { ...CLOSE, when: (order) => isIn(order, unpaid) },
  { ...RATE, when: isToRate },
]

export const detailButtons = (order: OrderState): OrderButton[] =>
  order.oldOrder ? [] : DETAIL_BUTTONS.filter(({ when }) => when(order))

/** What has become of a refund; nothing where the reply does not say. */
export function refundNews(result: RefundResult | null) {
  const status = Number.parseInt(String(result?.status), 10)
  if (Number.isNaN(status)) return undefined
  if (status === HotelRefundState.refused)
    return {
      title: '非常抱歉，您的退款申请未通过',
      content: `失败原因：${result?.refuseDesc ?? ''}\n如对该结果有疑问请联系客服`,
    }
  const isOpen = status === HotelRefundState.handedIn || status === HotelRefundState.inReview
  return { title: isOpen ? '退款申请中' : '退款成功' }
}

export const CANCEL_REASONS = [
  '对酒店相关条件不满意',
  '价格过高',
  '通过其他途径预订',
  '行程变更',
  '重单',
  '其他',
]
