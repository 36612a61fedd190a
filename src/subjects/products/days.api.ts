import { reading } from '../../utils/endpoint'

/** A day on which a product can be used. */
export interface CanUseDateRecord {
  /** "YYYY-MM-DD". */
  canUseDate: string
  week?: string
  /** The price of that day, in fen. */
  currentPrice?: number
}

const daysOf = (kind: string) =>
  reading<{ productId: string; saleMerchantId?: string }, CanUseDateRecord[]>(
    'KVT_API',
    `/serviceproduct/${kind}/weixin/queryCanUseDate`,
  )

// Each answers the earliest day first.
export const ticketDays = daysOf('ticket')
export const voucherDays = daysOf('coupon')
export const hotelDays = daysOf('hotel')

export interface TimeSlotRecord {
  sessionId: string
  /** "HH:mm:ss". */
  beginTime: string
  endTime: string
  surplusNum: number
}

export const ticketSlots = reading<{ productId: string; sessionDate: string }, TimeSlotRecord[]>(
  'KVT_API',
  '/serviceproduct/ticket/weixin/queryTicketSurplusStock',
)
