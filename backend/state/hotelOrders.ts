/*
 * Runs hotel bookings from the order to the stay, the closing or the refund. place checks the
 * form, takes the rooms and locks a coupon; markPaid sends the booking on to confirmation, and
 * askToCancel puts it under review. Status changes go through setStatus, which also gives back
 * rooms and coupon. Steps that happen later run on timers, and each looks at the current status
 * first, because the booking may have moved on meanwhile.
 */
import {
  evaluation,
  type HotelOrderForm,
  type HotelOrderRecord,
  HotelOrderStatus,
  HotelRefundState,
  orderKind,
  type RefundResult,
  UNCONFIRMED,
} from '../../src/subjects/hotelOrders/api'
import { isCancellable, isToPay } from '../../src/subjects/hotelOrders/states'
import { hotelSource } from '../../src/subjects/hotels/api'
import { payDeadline } from '../../src/subjects/orders/orderState'
import type { PayMode } from '../../src/subjects/payment/api'
import { detailsOf } from '../world/hotelDetails'
import { type RatePlan, ratePlans } from '../world/hotelRooms'
import { planWith, takeRooms, termsOf } from './hotelRooms'
import { refuse } from './orderLines'
import { later, newId, now, OPERATOR_DELAY, onceSeen, review, stamp, state } from './sample'
import { type User, userOf } from './users'
import { chosenCoupon, type HeldCoupon } from './wallet'

const { unpaid, closed, paying, toConfirm, booked, stayed, refundAsked, cancelled, refunded } =
  HotelOrderStatus

const NAMES: Record<number, string> = {
  [unpaid]: '待支付',
  [closed]: '已关闭',
  [paying]: '支付中',
  [toConfirm]: '待确认',
  [booked]: '待入住',
  [stayed]: '已完成',
  [refundAsked]: '退款中',
  [cancelled]: '已取消',
  [refunded]: '已退款',
}

/**
 * These objects are shared by all bookings that point to them, so they must be replaced as a whole
 * and never changed in place.
 */
const IN_REVIEW = { status: HotelRefundState.inReview }
const REFUSED = { status: HotelRefundState.refused, refuseDesc: '酒店已为您保留房间，不同意取消' }
const PAID_BACK = { status: 20 }

/** An order with what only the service knows of it. */
export interface Booking {
  user: User
  plan: RatePlan
  order: HotelOrderRecord
  payMode?: PayMode
  coupon?: HeldCoupon
  refund?: RefundResult
  /**
   * Set by place only. The earlier bookings have taken no rooms, so they have nothing to give
   * back.
   */
  giveRoomsBack?: () => void
}

type Entries = Pick<
  HotelOrderRecord,
  'quantity' | 'useStartTime' | 'useEndTime' | 'contactName' | 'contactPhone' | 'persons'
>

function recordOf(plan: RatePlan, entries: Entries): HotelOrderRecord {
  const { quantity, useStartTime, useEndTime } = entries
  // The prices come from the plan and the dates, not from the guest's form. room.price is
  // multiplied by the number of rooms alone, so 300 for 2 rooms gives 600.
  const room = termsOf(plan, { beginDate: useStartTime, endDate: useEndTime })
  const isOwn = plan.supplier === hotelSource.own
  const mealInfo = plan.breakfastNum ? `${plan.breakfastNum}份早餐` : '无早餐'
  // Free cancellation lasts until the end of the arrival day. Own hotels and suppliers carry this
  // moment under different names in the attributes.
  const lastMoment = plan.canCancel ? `${useStartTime} 23:59:00` : undefined
  return {
    ...entries,
    orderId: `H${newId()}`,
    orderType: isOwn ? orderKind.own : orderKind.supplier,
    orderStatus: unpaid,
    orderStatusName: NAMES[unpaid],
    orderTime: stamp(),
    refundable: plan.canCancel,
    hotelId: room.hotelId,
    hotelName: room.hotelName,
    address: plan.hotel.address,
    hotelTelephone: detailsOf(plan.hotel).telephone.split(';')[0],
    roomName: room.name,
    useNight: room.priceDetailList.length,
    totalAmount: room.price * quantity,
    currentPrice: room.price * quantity,
    discountPrice: 0,
    productSource: plan.supplier,
    dataSource: plan.supplier,
    attribute: {
      mealInfo,
      roomBedName: room.bedTypeName,
      maxGuest: room.capacity,
      useableArea: room.areaRange?.replace('㎡', ''),
      window: room.windowStatus,
      internetWay: room.internetWayName,
      confirmType: room.confirmType,
      [isOwn ? 'latestFreeRefundTime' : 'refundTime']: lastMoment,
      inOutTimeText: room.inOutTimeText,
      childCapacity: room.childCapacity,
      extraBed: room.extraBed,
      giftInfo: room.gifs.map(({ title, remark }) => ({
        availableDateType: 2,
        giveType: 4,
        giftPrice: 12_800,
        giftName: title,
        giftContent: remark,
      })),
    },
    nightInfos: room.priceDetailList.map(({ date, price }) => ({
      nightDate: date,
      mealInfo,
      quantity,
      sellPrice: price,
    })),
  }
}

