import type { Spending } from '../../src/subjects/familyCards/api'
import type { BalanceEntry } from '../../src/subjects/recharge/api'
import { Refusal } from '../service'
import { now, stamp, state } from './sample'
import { type User, userOf } from './users'

/** Why a balance has changed. */
export const BalanceChange = { recharge: 1, purchase: 2, grant: 3, refund: 6 } as const

const logs = state(() => new Map<string, BalanceEntry[]>())

/** The changes of a user's balance, the newest first. */
export function balanceLogOf({ id, balance }: User) {
  const createTime = stamp(now().subtract(20, 'day'))
  const opening = {
    operatorType: BalanceChange.grant,
    type: 1 as const,
    price: balance,
    createTime,
  }
  const log = logs().get(id) ?? (balance ? [opening] : [])
  logs().set(id, log)
  return log
}

/** Adds to a balance, or takes from it where `fen` is negative. */
export function changeBalance(user: User, fen: number, operatorType: number) {
  if (user.balance + fen < 0) throw new Refusal('30010', '余额不足')
  const type = fen < 0 ? 2 : 1
  balanceLogOf(user).unshift({ operatorType, type, price: Math.abs(fen), createTime: stamp() })
  user.balance += fen
}

export interface FamilyCard {
  id: string
  /** Phone numbers. */
  giver: string
  receiver: string
  cardGiveLimit: number
  cardBalance: number
  /** The newest first. */
  spendings: Spending[]
  /** It is kept for the refunds of what it has paid. */
  isUnbound?: boolean
}

export const familyCards = state((): FamilyCard[] => [
  {
    id: '8800001',
    giver: '13800000001',
    receiver: '13800000002',
    cardGiveLimit: 20_000,
    cardBalance: 20_000,
    spendings: [],
  },
])

export const cardsGivenTo = ({ phone }: User) =>
  familyCards().filter(({ receiver, isUnbound }) => receiver === phone && !isUnbound)

export const cardsGivenBy = ({ phone }: User) =>
  familyCards().filter(({ giver, isUnbound }) => giver === phone && !isUnbound)

/** Gives back what the family card of an id, or without one the balance, has paid. */
export function returnToFunds(user: User, fen: number, cardId?: string) {
  if (!cardId) return changeBalance(user, fen, BalanceChange.refund)
  const card = familyCards().find(({ id }) => id === cardId)
  if (!card) return
  changeBalance(userOf(card.giver), fen, BalanceChange.refund)
  card.cardBalance += fen
  card.spendings.unshift({ name: '退款', price: -fen, billTime: stamp() })
}

/** Pays from the family card of an id, or without one from the balance. */
export function payFromFunds(user: User, fen: number, purpose: string, cardId?: string) {
  if (!cardId) return changeBalance(user, -fen, BalanceChange.purchase)
  const card = cardsGivenTo(user).find(({ id }) => id === cardId)
  if (!card || card.cardBalance < fen) throw new Refusal('30011', '亲属卡额度不足')
  changeBalance(userOf(card.giver), -fen, BalanceChange.purchase)
  card.cardBalance -= fen
  card.spendings.unshift({ name: purpose, price: fen, billTime: stamp() })
}
