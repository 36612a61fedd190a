import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface DrawSummary {
  id: string
  title: string
  beginTime?: string
  endTime?: string
  /** The user's draws, wins and redeemed prizes. */
  number?: number
  winningNumber?: number
  redemptionNumber?: number
  /** In words. */
  state?: string
}

export interface DrawPrizeRecord {
  luckyDrawPrizeId?: string | number | null
  name?: string
  levelStr?: string
  img?: string
  /** A win has one. */
  recordId?: string
}

export interface DrawActivityRecord {
  id: string
  title?: string
  beginTime?: string
  endTime?: string
  organizer?: string
  /** HTML. */
  introduce?: string
  /** The user has `timesLimit` draws left. */
  isLimitTimes?: boolean
  timesLimit?: number
  personNumber?: number
  surplusPrizeNum?: number
  /** In the order of the wheel. */
  prizeDataItems?: DrawPrizeRecord[] | null
  winningPrizeDataItems?: DrawPrizeRecord[] | null
}

/** Any other is redeemed through the customer service. */
export const prizeType = { code: 1, box: 2 } as const

export interface PrizeDetailRecord extends DrawPrizeRecord {
  winningTime?: string
  prizeType?: number
  code?: string
  /** When it can be redeemed. */
  beginTime?: string
  endTime?: string
  mysteryBoxId?: string
  /** The box may still be ordered; else the text says why not. */
  mysteryBoxIsOrder?: boolean
  mysteryBoxFailMsg?: string
  mobile?: string
  qq?: string
  wechat?: string
  /** HTML. */
  introduce?: string
}

export const INVALID_LINK = '20063'

export const drawList = reading<PageRequest, Paged<DrawSummary>>(
  'LUCKY',
  '/luckyDraw/queryForPageByUserId',
)

export const drawActivity = reading<{ id: string }, DrawActivityRecord>(
  'LUCKY',
  '/luckyDraw/queryActivityDetail',
)

/** A miss is answered with nothing, or with an empty record. */
export const doExecDraw = changing<{ id: string; userId?: string }, DrawPrizeRecord>(
  'LUCKY',
  '/luckyDraw/doExecDraw',
)

export const prizeDetail = reading<
  { id: DrawPrizeRecord['luckyDrawPrizeId']; recordId?: string },
  PrizeDetailRecord
>('LUCKY', '/luckyDraw/queryPrizeDetail')
