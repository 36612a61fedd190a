import { storage } from '@/platform/storage'
import type { CheckUserInfo } from '../member/api'

/** What the codes of reservations begin with. */
export const RESERVATION_PREFIX = 'ostrel-r'
/** By member and code, the write-offs that were sent and of whose outcome nobody was told. */
const UNTOLD = 'untoldWriteOffs'
/** How long a visitor waits at the gate for another try. */
const PATIENCE = 10 * 60_000
/** How long it takes once the member can read in the records that they are in. */
const GLANCE = 60_000

interface Sent {
  until: number
  /** The member's write-offs up to this time were there before. */
  since: string
}

const untold = (): Record<string, Sent> =>
  Object.fromEntries(
    Object.entries(storage.get<Record<string, Sent>>(UNTOLD) ?? {}).filter(
      ([, { until }]) => Date.now() < until,
    ),
  )

/**
 * The member sees the records of reservations, or else of orders, the newest of this time: from now
 * on such a code that is used is used.
 */
export function noticeWriteOffs(ofReservations: boolean, newest = '') {
  const isSeen = (key: string, { since }: Sent) =>
    key.includes(` ${RESERVATION_PREFIX}`) === ofReservations && newest > since
  const sent = Object.entries(untold())
  if (!sent.some(([key, one]) => isSeen(key, one))) return
  const soon = Date.now() + GLANCE
  const left = sent.map(([key, one]): [string, Sent] => [
    key,
    isSeen(key, one) ? { ...one, until: Math.min(one.until, soon) } : one,
  ])
  storage.set(UNTOLD, Object.fromEntries(left))
}

/**
 * A member's try at a code. Where the reply to an earlier one was lost, also with a reload, the
 * service calls the code used: by this member, and later than what was known before.
 */
export function attemptAt(
  code: string,
  { userId, name }: CheckUserInfo,
  /** When the member last let a reservation in, if that can be known. */
  lastAdmission?: Promise<string | undefined>,
) {
  const key = `${userId} ${code}`
  const earlier = untold()[key]
  return {
    /** Right before the code is used up. */
    async begin(known?: string) {
      const since = known ?? earlier?.since ?? (await lastAdmission)
      if (since !== undefined)
        storage.set(UNTOLD, { ...untold(), [key]: { until: Date.now() + PATIENCE, since } })
    },
    /** Whether the use that a verdict names is that earlier try. */
    isEarlier: (usedBy?: string, usedAt = '') =>
      earlier !== undefined && usedBy === name && usedAt > earlier.since,
    /** The member knows the outcome. */
    end() {
      const { [key]: _, ...others } = untold()
      storage.set(UNTOLD, others)
    },
  }
}

export type Attempt = ReturnType<typeof attemptAt>
