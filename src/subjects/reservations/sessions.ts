import type { SessionRecord } from './api'

export const sessionStatus = { open: 1, over: 2, full: 3, held: 4, dayTaken: 5 } as const
const { open, over, full, held, dayTaken } = sessionStatus

const STATUS_NAMES: Record<number, string> = {
  [open]: '可预约',
  [over]: '已过期',
  [full]: '已约满',
  [held]: '已预约',
  [dayTaken]: '预约',
}

type Places = Pick<SessionRecord, 'useNum' | 'limitNum'>

export function crowdOf({ useNum, limitNum }: Places) {
  const share = useNum / limitNum
  if (share > 0.8) return { level: 'full', text: '爆满' }
  return share > 0.5 ? { level: 'crowd', text: '拥挤' } : { level: 'free', text: '空闲' }
}

export interface PickerOptions {
  /** On the spot's own page, where a day may be booked twice and buying leads to booking. */
  onSpot?: boolean
  /** The visitor holds a session of this spot, on any day. */
  hasBooked?: boolean
}

/** The sessions of one day with what their buttons say and allow. */
export function offerSessions(sessions: SessionRecord[], { onSpot, hasBooked }: PickerOptions) {
  const isDayTaken = !onSpot && sessions.some((one) => Number(one.sessionStatus) === held)
  return sessions.map((session) => {
    const sent = Number(session.sessionStatus)
    const status = isDayTaken && sent === open ? dayTaken : sent
    return {
      ...session,
      status,
      sessionStatusName: STATUS_NAMES[status] ?? '',
      crowd: crowdOf(session),
      appointmentDisabled: status === over || status === full || status === dayTaken,
      ticketDisabled: onSpot && !hasBooked ? status === over : status !== held,
    }
  })
}

export type OfferedSession = ReturnType<typeof offerSessions>[number]
