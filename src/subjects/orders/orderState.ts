import { dayOf, momentOf } from '../../utils/time'
import type { OrderRecord } from './api'
import { OrderStatus } from './orderDicts'

type State = Pick<OrderRecord, 'status'>

export const REFUND_FAILED = '退款失败'

/** A refund that the channel has failed is tried again, so to the visitor it is under way. */
export const statusText = ({ orderStatusName }: Pick<OrderRecord, 'orderStatusName'>) =>
  orderStatusName === REFUND_FAILED ? '退款中' : orderStatusName

export const isToPay = ({ status }: State) =>
  status === OrderStatus.unpaid || status === OrderStatus.payFailed

/** From the request of a refund to its end. */
export const isInRefund = ({ status }: State) =>
  status >= OrderStatus.refundAsked && status <= OrderStatus.refunded

/** The moment, in milliseconds, at which an unpaid order is cancelled. */
export const payDeadline = ({
  orderTime = '',
  createType,
}: Partial<Pick<OrderRecord, 'orderTime' | 'createType'>>) =>
  momentOf(orderTime) + (createType === 1 ? 3 : 29) * 60_000

/** A deadline holds through the whole of its day. */
const isOverTime = (deadline?: string, now?: number) =>
  Boolean(deadline && dayOf(now) > dayOf(deadline))

/** By business type. */
const REFUNDABLE: Record<number, number[] | undefined> = {
  1: [OrderStatus.toCheck, OrderStatus.expired],
  3: [OrderStatus.toUse],
  4: [OrderStatus.toConfirm, OrderStatus.toStay],
  5: [OrderStatus.toShip, OrderStatus.shipped],
}

export const isRefundable = (order: OrderRecord, now?: number) =>
  Boolean(order.returnSet && REFUNDABLE[order.businessTypeId]?.includes(order.status)) &&
  !isOverTime(order.orderProductAttribute?.returnableEndTime, now)