/**
 * Leaving out the refund keeps the one that the booking has, so a refused cancellation stays
 * visible through later steps. Passing undefined does the same and cannot clear it.
 */
function setStatus(booking: Booking, orderStatus: number, refund = booking.refund) {
  const { order } = Object.assign(booking, { refund })
  const orderStatusName = NAMES[orderStatus]
  Object.assign(order, { orderStatus, orderStatusName, refundStatus: refund?.status })
  if (orderStatus === stayed) order.evaluationState = evaluation.open
  // Only closed and refunded release anything. While a cancellation is under review, rooms and
  // coupon stay taken.
  if (orderStatus !== closed && orderStatus !== refunded) return
  booking.giveRoomsBack?.()
  if (booking.coupon) booking.coupon.use = 'free'
}

export function checkUnpaid({ order }: Booking) {
  if (!isToPay(order)) refuse('订单已支付或已关闭')
}

export function close(booking: Booking) {
  checkUnpaid(booking)
  setStatus(booking, closed)
}

function expiring(booking: Booking) {
  // Milliseconds left to pay. The timer is not stopped by a payment, so it tests the status again
  // before it closes the order. The booking is returned so that the call can wrap it on its way
  // into the book.
  const { orderTime } = booking.order
  const left = payDeadline({ orderTime }) - now().valueOf()
  later(left, () => isToPay(booking.order) && close(booking))
  return booking
}

/** The gold member's: hotel, state, days from today to the arrival, nights, and a refund. */
const EARLIER: [string, number, number, number, RefundResult?][] = [
  ['观澜花园酒店', unpaid, 6, 1],
  ['观澜客舍', toConfirm, 12, 2],
  ['观澜大酒店', booked, 3, 2],
  ['听涛客舍', paying, 9, 1],
  ['望海大酒店', refundAsked, 15, 1, IN_REVIEW],
  ['松风山舍', booked, 20, 3, REFUSED],
  ['观澜驿栈', closed, -2, 1],
  ['鲸歌崖海景酒店', stayed, -9, 2],
  ['望海客舍', cancelled, -16, 1, PAID_BACK],
  ['临溪小筑', refunded, -24, 2, PAID_BACK],
  ['暖泉谷温泉酒店', stayed, -40, 1],
]

const inDays = (days: number) => now().add(days, 'day').format('YYYY-MM-DD')

/** The orders of all users and of both kinds, the newest first. */
const book = state(() =>
  EARLIER.map(([name, status, arrival, nights, refund], index) => {
    const plans = ratePlans.filter(({ hotel, canCancel }) => hotel.name === name && canCancel)
    // Booked orders take the fifth cancellable plan, the others one of the first four: index 6
    // takes the third. A hotel in the table must have that many.
    const plan = plans[status === booked ? 4 : index % 4]
    const order = recordOf(plan, {
      quantity: 1,
      useStartTime: inDays(arrival),
      useEndTime: inDays(arrival + nights),
      contactName: '沈知行',
      contactPhone: '13800000002',
      persons: [{ name: '沈知行' }],
    })
    // Arrivals three or more days ahead were ordered minutes ago; nearer and past ones were
    // ordered three days before arrival. Each row lies 3 minutes further back: arrival -2 at index
    // 6 gives 7218 minutes, which is 5 days and 18 minutes ago.
    order.orderTime = stamp(now().add(Math.min(arrival - 3, 0) * 24 * 60 - index * 3, 'minute'))
    if (status === cancelled) order.thirdStatus = UNCONFIRMED
    const booking: Booking = { user: userOf('13800000002'), plan, order }
    setStatus(booking, status, refund)
    return expiring(booking)
  }),
)

/**
 * Compares user objects, not ids, so a copy of a user finds nothing.
 */
