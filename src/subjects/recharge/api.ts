import { changing, reading } from '../../utils/endpoint'
import type { PayCodes, PlacedOrder } from '../payment/api'

/** Amounts in fen. */
export interface RechargePlan {
  id: string
  rechargePrice: number
  /** The bonus that is credited on top. */
  givePrice?: number
}

export interface RechargeForm extends PayCodes {
  planId: string
  price: number
  source: string
  subAppId: string
  purchaserOpenId?: string
}

/** The `status` of a recharge that is paid. */
export const RECHARGED = 5

/** One change of a balance. */
export interface BalanceEntry {
  /** Why it has changed. */
  operatorType: number
  /** 1: money in; 2: money out. */
  type: number
  /** Fen. */
  price: number
  createTime: string
}

export const rechargePlans = reading<void, RechargePlan[]>(
  'MEMBERS',
  '/api/recharge/plan/queryForList',
)

export const placeRecharge = changing<RechargeForm, PlacedOrder>(
  'MEMBERS',
  '/api/recharge/order/placeOrder',
)

export const rechargeDetail = reading<{ id: string }, { status: number }>(
  'MEMBERS',
  '/api/recharge/order/queryForDetail',
)

export const balanceFlow = reading<{ userId?: string }, BalanceEntry[]>(
  'MEMBERS',
  '/api/user/account/balanceFlow',
)
