import { errorCodeOf, refusalOf } from '@/utils/failure'
import type { ContactRecord } from '../contacts/api'
import { type ChosenSession, type Party, SESSION_KEYS } from './api'

const ID_CARD = '身份证'

/** What a link says of the session; it has no say in who books. */
export const sessionIn = (query: Record<string, string | undefined>): ChosenSession =>
  Object.fromEntries(SESSION_KEYS.flatMap((key) => (key in query ? [[key, query[key]]] : [])))

export const partyOf = (booker: ContactRecord | undefined, companions: ContactRecord[]): Party => ({
  name: booker?.name ?? '',
  certificateType: ID_CARD,
  certificateCode: booker?.cardId ?? '',
  carryFlag: Number(companions.length > 0),
  carryLst: companions.map(({ name, cardId }) => ({
    carryName: name,
    carryCertificateType: ID_CARD,
    carryCertificateCode: cardId,
  })),
})

export interface Outcome {
  /** Of the new reservation; only a booking that succeeded has one. */
  id?: string
  tone: 'green' | 'orange' | 'red'
  /** Why it failed. */
  reason?: string
}

export function failedOutcome(failure: unknown): Outcome {
  const code = errorCodeOf(failure)
  return {
    tone: code === 'green' || code === 'red' ? code : 'orange',
    reason: refusalOf(failure) || '网络不给力，请稍后再试',
  }
}