export const bookingsOf = (user: User) => book().filter((booking) => booking.user === user)

/** An order of a user, and of a kind where one is named; refuses any other. */
export const findBooking = (user: User, orderId: string, orderType?: number) =>
  bookingsOf(user).find(
    ({ order }) => order.orderId === orderId && order.orderType === (orderType ?? order.orderType),
  )
/**
 * Takes the same arguments as findBooking, so the kind can be left out and then either matches.
 */
export const bookingOf = (...wanted: Parameters<typeof findBooking>) =>
  findBooking(...wanted) ?? refuse('订单不存在')

export function place(user: User, form: HotelOrderForm, orderType: number) {
  const { quantity, useStartTime, useEndTime, contactName, contactPhone, persons } = form
  const plan = planWith(form.goodsId) ?? refuse('该房型已不可预订')
  if (!Number.isInteger(quantity) || quantity < 1) refuse('房间数量有误')
  if (!contactName || !persons?.length) refuse('请填写预订人和入住人')
  const entries = { quantity, useStartTime, useEndTime, contactName, contactPhone, persons }
  const order = recordOf(plan, entries)
  // An order placed as the other kind is refused here, before any room or coupon is touched.
  if (order.orderType !== orderType) refuse('该房型已不可预订')

  const amount = order.totalAmount
  const line = { subMchId: plan.hotel.id, productId: order.hotelId, unitPrice: amount / quantity }
  // Only the first chosen coupon counts.
  const [couponId] = form.receiveIdList ?? []
  const chosen = couponId ? chosenCoupon(user, couponId, [{ ...line, amount }]) : undefined
  // Taken after the checks of the form and the coupon, because a refusal there would leave the
  // rooms taken with no booking to return them.
  const giveRoomsBack = takeRooms(plan, { beginDate: useStartTime, endDate: useEndTime }, quantity)
  if (chosen) {
    // Locked until markPaid spends it or setStatus frees it.
    chosen.coupon.use = 'locked'
    // The discount stops at the price: a coupon worth 500 on an amount of 300 takes off 300 and
    // leaves 0 to pay.
    order.discountPrice = Math.min(chosen.worth, amount)
    order.totalAmount = order.currentPrice = amount - order.discountPrice
  }
  order.subAppId = form.subAppId

  const booking = {
    user,
    plan,
    order,
    payMode: form.payMode,
    coupon: chosen?.coupon,
    giveRoomsBack,
  }
  book().unshift(expiring(booking))
  return booking
}

/** Half a minute later the hotel has confirmed; at noon of the last day the guests have left. */
function goAhead(booking: Booking, status: number, refund?: RefundResult) {
  // Moves on only from the expected status, so a timer set before a cancellation does nothing
  // while that is under review.
  const step = (wait: number, from: number, to: number) =>
    later(wait, () => booking.order.orderStatus === from && setStatus(booking, to))
  setStatus(booking, status, refund)
  step(OPERATOR_DELAY, toConfirm, booked)
  // The difference is negative before that noon, hence the sign: at 10:00 on the last day it is
  // -7200000, and the wait is two hours in milliseconds.
  step(-now().diff(`${booking.order.useEndTime} 12:00:00`), booked, stayed)
}

export function markPaid(booking: Booking) {
  // Not final: a refund sets the coupon free again in setStatus.
  if (booking.coupon) booking.coupon.use = 'spent'
  goAhead(booking, toConfirm)
}

/** Shows an order to its guest. An earlier one, which the hotel has left lying, is taken up by that. */
export function shown(booking: Booking) {
  const { order } = booking
  const status = order.orderStatus
  if (status === toConfirm || status === refundAsked)
    onceSeen(booking, () => {
      // The status may have changed between the showing and this step, and the later state wins.
      if (order.orderStatus !== status) return
      if (status === toConfirm) goAhead(booking, booked)
      else setStatus(booking, refunded, PAID_BACK)
    })
  return order
}

export function askToCancel(booking: Booking, reason: string) {
  if (!reason) refuse('请选择取消原因')
  if (!isCancellable(booking.order)) refuse('该订单当前不可取消')
  // Kept because a refusal returns the booking to it. goAhead then sets the timers anew, as an
  // earlier one may have run out without effect during the review.
  const before = booking.order.orderStatus
  setStatus(booking, refundAsked, IN_REVIEW)
  review(reason, (isApproved) =>
    isApproved ? setStatus(booking, refunded, PAID_BACK) : goAhead(booking, before, REFUSED),
  )
}
