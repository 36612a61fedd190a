/*
 * Keeps the write-offs of orders and decides which staff member may make one. The list starts with
 * orders that are already used and with guests of earlier days. An order goes through judgeOrder
 * and a reservation through the tests in admit; where these accept, both end in letIn, which
 * records the write-off and marks order and reservation together. The answers are codes of
 * writeOffStatus, not exceptions.
 */
import type { OrderForm, OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { writeOffStatus } from '../../src/subjects/staff/api'
import { dayOf } from '../../src/utils/time'
import { products } from '../world/products'
import { earlierGuests, type Staff, staff } from '../world/staff'
import { recordOf } from './orderLines'
import { allOrders, writeOff } from './orders'
import { productOf } from './products'
import { type Reservation, recordStatus, reservations, statusOf } from './reservations'
import { now, stamp, state } from './sample'

/** The write-off of an order. */
export interface Check {
  order: OrderRecord
  time: string
  by: string
}

const USED: number[] = [OrderStatus.checked, OrderStatus.used]
const UNUSED: number[] = [OrderStatus.toCheck, OrderStatus.toUse]

function earlierChecks(): Check[] {
  const ofMembers = allOrders()
    .filter(({ status }) => USED.includes(status))
    .map((order) => ({ order, time: order.completeTime ?? stamp(), by: staff[0].userInfo.name }))

  const ofGuests = earlierGuests.map(({ name, phone, daysAgo, admittedBy }, index) => {
    const offered = products.filter((one) => one.businessTypeId === (index % 3 === 2 ? 3 : 1))
    const product = productOf(offered[(index * 5) % offered.length].id)
    // The minutes run past the hour and carry over: index 2 gives 274, which is 13:34. The
    // remainder keeps all times between 9:00 and 16:59.
    const time = stamp(
      now()
        .subtract(daysAgo, 'day')
        .hour(9)
        .minute((index * 137) % 480),
    )
    const { id: productId, currentPrice: unitPrice } = product
    const quantity = 1 + (index % 2)
    const line = { product, productId, quantity, unitPrice, amount: unitPrice * quantity }
    const form = { purchaserName: name, purchaserPhone: phone } as OrderForm
    return { order: recordOf({ ...line, day: dayOf(time) }, form, time), time, by: admittedBy }
  })
  return [...ofMembers, ...ofGuests]
}

export const checks = state(earlierChecks)

export const checkOf = (orderId: string) => checks().find(({ order }) => order.orderId === orderId)

export const mayCheck = (member: Staff, { businessTypeId, belongSubMerchantId }: OrderRecord) =>
  member[businessTypeId === 1 ? 'ticketShops' : 'voucherShops'].some(
    ({ id }) => id === belongSubMerchantId,
  )

export const mayAdmit = ({ spots }: Staff, { plan }: Reservation) =>
  spots.some(({ id }) => id === plan.id)

/** From the first moment of its first day to the last of its last. */
export function periodOf({ orderProductAttribute }: OrderRecord) {
  // A bound that is undefined stays so, which lets judgeOrder treat that side as open.
  const { validityStartTime: first, validityEndTime: last } = orderProductAttribute
  return {
    useStartTime: first && `${dayOf(first)} 00:00:00`,
    useEndTime: last && `${dayOf(last)} 23:59:59`,
  }
}

/**
 * Changes nothing, so it can be asked before the write-off. The right to check comes first: a
 * member of another shop gets noRight whatever the state of the order. Any status that is neither
 * used, expired nor unused ends as invalid.
 */
export function judgeOrder(member: Staff, order: OrderRecord) {
  if (!mayCheck(member, order)) return writeOffStatus.noRight
  if (USED.includes(order.status)) return writeOffStatus.used
  if (order.status === OrderStatus.expired) return writeOffStatus.wrongTime
  if (!UNUSED.includes(order.status)) return writeOffStatus.invalid
  const present = stamp()
  // A missing bound becomes the present moment and so always holds; both ends are inclusive. Times
  // are compared as text, which needs the same year-first, zero-padded form on both sides.
  const { useStartTime = present, useEndTime = present } = periodOf(order)
  const isValid = useStartTime <= present && present <= useEndTime
  return isValid ? writeOffStatus.accepted : writeOffStatus.wrongTime
}

/** A ticket and the reservation that it has made are used up together, by the code of either. */
function letIn({ userInfo: { name: by } }: Staff, order?: OrderRecord, reservation?: Reservation) {
  // Tests nothing itself, so callers must have judged before. One time serves both records.
  const time = stamp()
  if (order) {
    checks().unshift({ order, time, by })
    writeOff(order)
  }
  if (reservation) Object.assign(reservation, { consumerDateTime: time, consumerUserName: by })
  return writeOffStatus.accepted
}

/** Judges and writes off in one step. */
export function checkOrder(member: Staff, order: OrderRecord) {
  const status = judgeOrder(member, order)
  if (status !== writeOffStatus.accepted) return status
  // Found by object identity, so a reservation must hold the order record itself, not a copy.
  const made = reservations().find(({ ticket }) => ticket === order)
  return letIn(member, order, made)
}

/** The same for a reservation. */
export function admit(member: Staff, reservation: Reservation) {
  const { ticket, isCancelled, consumerDateTime } = reservation
  if (!mayAdmit(member, reservation)) return writeOffStatus.noRight
  // Comes before the test of the ticket, because letIn has used up that ticket too and the answer
  // would otherwise be invalid.
  if (consumerDateTime) return writeOffStatus.used
  if (isCancelled || (ticket && !UNUSED.includes(ticket.status))) return writeOffStatus.invalid
  if (statusOf(reservation) !== recordStatus.due) return writeOffStatus.wrongTime
  return letIn(member, ticket, reservation)
}
