import { reading } from '../../utils/endpoint'

/** The `businessTypeId` of a mystery box's order. */
export const BOX_TYPE = 9

export interface MysteryBoxRecord {
  id: string
  name: string
  /** Fen. */
  price: number
  /** Until when its prize can be redeemed. */
  exchangeEndTime?: string
  /** 0: the activity is stopped. */
  status?: number
  /** Only winners of the prize wheel may buy it. */
  isLuckyDraw?: boolean | number
}

export const boxDetail = reading<{ id?: string }, MysteryBoxRecord>(
  'KVT_API',
  '/serviceproduct/mystery-box/queryForDetail',
)
