import { parseJson } from '@/platform/query'
import type { ActivitySummary } from './activities.api'
import { phaseOf } from './rules'

export function placesOf({ address }: ActivitySummary) {
  const names = parseJson<unknown>(address)
  return Array.isArray(names) ? names.join('，') : ''
}

const toMinute = (time?: string) => time?.slice(0, 'YYYY-MM-DD HH:mm'.length)

/** The centre reads times to the minute. */
export const listedPhaseOf = ({ beginTime, endTime }: ActivitySummary, now: number) =>
  phaseOf(now, toMinute(beginTime), toMinute(endTime))
