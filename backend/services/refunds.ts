import { cancelRefundApply } from '../../src/subjects/orders/api'
import { applyForRefund, refundHistory, refundSummary } from '../../src/subjects/refunds/api'
import { answer } from '../service'
import { orderOf, ordersOf } from '../state/orders'
import { askForRefund, callOff, refundOf } from '../state/refunds'

export default [
  answer(applyForRefund, (form, call) => askForRefund(call.login(), form)),
  answer(cancelRefundApply, ({ orderId }, call) =>
    callOff(orderOf(call.login(), orderId).order, '退款已取消', '您已撤回退款申请'),
  ),
  answer(refundSummary, ({ orderId }, call) => {
    const latest = refundOf(orderOf(call.login(), orderId).order)?.steps[0]
    return latest ? { title: latest.title, refundDelTime: latest.operateTime } : null
  }),
  answer(refundHistory, ({ refundId }, call) => {
    const order = ordersOf(call.login()).find((one) => one.refundApply?.refundId === refundId)
    return (order && refundOf(order)?.steps) ?? null
  }),
]
