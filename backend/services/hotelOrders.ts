/*
 * Answers the calls for hotel orders, which come in two kinds, supplier and own. Both kinds get
 * the same five answers from answersFor, each bound to its kind. Placing an order and paying later
 * both end in paymentOf, which hands out the payment instruction. The list and the counts go over
 * the user's orders of both kinds, while the state module keeps the bookings.
 */
import {
  hotelOfOrder,
  hotelOrderCounts,
  hotelOrderPage,
  orderCalls,
  orderKind,
  refundResult,
} from '../../src/subjects/hotelOrders/api'
import { isToPay, tabList } from '../../src/subjects/hotelOrders/states'
import { answer, type Call, paged } from '../service'
import {
  askToCancel,
  type Booking,
  bookingOf,
  bookingsOf,
  checkUnpaid,
  close,
  findBooking,
  markPaid,
  place,
  shown,
} from '../state/hotelOrders'
import { payInstruction } from '../state/payments'

/**
 * checkUnpaid runs first, so no bill is made for an order that is paid or closed.
 */
function paymentOf(booking: Booking, call: Call) {
  checkUnpaid(booking)
  const { order, payMode } = booking
  const bill = {
    title: order.hotelName,
    amount: order.totalAmount,
    payMode,
    // A function and not a value: the order may expire or be closed after the bill is made, and
    // this reads its state at the moment of asking.
    isDue: () => isToPay(order),
    paid: () => markPaid(booking),
  }
  return { weChatAdvancedOrderRespVO: payInstruction(bill, call) }
}

function answersFor(kind: keyof typeof orderKind) {
  const calls = orderCalls[kind]
  // The kind is part of the search, so an id of the other kind does not lead to a booking here.
  const find = (id: string, call: Call) => bookingOf(call.login(), id, orderKind[kind])
  return [
    answer(calls.place, (form, call) => {
      const booking = place(call.login(), form, orderKind[kind])
      const { orderId, subAppId } = booking.order
      return { orderId, subAppId, ...paymentOf(booking, call) }
    }),
    answer(calls.detail, ({ id }, call) => {
      // A booking that is not found gives an empty answer here, where the calls that act on one go
      // through find.
      const booking = findBooking(call.login(), id, orderKind[kind])
      return booking && shown(booking)
    }),
    answer(calls.pay, ({ id }, call) => paymentOf(find(id, call), call)),
    answer(calls.close, ({ id }, call) => close(find(id, call))),
    answer(calls.refund, ({ orderId, reason }, call) => askToCancel(find(orderId, call), reason)),
  ]
}

/**
 * The filter comes after shown because it compares the status that the user gets to see. An empty
 * list of statuses keeps all orders.
 */
const ordersIn = (call: Call, statuses: number[] = []) =>
  bookingsOf(call.login())
    .map(shown)
    .filter(({ orderStatus }) => !statuses.length || statuses.includes(orderStatus))

export default [
  ...answersFor('supplier'),
  ...answersFor('own'),

  answer(hotelOrderPage, ({ orderStatusList, evaluationState, ...page }, call) =>
    paged(
      ordersIn(call, orderStatusList).filter(
        (order) => !evaluationState || order.evaluationState === evaluationState,
      ),
      page,
    ),
  ),
  answer(hotelOrderCounts, (_, call) =>
    Object.fromEntries(
      tabList.flatMap(({ counted, orderStatusList }) =>
        counted ? [[counted, ordersIn(call, orderStatusList).length]] : [],
      ),
    ),
  ),
  answer(refundResult, ({ id }, call) => bookingOf(call.login(), id).refund),
  answer(hotelOfOrder, ({ id }, call) => {
    // No kind is passed, so orders of both kinds are found.
    const { hotel } = bookingOf(call.login(), id).plan
    return { id: hotel.id, dataSource: hotel.dataSource }
  }),
]
