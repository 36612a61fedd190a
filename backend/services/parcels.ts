/*
 * Answers with a paid order and with the way of its parcel. No steps are stored: they are worked
 * out at each request from the payment time, the clock and the order's status.
 */
import dayjs from 'dayjs'
import { paidOrder, parcelSteps } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { answer } from '../service'
import { orderOf, ordersOf } from '../state/orders'
import { now, stamp } from '../state/sample'

/** Each step, with the hours after the payment at which it is reached. */
const WAY = [
  [0, '云达快递已收件，包裹正在打包'],
  [8, '包裹已到达澜川转运中心'],
  [20, '快递员正在为您派送，请保持电话畅通'],
] as const

export default [
  answer(paidOrder, ({ orderId }, call) => orderOf(call.login(), orderId).order),
  answer(parcelSteps, ({ numberCode }, call) => {
    const order = ordersOf(call.login()).find((one) => one.logisticsNum === numberCode)
    if (!order) return []
    const isReceived = order.status === OrderStatus.received
    const end = stamp(isReceived ? dayjs(order.completeTime) : now())
    // For an order paid at 10:00 and viewed at 19:00, the steps at 10:00 and 18:00 pass and the
    // one at 06:00 the next day is dropped. Receipt at 15:00 would also drop the 18:00 step.
    const steps = WAY.map(([hours, status]) => ({
      status,
      time: stamp(dayjs(order.payTime).add(hours, 'hour')),
    })).filter(({ time }) => time <= end)
    // The newest step comes first, so the receipt leads.
    return [
      ...(isReceived ? [{ status: '包裹已签收，感谢使用', time: end }] : []),
      ...steps.reverse(),
    ]
  }),
]
