// The admin service, at which the staff of spots and shops write off tickets, vouchers and reservations.

import { changing, noting, type Paged, reading } from '../../utils/endpoint'
import type { CheckUserInfo } from '../member/api'
import type { OrderPerson } from '../orders/api'

/** Both ways of logging in send all of it. */
export interface StaffLoginForm {
  account: string
  password: string
  phone: string
  smsCode: string
}

export interface StaffLogin {
  token?: string
  userInfo?: CheckUserInfo
}

export const sendStaffCode = noting<{ type: 'sys_phone_login'; phone: string }>(
  'ADMIN_API',
  '/sys/sms/sendPhoneCode',
)
export const accountLogin = noting<StaffLoginForm, StaffLogin>(
  'ADMIN_API',
  '/sys/wechat-auth/accountLogin',
)
export const phoneLogin = noting<StaffLoginForm, StaffLogin>(
  'ADMIN_API',
  '/sys/wechat-auth/phoneLogin',
)

type Scope = { scenicName?: string; name?: string }[] | null

/** The shops and spots for which an account may write off. */
export interface RoleAppPerm {
  verifyTicketSubMchNameList?: Scope
  verifyCouponSubMchNameList?: Scope
  verifyReservationScenicNameList?: Scope
}

export const staffRights = reading<void, RoleAppPerm>('ADMIN_API', '/sys/app-perm/getRoleAppPerm', {
  method: 'GET',
})

export const writeOffStatus = {
  /** It can be written off, or has just been. */
  accepted: 0,
  noRight: 1,
  used: 2,
  wrongTime: 3,
  invalid: 4,
} as const

/** An order as the staff see it; amounts in fen. */
export interface CheckRecordDetail {
  orderId?: string
  businessTypeId?: string
  productName?: string
  productCode?: string
  useStartTime?: string
  quantity?: number
  paidPrice?: number
  saleUnitPrice?: number
  saleMerchantName?: string
  saleSubMerchantName?: string
  belongMerchantName?: string
  belongSubMerchantName?: string
  purchaserName?: string
  purchaserPhone?: string
  /** 1: the buyer has given an identity number. */
  purchaserRealName?: number
  purchaserCardNo?: string
  orderPersonList?: OrderPerson[] | null
  writeOffUserName?: string
  orderCheckRecord?: {
    belongSubMerchantName?: string
    checkTime?: string
    checkNum?: number
    checkUserName?: string
  } | null
}

export interface OrderVerdict {
  /** A `writeOffStatus`. */
  status?: number
  productName?: string
  useStartTime?: string
  useEndTime?: string
  orderDetailVO?: CheckRecordDetail | null
}

export const orderOfCode = reading<{ exchangeCode: string }, OrderVerdict>(
  'ADMIN_API',
  '/order/check/smallProgramQueryOrder',
)
export const writeOffOrder = changing<{ orderId?: string }, OrderVerdict>(
  'ADMIN_API',
  '/order/check/smallProgramWriteOff',
)
export const orderCheckDetail = reading<{ checkId: string }, CheckRecordDetail>(
  'ADMIN_API',
  '/order/check/smallProgramQueryCheckRecord',
)

export interface ReservationVerdict {
  /** A `writeOffStatus`. */
  status?: number
  recordId?: string
  scenicName?: string
  consumerDateTime?: string
  consumerUserName?: string
  /** The window of entry, each end with its day. */
  beginTime?: string
  endTime?: string
}

export interface ReservationConsumerItem {
  id: string
  scenicName?: string
  name?: string
  phone?: string
  reservationNum?: number
  consumerDateTime?: string
}

export interface ConsumedReservation extends ReservationConsumerItem {
  certificateType?: string
  certificateCode?: string
  reservationDate?: string
  /** Times of that day. */
  beginTime?: string
  endTime?: string
  /** Elderly people and children. */
  carryNum?: number
  consumerUserName?: string
}

export const consumeReservation = changing<{ exchangeCode: string }, ReservationVerdict>(
  'ADMIN_API',
  '/reservation/reservation-consumer/consumer',
)
export const consumedReservation = reading<{ id?: string }, ConsumedReservation>(
  'ADMIN_API',
  '/reservation/reservation-consumer/queryForDetail',
)

/** The time of the records: of `type` 1 the month, of 2 the days, both ends included. */
export interface DateTarget {
  type: 1 | 2
  /** "YYYY-MM". */
  month: string
  startTime: string
  endTime: string
}

export interface RecordsQuery extends Partial<Omit<DateTarget, 'type'>> {
  pageNo: number
  /** Empty: everybody's. */
  checkUserId: string
}

export interface OrderCheckItem {
  checkId: string
  productName?: string
  purchaserName?: string
  purchaserPhone?: string
  quantity?: number
  checkTime?: string
}

export const orderChecks = reading<
  RecordsQuery & {
    searchKey: string
    businessTypeId: string
    orderBy: string
    __orderType: string
  },
  Paged<OrderCheckItem>
>('ADMIN_API', '/order/check/orderCheckList')

export const consumedReservations = reading<
  RecordsQuery & { name: string },
  Paged<ReservationConsumerItem>
>('ADMIN_API', '/reservation/reservation-consumer/queryForPage')
