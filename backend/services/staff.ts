/*
 * Answers the staff side of the app: login, rights, writing off orders and admitting reservations,
 * and the records of both. A login issues a token of the kind 'check', and the other services turn
 * the phone in that token back into a staff member before they do anything else. The rules on who
 * may check what, and the changes to orders and reservations, come from the checks state; here the
 * verdicts are only shaped into replies. Both record lists share one routine for filtering,
 * sorting and paging.
 */
import type { OrderRecord } from '../../src/subjects/orders/api'
import {
  accountLogin,
  type CheckRecordDetail,
  type ConsumedReservation,
  consumedReservation,
  consumedReservations,
  consumeReservation,
  type OrderVerdict,
  orderCheckDetail,
  orderChecks,
  orderOfCode,
  phoneLogin,
  type RecordsQuery,
  sendStaffCode,
  staffRights,
  writeOffOrder,
  writeOffStatus,
} from '../../src/subjects/staff/api'
import { answer, type Call, issueToken, paged, Refusal } from '../service'
import {
  admit,
  checkOf,
  checkOrder,
  checks,
  judgeOrder,
  mayAdmit,
  mayCheck,
  periodOf,
} from '../state/checks'
import { allOrders, orderWithCode } from '../state/orders'
import { type Reservation, reservations } from '../state/reservations'
import { STAFF_PASSWORD, type Staff, staff } from '../world/staff'
import { checkCode } from './auth'

/**
 * Finds the member behind the call's token. An absent or unknown phone is refused as an expired
 * login, so callers can rely on getting a member.
 */
function memberOf({ staffPhone }: Call) {
  const member = staff.find(({ userInfo }) => userInfo.phone === staffPhone)
  if (!member) throw new Refusal('00002', '登录已失效，请重新登录')
  return member
}

function memberWith(phone: string) {
  const member = staff.find(({ userInfo }) => userInfo.phone === phone)
  if (!member) throw new Refusal('40001', '该手机号未开通核销账号')
  return member
}

const loginOf = ({ userInfo }: Staff) => ({ token: issueToken(userInfo.phone, 'check'), userInfo })

const namesOf = (places: { name: string }[]) => places.map(({ name }) => ({ name }))

function orderRecord(order: OrderRecord): CheckRecordDetail {
  // The ticket code and the trip list are taken out here so that the spread below does not send
  // them.
  const { ticketCode, orderTripList, ...shown } = order
  // Undefined until the order is written off; the checker's name and the check record then stay
  // undefined too.
  const check = checkOf(order.orderId)
  return {
    ...shown,
    businessTypeId: String(order.businessTypeId),
    productCode: order.productId,
    saleUnitPrice: Math.round(order.currentPrice / order.quantity),
    saleMerchantName: order.saleSubMerchantName,
    purchaserRealName: order.realName,
    purchaserCardNo: order.orderPersonList?.[0]?.cardNo,
    writeOffUserName: check?.by,
    orderCheckRecord: check && {
      belongSubMerchantName: order.belongSubMerchantName,
      checkTime: check.time,
      checkNum: order.quantity,
      checkUserName: check.by,
    },
  }
}

/**
 * Gives a verdict on an order and as much of the order as the member may see. The judge decides
 * the effect: judgeOrder for a look at a code, checkOrder for the write-off itself.
 */
function verdictOn(order: OrderRecord | undefined, call: Call, judge: typeof judgeOrder) {
  // The member comes first, so an expired login is refused even when the order does not exist.
  const member = memberOf(call)
  if (!order) return { status: writeOffStatus.invalid }
  const verdict: OrderVerdict = { status: judge(member, order), productName: order.productName }
  // Without the right to check it, the member learns the product name but neither the period nor
  // the details.
  if (verdict.status === writeOffStatus.noRight) return verdict
  // The record is built after the judge has run, so it reflects a write-off made just now.
  return { ...verdict, ...periodOf(order), orderDetailVO: orderRecord(order) }
}

/**
 * Drops the plan and the exchange code, and counts the companions without the person who booked: a
 * reservation for 3 has a carryNum of 2.
 */
const reservationRecord = ({ plan, exchangeCode, ...shown }: Reservation): ConsumedReservation => ({
  ...shown,
  scenicName: plan.scenicName,
  carryNum: shown.reservationNum - 1,
})

const admittedBefore = (member: Staff) =>
  reservations().filter((one) => one.consumerDateTime && mayAdmit(member, one))

