import { changing, reading } from '../../utils/endpoint'

/** The pages of a group: its sessions, one session, and its coupons or rules. */
export type BannerSet = 'activity' | 'session' | 'coupon'

export type VoucherMasterInfo = Partial<Record<`${BannerSet}${'Top' | 'Title'}Banner`, string>>

export interface GrabSession {
  id: string
  name: string
  logo?: string
  startTime: string
  endTime: string
}

export interface VoucherGroupRecord {
  name: string
  /** 1: open. */
  groupStatus: number
  couponActivityEntityList?: GrabSession[] | null
}

export const cpStatus = { soldOut: 0, available: 1, grabbed: 2, unknown: 3 } as const

export interface GrabDetail {
  cpStatus: number
  /** The server's. */
  time: string
  couponTitle?: string
  couponDescription?: string
}

export interface GrabPayload {
  userId?: string
  groupId: string
  couponActivityId: string
}

export interface GroupCoupon {
  couponName: string
  /** Fen: `price` off from `spent` on. */
  spent: number
  price: number
  /** 0 issued, 1 used, 2 expired, 3 being issued, 4 against the rules, 5 and 6 void. */
  status: number
  useStartTime: string
  useEndTime: string
  /** JSON text of where it is spent: a configured jump. */
  source?: string
}

export interface GrabRules {
  /** HTML. */
  rule?: string
  merchantList?: {
    merchantName: string
    latitude: number | string
    longitude: number | string
    address?: string
  }[]
}

/** The refusal of a grab ahead of its session. */
export const NOT_STARTED = '00149'

export const groupBanners = reading<{ id: string }, VoucherMasterInfo>(
  'COUPON_API',
  '/couponActivity/queryMasterInfo',
)

export const voucherGroup = reading<{ groupId: string }, VoucherGroupRecord>(
  'COUPON_API',
  '/couponActivity/queryGroupList',
)

/** Answers an enciphered `GrabDetail`. */
export const sessionDetail = reading<{ id: string }, string>(
  'COUPON_API',
  '/couponActivity/queryForDetail',
)

/** Takes an enciphered `GrabPayload`. Codes: "0" got, "1" and "3" none left, "2" got before. */
export const distributeCoupon = changing<{ data: string }, { code: string }>(
  'COUPON_API',
  '/user-coupon/distributeCoupon',
)

export const groupCoupons = reading<{ groupId: string }, GroupCoupon[]>(
  'COUPON_API',
  '/user-coupon/queryForList',
)

export const sessionRules = reading<{ id: string }, GrabRules>(
  'COUPON_API',
  '/couponActivity/queryRuleById',
)
