import {
  type AppointRecord,
  appoint,
  appointDetail,
  appointList,
  cancleAppoint,
  heldSessions,
  homeNotice,
  planDetail,
  planList,
  planOfSpot,
  reservationTip,
  type ScenicReservationRecord,
  sessionList,
  ticketNotice,
} from '../../src/subjects/reservations/api'
import { answer, paged, Refusal } from '../service'
import { productOf } from '../state/products'
import {
  book,
  isHeld,
  openDates,
  planWith,
  type Reservation,
  recordStatus,
  reservationsOf,
  sessionsOf,
  statusOf,
} from '../state/reservations'
import type { User } from '../state/users'
import { notice, type Plan, plans, rules, ticketRules } from '../world/reservationPlans'
import { select } from './lists'

const planRecord = (plan: Plan): ScenicReservationRecord => ({
  ...plan,
  telephone: plan.phone,
  address: plan.areaName + plan.address,
  subMerchantId: plan.subMchId,
  dateVoList: openDates(),
})

function appointRecord(reservation: Reservation): AppointRecord {
  const { plan, exchangeCode, ticket, ...own } = reservation
  const status = statusOf(reservation)
  return {
    ...planRecord(plan),
    ...own,
    recordStatus: status,
    exchangeCode: status < recordStatus.entered ? exchangeCode : undefined,
  }
}

const owned = (user: User, id?: string) => reservationsOf(user).find((one) => one.id === id)

/** The spots that take bookings come before those that only sell tickets. */
const byType = (a: Plan, b: Plan) => Number(a.reservationType) - Number(b.reservationType)

export default [
  answer(planList, (query) =>
    paged(select(plans, query).sort(byType), query).records.map(planRecord),
  ),
  answer(planDetail, ({ id }) => {
    const plan = planWith(id)
    return plan && planRecord(plan)
  }),
  answer(planOfSpot, ({ id }) => {
    const plan = plans.find(({ scenicId }) => scenicId === id)
    return plan && planRecord(plan)
  }),
  answer(sessionList, ({ reservationId, reservationDate }, { user }) => {
    const plan = planWith(reservationId)
    return plan && sessionsOf(plan, reservationDate, user)
  }),
  answer(heldSessions, ({ scenicId }, call) =>
    reservationsOf(call.login())
      .filter((one) => one.plan.scenicId === scenicId && isHeld(one))
      .map(({ reservationSessionId }) => ({ reservationSessionId })),
  ),

  answer(appoint, (form, call) => appointRecord(book(call.login(), form))),
  answer(appointList, (query, call) =>
    paged(reservationsOf(call.login()), query).records.map(appointRecord),
  ),
  answer(appointDetail, ({ id }, call) => {
    const reservation = owned(call.login(), id)
    return reservation && appointRecord(reservation)
  }),
  answer(cancleAppoint, ({ id }, call) => {
    const reservation = owned(call.login(), id)
    if (!reservation || statusOf(reservation) >= recordStatus.entered)
      throw new Refusal('30401', '该预约不能取消')
    reservation.isCancelled = true
  }),

  answer(reservationTip, (spot) =>
    [1, 3].includes(Number(spot.reservationType)) ? rules : ticketRules,
  ),
  answer(homeNotice, () => notice),
  answer(ticketNotice, ({ id }) => {
    const product = productOf(id)
    return { ...product, purchaseQuantityAtLeast: product.purchaseQuantiyAtLeast }
  }),
]