/** One page of the write-offs that a query asks for, the newest first. */
function recordsPage<Row>(
  entries: { row: Row; time?: string; by?: string; words: (string | undefined)[] }[],
  { pageNo, checkUserId, month = '', startTime = '', endTime = '9999' }: RecordsQuery,
  word = '',
) {
  // Entries carry the checker's name, not the id, so the id is turned into a name before
  // filtering.
  const checker = staff.find(({ userInfo }) => userInfo.userId === checkUserId)
  // Days compare as YYYY-MM-DD text. A month such as 2025-03 works as a prefix, both ends of the
  // span are included, and the defaults '' and '9999' let every day through.
  const isInSpan = (day: string) => day.startsWith(month) && startTime <= day && day <= endTime
  const found = entries
    .filter(({ by }) => !checkUserId || by === checker?.userInfo.name)
    .filter(({ time = '', words }) => isInSpan(time.slice(0, 10)) && words.join().includes(word))
    .sort(({ time: one = '' }, { time: other = '' }) => other.localeCompare(one))
  return paged(
    found.map(({ row }) => row),
    { pageNo },
  )
}

/**
 * Only the three login services work without a staff token.
 */
export default [
  answer(sendStaffCode, ({ phone }) => void memberWith(phone)),
  answer(phoneLogin, ({ phone, smsCode }) => {
    // An unknown phone is refused before the SMS code is looked at.
    const member = memberWith(phone)
    checkCode(smsCode)
    return loginOf(member)
  }),
  answer(accountLogin, ({ account, password }) => {
    const member = staff.find((one) => one.account === account)
    // An unknown account and a wrong password get the same refusal; all members share one
    // password.
    if (!member || password !== STAFF_PASSWORD) throw new Refusal('40002', '账号或密码错误')
    return loginOf(member)
  }),
  answer(staffRights, (_, call) => {
    const { ticketShops, voucherShops, spots } = memberOf(call)
    return {
      verifyTicketSubMchNameList: namesOf(ticketShops),
      verifyCouponSubMchNameList: namesOf(voucherShops),
      verifyReservationScenicNameList: spots.map(({ scenicName }) => ({ scenicName })),
    }
  }),

  answer(orderOfCode, ({ exchangeCode }, call) =>
    verdictOn(orderWithCode(exchangeCode), call, judgeOrder),
  ),
  answer(writeOffOrder, ({ orderId }, call) => {
    // Searched among everybody's orders, because the order belongs to a visitor and not to the
    // member.
    const order = allOrders().find((one) => one.orderId === orderId)
    return verdictOn(order, call, checkOrder)
  }),
  answer(orderCheckDetail, ({ checkId }, call) => {
    const member = memberOf(call)
    // A checkId is the id of the order, as set in the rows of orderChecks.
    const order = checkOf(checkId)?.order
    // An unknown check and one outside the member's rights both answer null.
    return order && mayCheck(member, order) ? orderRecord(order) : null
  }),
  answer(orderChecks, (query, call) => {
    const member = memberOf(call)
    const entries = checks()
      .filter(({ order }) => String(order.businessTypeId) === query.businessTypeId)
      .filter(({ order }) => mayCheck(member, order))
      .map(({ order, time, by }) => ({
        row: { ...orderRecord(order), checkId: order.orderId, checkTime: time },
        time,
        by,
        words: [order.productName, order.purchaserName, order.purchaserPhone],
      }))
    return recordsPage(entries, query, query.searchKey)
  }),

  answer(consumeReservation, ({ exchangeCode }, call) => {
    const member = memberOf(call)
    const reservation = reservations().find((one) => one.exchangeCode === exchangeCode)
    if (!reservation) return { status: writeOffStatus.invalid }
    // Must run before the fields are read below, so that the reply shows the time and the name of
    // an admission made by this very call.
    const status = admit(member, reservation)
    const { id, plan, reservationDate: day, consumerDateTime, consumerUserName } = reservation
    return {
      status,
      recordId: id,
      scenicName: plan.scenicName,
      consumerDateTime,
      consumerUserName,
      beginTime: `${day} ${reservation.beginTime}:00`,
      endTime: `${day} ${reservation.endTime}:00`,
    }
  }),
  answer(consumedReservation, ({ id }, call) => {
    // Looked up among the admissions that the member's rights cover, so the id of another place's
    // reservation finds nothing.
    const reservation = admittedBefore(memberOf(call)).find((one) => one.id === id)
    return reservation && reservationRecord(reservation)
  }),
  answer(consumedReservations, (query, call) => {
    const entries = admittedBefore(memberOf(call)).map((one) => ({
      row: reservationRecord(one),
      time: one.consumerDateTime,
      by: one.consumerUserName,
      words: [one.plan.scenicName, one.name, one.phone],
    }))
    return recordsPage(entries, query, query.name)
  }),
]
