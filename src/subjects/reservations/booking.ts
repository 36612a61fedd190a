import { ask } from '@/utils/ask'
import { errorCodeOf, lacksLogin, refusalOf, reportIfBug } from '@/utils/failure'
import { isSame } from '@/utils/ids'
import type { ContactRecord } from '../contacts/api'
import { appoint, type ChosenSession, type Party, SESSION_KEYS, sessionList } from './api'
import { caller } from './caller'
import { sessionStatus } from './sessions'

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
  party: Party
  /** Of the reservation that the visitor holds: the new one, or an earlier one of the session. */
  id?: string
  tone: 'green' | 'orange' | 'red'
  /** The code of a refusal. With neither this nor an id, the outcome is unknown. */
  errorCode?: string
  /** Why nothing was booked. */
  reason?: string
}

function refused(party: Party, failure: unknown): Outcome {
  const errorCode = errorCodeOf(failure)
  const tone = errorCode === 'green' || errorCode === 'red' ? errorCode : 'orange'
  return { party, tone, errorCode, reason: refusalOf(failure) || '网络不给力，请稍后再试' }
}

const unknown = (party: Party): Outcome => ({
  party,
  tone: 'orange',
  reason: '网络不给力，暂未查到这次预约，请稍后再试',
})

/** The id of the visitor's reservation of a session, if they hold it. */
async function heldId({ reservationId = '', reservationDate = '', ...chosen }: ChosenSession) {
  const day = { reservationId, reservationDate, ...caller() }
  const session = (await ask(sessionList, day))?.find((one) =>
    isSame(one.reservationSessionId, chosen.reservationSessionId),
  )
  return Number(session?.sessionStatus) === sessionStatus.held
    ? session?.reservationRecordId
    : undefined
}

/** Answers what books a session. Where no reply comes, the sessions tell whether it is booked. */
export function bookingOf(session: ChosenSession) {
  let inDoubt: Party | undefined

  /** Nothing where the session is not held. */
  const lookUp = (party: Party) =>
    heldId(session).then(
      (id): Outcome | undefined => (id ? { party, id, tone: 'green' } : undefined),
      () => unknown(party),
    )

  return async (party: Party): Promise<Outcome> => {
    const earlier = inDoubt && (await lookUp(inDoubt))
    if (earlier) return earlier
    try {
      const form = { ...party, ...caller(), ...session, picUrl: 'idcard' }
      const booked = await ask(appoint, form)
      if (booked) return { party, id: booked.id, tone: 'green' }
    } catch (failure) {
      if (lacksLogin(failure)) return refused(party, failure)
      if (errorCodeOf(failure) !== undefined)
        return { ...refused(party, failure), id: await heldId(session).catch(() => undefined) }
      reportIfBug(failure)
    }
    inDoubt = party
    return (await lookUp(party)) ?? unknown(party)
  }
}
