/*
 * Answers the order endpoints: placing, paying, following, cancelling, receiving and listing
 * orders, plus the vouchers reached from a text message. Most handlers take the user from
 * call.login(), look the order up among that user's orders, and hand changes over to the state
 * modules. Payment and cancelling act on the purchase, which can hold several orders, while
 * receipt and detail act on a single order.
 */
import {
  cancelOrder,
  confirmReceipt,
  orderDetail,
  orderList,
  orderProgress,
  partnerVoucherBySms,
  payForOrder,
  placeOrder,
  shareReward,
  siblingOrders,
  voucherBySms,
} from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { answer, type Call, paged } from '../service'
import { smsLinks } from '../state/earlierOrders'
import { refuse } from '../state/orderLines'
import {
  allOrders,
  amountOf,
  cancel,
  checkUnpaid,
  complete,
  isUnpaid,
  markPaid,
  orderOf,
  ordersOf,
  type Purchase,
} from '../state/orders'
import { payInstruction } from '../state/payments'
import { place, titleOf } from '../state/placing'
import { productOf } from '../state/products'
import { shownTo } from '../state/waitingOrders'

const paymentOf = (purchase: Purchase, call: Call) => ({
  weChatAdvancedOrderRespVO: payInstruction(
    {
      title: titleOf(purchase),
      amount: amountOf(purchase),
      payMode: purchase.payMode,
      // Both callbacks close over the purchase, so whether payment is still due is worked out when
      // isDue is called, not when the instruction is built.
      isDue: () => isUnpaid(purchase),
      paid: (payNo) => markPaid(purchase, payNo),
    },
    call,
  ),
})

/**
 * Guards a step that fits only one status. Confirming receipt asks for a shipped order, so an
 * order in any other status is refused.
 */
function orderIn(status: number, orderId: string, call: Call) {
  const { order } = orderOf(call.login(), orderId)
  return order.status === status ? order : refuse('订单状态已变更，请刷新')
}

/**
 * Needs no login, because the token alone leads to the product. Of several orders for that product
 * the last in the list wins, and without a match the answer is null.
 */
function voucherOf({ smsQueryToken }: { smsQueryToken: string }) {
  const productId = smsLinks.get(smsQueryToken)
  return allOrders().findLast((order) => order.productId === productId) ?? null
}

export default [
  answer(placeOrder, (form, call) => place(call.login(), form).orders[0].orderId),
  answer(orderProgress, ({ orderId }, call) => {
    const { order, purchase } = orderOf(call.login(), orderId)
    // Cancelled orders are answered first, so they never reach the payment branch below.
    if (order.status === OrderStatus.cancelled) return { flag: -1, message: '订单已取消' }
    return { flag: 1, ...(isUnpaid(purchase) ? paymentOf(purchase, call) : { noPayment: true }) }
  }),
  answer(payForOrder, ({ orderId }, call) => {
    const { purchase } = orderOf(call.login(), orderId)
    // Its result is unused, so it can stop the call only by throwing. It has to run before the
    // payment instruction is built.
    checkUnpaid(purchase)
    return paymentOf(purchase, call)
  }),
  answer(cancelOrder, ({ orderId }, call) => cancel(orderOf(call.login(), orderId).purchase)),
  answer(confirmReceipt, ({ orderId }, call) =>
    complete(orderIn(OrderStatus.shipped, orderId, call), OrderStatus.received),
  ),
  answer(shareReward, ({ id }) => productOf(id).shareAmount ?? 0),
  answer(voucherBySms, voucherOf),
  answer(partnerVoucherBySms, voucherOf),
  answer(siblingOrders, ({ orderId }, call) => orderOf(call.login(), orderId).purchase.orders),
  answer(orderDetail, ({ orderId }, call) => {
    // An id that is not among the user's own orders gives null.
    const order = ordersOf(call.login()).find((one) => one.orderId === orderId)
    return order ? shownTo(call.login(), order) : null
  }),
  answer(orderList, ({ statusArray, orderEvaluationState, ...page }, call) => {
    // A missing or empty statusArray lets every status through, and a missing evaluation state
    // does the same. When both are given, an order must match both.
    const orders = ordersOf(call.login()).filter(
      (order) =>
        (!statusArray?.length || statusArray.includes(order.status)) &&
        (!orderEvaluationState || order.orderEvaluationState === orderEvaluationState),
    )
    const { records, total } = paged(orders, page, 100)
    return { list: records.map((order) => shownTo(call.login(), order)), total }
  }),
]
