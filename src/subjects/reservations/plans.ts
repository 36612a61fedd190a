import { storage } from '@/platform/storage'
import { isSame } from '@/utils/ids'
import type { ReservedSpot, ScenicReservationRecord } from './api'

type Typed = Pick<ReservedSpot, 'reservationType'>

/** The visitor books a session first, and buys a ticket then. */
export const buysAfterBooking = ({ reservationType }: Typed) => Number(reservationType) === 3

export const hasSessions = ({ reservationType }: Typed) => [1, 3].includes(Number(reservationType))

export const entryHint = (plan: Typed) =>
  buysAfterBooking(plan) ? '先预约后才可购票' : '预约后可直接入园'

const LAST_PLAN = 'appointment-scenic'

export const rememberPlan = (plan: ScenicReservationRecord) => storage.set(LAST_PLAN, plan)

/** The plan that was looked at last, if it is that of the spot. */
export function rememberedPlan(scenicId?: string) {
  const plan = storage.get<ScenicReservationRecord>(LAST_PLAN)
  return isSame(plan?.scenicId, scenicId) ? plan : undefined
}
