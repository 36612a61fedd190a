/*
 * Keeps one book of visits for all spots and derives the rest from it: a reservation's status, the
 * places left in a session and whether a visitor already has one. `book` adds an entry after
 * checking the session as it stands now, while `bookWithTicket` adds one for a paid ticket at
 * spots that work without sessions. Nothing is written back as time passes, since statuses are
 * worked out from the sample's clock at each call.
 */
import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import type { OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import type { AppointForm, Party, SessionRecord } from '../../src/subjects/reservations/api'
import { Refusal } from '../service'
import { catalogue } from '../world/catalogue'
import {
  MOST_COMPANIONS,
  OPEN_DAYS,
  PLACES,
  type Plan,
  planIdOf,
  plans,
  sessions,
} from '../world/reservationPlans'
import { earlierGuests } from '../world/staff'
import { newId, now, stamp, state } from './sample'
import { type User, userOf } from './users'

export interface Reservation extends Party {
  id: string
  userId: string
  plan: Plan
  reservationSessionId: string
  reservationDate: string
  /** "HH:mm". */
  beginTime: string
  endTime: string
  /** The booker and the companions. */
  reservationNum: number
  createTime: string
  exchangeCode: string
  isCancelled?: boolean
  /** The ticket whose purchase made it, and with which it is used or given back. */
  ticket?: OrderRecord
  /** Set by the write-off. */
  consumerDateTime?: string
  consumerUserName?: string
}

/**
 * The order of the numbers matters: `isHeld` takes everything up to `entered` as holding its
 * places.
 */
export const recordStatus = {
  early: -1,
  due: 0,
  entered: 1,
  cancelled: 2,
  expired: 3,
  over: 4,
} as const

const dayAhead = (days: number) => now().add(days, 'day').format('YYYY-MM-DD')
/**
 * The moment itself counts as come, so a session that ends at 11:00 is over at 11:00 sharp.
 */
const hasCome = (day: string, time: string) => !now().isBefore(`${day} ${time}`)

export const planWith = (id: unknown) => plans.find(({ reservationId }) => reservationId === id)

export const openDates = () =>
  Array.from({ length: OPEN_DAYS }, (_, ahead) => ({
    reservationDate: dayAhead(ahead),
    week: ['今天', '明天'][ahead] ?? `周${'日一二三四五六'[now().add(ahead, 'day').day()]}`,
  }))

/**
 * `sessionsOf` finds bookings by comparing this id, so both sides must build it here. Plan 7 on
 * 2030-05-01 at index 2 gives 7203005012.
 */
const sessionId = (plan: Plan, day: string, index: number) =>
  `${plan.reservationId}${day.replaceAll('-', '')}${index}`

function reservationOf(user: User, plan: Plan, day: string, index: number, party: Party) {
  const { name, certificateType, certificateCode, carryLst = [] } = party
  const { beginTime, endTime } = sessions[index]
  return {
    id: newId(),
    userId: user.id,
    plan,
    reservationSessionId: sessionId(plan, day, index),
    reservationDate: day,
    beginTime,
    endTime,
    name,
    phone: user.phone,
    certificateType,
    certificateCode,
    carryFlag: Number(carryLst.length > 0),
    carryLst,
    reservationNum: 1 + carryLst.length,
    createTime: stamp(),
    exchangeCode: `ostrel-r${randomBytes(8).toString('hex')}`,
  }
}

/** The gold member has one ahead, one that was called off and one that was used; others came too. */
function earlierReservations(): Reservation[] {
  const booker = {
    name: '沈知行',
    certificateType: '身份证',
    certificateCode: '990101199003070017',
    carryFlag: 0,
  }
  // The booking was made four days before the visit: a visit 3 days ahead was booked yesterday.
  const earlier = (spot: string, ahead: number) => ({
    ...reservationOf(
      userOf('13800000002'),
      planWith(planIdOf(spot)) as Plan,
      dayAhead(ahead),
      0,
      booker,
    ),
    createTime: `${dayAhead(ahead - 4)} 20:16:08`,
  })
  // The other guests have their phone number as `userId`. With six of them, the minutes of entry
  // run from 14 to 49; an eighth would pass 59.
  return [
    earlier('候鸟博物馆', 3),
    { ...earlier('云上书屋', -2), isCancelled: true },
    {
      ...earlier('帆影渔村', -9),
      consumerDateTime: `${dayAhead(-9)} 09:12:40`,
      consumerUserName: '东门检票员',
    },
    ...earlierGuests.slice(0, 6).map(({ name, phone, admittedBy }, index) => ({
      ...earlier(index % 2 ? '墨溪古镇' : '鲸歌崖', -1 - index),
      userId: phone,
      name,
      phone,
      certificateCode: `99010119880${index + 1}120033`,
      consumerDateTime: `${dayAhead(-1 - index)} 09:${14 + 7 * index}:05`,
      consumerUserName: admittedBy,
    })),
  ]
}

/** The book of all spots, the newest first. */
export const reservations = state(earlierReservations)

export const reservationsOf = (user?: User) =>
  reservations().filter(({ userId }) => userId === user?.id)

export function statusOf(reservation: Reservation) {
  const {
    reservationDate: day,
    beginTime,
    endTime,
    isCancelled,
    consumerDateTime,
    ticket,
  } = reservation
  // Checked first, so a refunded ticket cancels its reservation without anyone touching the book,
  // even after a write-off.
  if (isCancelled || ticket?.status === OrderStatus.refunded) return recordStatus.cancelled
  // A visit counts as inside until its day ends. Days are written year first, so comparing them as
  // text follows the calendar.
  if (consumerDateTime) return day < dayAhead(0) ? recordStatus.over : recordStatus.entered
  if (hasCome(day, endTime)) return recordStatus.expired
  return hasCome(day, beginTime) ? recordStatus.due : recordStatus.early
}

/** It is still to be used, or its visitors are inside. */
export const isHeld = (reservation: Reservation) => statusOf(reservation) <= recordStatus.entered

/** The sessions of a day, as they stand for one visitor. */
export function sessionsOf(plan: Plan, day: string, user?: User): SessionRecord[] {
  const takesBookings = plan.reservationType === 1 || plan.reservationType === 3
  // A day outside the open dates has no sessions, which is also how `book` comes to refuse it.
  if (!takesBookings || !openDates().some((open) => open.reservationDate === day)) return []
  // The further off a day is, the fewer have booked it.
  const share = 1 / Math.max(1, dayjs(day).diff(dayAhead(0), 'day'))

  return sessions.map(({ beginTime, endTime, taken }, index) => {
    const id = sessionId(plan, day, index)
    // Cancelled and expired entries drop out here, which frees their places and lets the same
    // visitor book again.
    const booked = reservations().filter((one) => one.reservationSessionId === id && isHeld(one))
    const own = booked.find(({ userId }) => userId === user?.id)
    // Starts from the session's preset visitors: with 90 taken and a day 3 days off, that is 30,
    // and a booking for 4 makes 34. Today and tomorrow both count in full.
    const useNum = booked.reduce((sum, one) => sum + one.reservationNum, Math.floor(taken * share))
    // An ended session stays ended even when full; the visitor's own booking overrides either
    // below.
    const status = hasCome(day, endTime) ? '2' : useNum >= PLACES ? '3' : '1'
    return {
      reservationId: plan.reservationId,
      reservationSessionId: id,
      beginTime,
      endTime,
      maxPersonNum: MOST_COMPANIONS,
      sessionStatus: own ? '4' : status,
      useNum,
      limitNum: PLACES,
      reservationRecordId: own?.id,
    }
  })
}

/** Checks and books in one step. */
export function book(user: User, form: AppointForm): Reservation {
  const { reservationDate: day = '', carryLst = [] } = form
  const plan = planWith(form.reservationId)
  const offered = plan ? sessionsOf(plan, day, user) : []
  // An unknown session gives -1, so `session` is undefined and the next check refuses it.
  const index = offered.findIndex((one) => one.reservationSessionId === form.reservationSessionId)
  const session = offered[index]
  if (!plan || !session || session.sessionStatus === '2')
    throw new Refusal('red', '该场次已结束，请选择其他场次')
  if (session.sessionStatus === '4') throw new Refusal('green', '您已预约过该场次，无需重复预约')

  // One card for each visitor, the booker first. The list must have no gaps or repeats, and its
  // length is the number of places needed.
  const cards = [form.certificateCode, ...carryLst.map((one) => one.carryCertificateCode)]
  if (!form.name || !cards.every(Boolean) || new Set(cards).size < cards.length)
    throw new Refusal('orange', '请为每位入园人填写各自的证件')
  if (carryLst.length > MOST_COMPANIONS)
    throw new Refusal('orange', `每单最多添加${MOST_COMPANIONS}位同行人`)

  const left = session.limitNum - session.useNum
  if (left <= 0) throw new Refusal('red', '该场次已约满，请选择其他场次')
  // With 2 places left, a booker with two companions needs 3 and is refused as a whole.
  if (left < cards.length) throw new Refusal('orange', `该场次只剩${left}个名额`)

  const reservation = reservationOf(user, plan, day, index, form)
  reservations().unshift(reservation)
  return reservation
}

/** At a spot without sessions, a paid ticket reserves its day, or its time slot. */
export function bookWithTicket(user: User, ticket: OrderRecord) {
  const spotId = ticket.businessTypeId === 1 && catalogue.get(ticket.productId)?.scenicId
  const plan = plans.find((one) => one.scenicId === spotId && one.reservationType === 4)
  // Leaves quietly, since a ticket without a matching plan or a day needs no reservation.
  if (!plan || !ticket.useStartTime) return
  const [first, ...others] = ticket.orderPersonList ?? []
  const { periodStartTime = '09:00', periodEndTime = '17:00' } = ticket.orderProductAttribute
  // Session 0 only fills the fields; the ticket's own times replace it, cut to "HH:mm". The head
  // count is the ticket's quantity, even if fewer people are named.
  reservations().unshift({
    ...reservationOf(user, plan, ticket.useStartTime, 0, {
      name: first?.name ?? ticket.purchaserName,
      certificateType: '身份证',
      certificateCode: first?.cardNo ?? '',
      carryFlag: 0,
      carryLst: others.map(({ name, cardNo = '' }) => ({
        carryName: name,
        carryCertificateType: '身份证',
        carryCertificateCode: cardNo,
      })),
    }),
    beginTime: periodStartTime.slice(0, 5),
    endTime: periodEndTime.slice(0, 5),
    reservationNum: ticket.quantity,
    ticket,
  })
}
