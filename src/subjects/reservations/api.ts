import { changing, type PageRequest, reading } from '../../utils/endpoint'
import type { ProductDetail } from '../products/api'
import type { ReservationType } from '../scenic/api'

/** What a reservation plan and each reservation say of their spot. */
export interface ReservedSpot {
  /** In a plan without a `scenicId`, that of its spot. */
  id?: string
  scenicId?: string
  scenicName: string
  /** A `ReservationType`, also as a text. */
  reservationType?: ReservationType | string
  coverPath?: string
  scenicLevel?: string
  tips?: string
  areaTag?: string[]
  description?: string
  openTimeText?: string
  telephone?: string
  address?: string
  latitude?: number | string
  longitude?: number | string
}

export interface OpenDate {
  /** "YYYY-MM-DD". */
  reservationDate: string
  week?: string
}

/** The reservation plan of a spot. */
export interface ScenicReservationRecord extends ReservedSpot {
  reservationId: string
  /** Sells the spot's tickets. */
  subMerchantId?: string
  dateVoList?: OpenDate[]
}

export const planList = reading<
  PageRequest & { areaCode: string; scenicName: string },
  ScenicReservationRecord[]
>('SCENIC_API', '/reservation/queryForPage')

export const planDetail = reading<{ id?: string }, ScenicReservationRecord>(
  'SCENIC_API',
  '/reservation/queryForDetail',
)

/** By the id of its spot. */
export const planOfSpot = reading<{ id: string }, ScenicReservationRecord>(
  'SCENIC_API',
  '/reservation/queryScenicReservationDetailByScenic',
)

/** How the service is told of the logged-in user. */
export interface Caller {
  openId: string
  phone?: string
}

export interface SessionRecord {
  reservationId: string
  reservationSessionId: string
  beginTime: string
  endTime: string
  /** The most companions of one booker. */
  maxPersonNum: number
  /** "1" open, "2" over, "3" full, "4" held by the visitor. */
  sessionStatus: string
  /** Places taken, and offered. */
  useNum: number
  limitNum: number
  /** The visitor's reservation of it. */
  reservationRecordId?: string
}

export const sessionList = reading<
  Caller & { reservationId: string; reservationDate: string },
  SessionRecord[]
>('SCENIC_API', '/reservation/querySessionList')

/** The sessions that the visitor holds at a spot. */
export const heldSessions = reading<Caller & { scenicId: string }, unknown[]>(
  'SCENIC_API',
  '/reservation/queryUserAppointSessions',
)

export interface Companion {
  carryName: string
  carryCertificateType: string
  carryCertificateCode: string
}

/** Who enters. */
export interface Party {
  name: string
  phone?: string
  certificateType: string
  certificateCode: string
  /** 1: with companions. */
  carryFlag: number
  carryLst?: Companion[]
}

/** What the session picker tells the form, which hands it on to the service. */
export const SESSION_KEYS = [
  'scenicName',
  'scenicId',
  'reservationDate',
  'reservationId',
  'reservationSessionId',
  'maxPersonNum',
  'reservationType',
  'subMerchantId',
  'beginTime',
  'endTime',
  'tipsTitle',
  'tipsContent',
] as const

export type ChosenSession = Partial<Record<(typeof SESSION_KEYS)[number], string>>

export type AppointForm = Party & Caller & ChosenSession & { picUrl: string }

export interface AppointRecord extends ReservedSpot, Party {
  id: string
  /** A code of `reservationRecordStates`, also as a text. */
  recordStatus: number | string
  reservationDate: string
  beginTime: string
  endTime: string
  createTime: string
  /** Begins with "ostrel-r". */
  exchangeCode?: string
}

/** Only the id of the new reservation is certain. A refusal may have a colour for its code. */
export const appoint = changing<AppointForm, Pick<AppointRecord, 'id'> & Partial<AppointRecord>>(
  'SCENIC_API',
  '/reservation/appoint',
)

export const appointList = reading<PageRequest & Caller, AppointRecord[]>(
  'SCENIC_API',
  '/reservation/userAppointList',
)

export const appointDetail = reading<{ id?: string }, AppointRecord>(
  'SCENIC_API',
  '/reservation/appointDetail',
)

export const cancleAppoint = changing<{ id: string }>('SCENIC_API', '/reservation/cancleAppoint')

export interface ReservationTipRecord {
  /** 1: published. */
  status: number
  btnTitle: string
  title: string
  /** HTML. */
  content?: string
}

export const reservationTip = reading<
  Pick<ReservedSpot, 'reservationType'> & { scenicId?: string },
  ReservationTipRecord
>('SCENIC_API', '/reservation-tip/queryReservationTip')

export interface HomeNoticeRecord {
  title: string
  content: string
  /** The number 1: it has a detail, which `detailTxt` names. */
  detailFlag?: number | string
  detailTxt?: string
  detailTitle?: string
  /** HTML. */
  detailContent?: string
}

export const homeNotice = reading<void, HomeNoticeRecord>(
  'SCENIC_API',
  '/reservation/queryHomeNotice',
)

export interface TicketNoticeRecord
  extends Pick<
    ProductDetail,
    | 'packageContent'
    | 'useRule'
    | 'trafficInfo'
    | 'preferlInfo'
    | 'purchaserSetting'
    | 'visitorSetting'
    | 'returnSet'
    | 'returnDays'
    | 'expireSetting'
    | 'autoCheckDays'
  > {
  enterWay?: string
  purchaseQuantityAtLeast?: number
}

export const ticketNotice = reading<{ id: string }, TicketNoticeRecord>(
  'KVT_API',
  '/serviceproduct/ticket/weixin/queryBuyTicketDescription',
)
