import { storage } from '@/platform/storage'
import type { CheckUserInfo } from '../member/api'

/** What the codes of reservations begin with. */
export const RESERVATION_PREFIX = 'ostrel-r'
/** How long a visitor waits at the gate for another try. */
const PATIENCE = 10 * 60_000
/** How long it takes once the member can read in the records that they are in. */
const GLANCE = 60_000

/** A write-off that was sent, and of whose outcome nobody was told. */
interface Untold {
  until: number
  /** The member's write-offs up to this time were there before. */
  since: string
}

const KEY = 'untoldWriteOffs'
/** By member, and the code of a reservation or the id of an order. */
const all = () => storage.get<Record<string, Untold>>(KEY) ?? {}
const note = (key: string, one?: Untold) => storage.set(KEY, { ...all(), [key]: one })

/**
 * The member sees the records of reservations, or else of orders, the newest of this time: from now
 * on such a code that is used is used.
 */
export function noticeWriteOffs(ofReservations: boolean, newest = '') {
  for (const [key, one] of Object.entries(all()))
    if (key.includes(` ${RESERVATION_PREFIX}`) === ofReservations && newest > one.since)
      note(key, { ...one, until: Math.min(one.until, Date.now() + GLANCE) })
}

/**
 * A member's try at a reservation, by its code, or at an order, by its id. Where the reply to an
 * earlier one was lost, also with a reload, the service calls the code used: by this member, and
 * later than what was known before.
 */
export function attemptAt(
  subject: string,
  { userId, name }: CheckUserInfo,
  /** When the member last let a reservation in, if that can be known. */
  lastAdmission?: Promise<string | undefined>,
) {
  const key = `${userId} ${subject}`
  const stored = all()[key]
  const earlier = stored && Date.now() < stored.until ? stored : undefined
  return {
    /** Right before the code is used up. */
    async begin(known?: string) {
      const since = known ?? earlier?.since ?? (await lastAdmission)
      if (since !== undefined) note(key, { until: Date.now() + PATIENCE, since })
    },
    /** Whether the use that a verdict names is that earlier try. */
    isEarlier: (usedBy?: string, usedAt = '') =>
      earlier !== undefined && usedBy === name && usedAt > earlier.since,
    /** The member knows the outcome. */
    end: () => note(key),
  }
}

export type Attempt = ReturnType<typeof attemptAt>
