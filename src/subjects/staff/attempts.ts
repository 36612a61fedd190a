import { storage } from '@/platform/storage'
import type { CheckUserInfo } from '../member/api'

/** By member and code, the write-offs that were sent and of whose outcome nobody was told. */
const UNTOLD = 'untoldWriteOffs'
/** How long a visitor waits at the gate for another try. */
const PATIENCE = 10 * 60_000

interface Sent {
  at: number
  /** The member's write-offs up to this time were there before. */
  since: string
}

const untold = (): Record<string, Sent> =>
  Object.fromEntries(
    Object.entries(storage.get<Record<string, Sent>>(UNTOLD) ?? {}).filter(
      ([, { at }]) => Date.now() - at < PATIENCE,
    ),
  )

/**
 * A member's try at a code. Where the reply to an earlier one was lost, also with a reload, the
 * service calls the code used: by this member, and later than what was known before.
 */
export function attemptAt(
  code: string,
  { userId, name }: CheckUserInfo,
  /** When the member last let a reservation in, if that is known. */
  lastAdmission?: string,
) {
  const key = `${userId} ${code}`
  const earlier = untold()[key]
  return {
    begin(since = earlier?.since ?? lastAdmission) {
      if (since !== undefined)
        storage.set(UNTOLD, { ...untold(), [key]: { at: Date.now(), since } })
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
