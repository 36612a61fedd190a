import { serviceTime } from '@/platform/clock'
import { dayOf, momentOf } from '@/utils/time'
import type { ActivityRecord, VideoRecord } from './api'

export type LiveState = 'unknown' | 'ahead' | 'live' | 'over' | 'replay'

type LiveTimes = Pick<VideoRecord, 'liveReplayUrl' | 'liveStartTime' | 'liveDuration'>

/** Where a cloud live stream stands by the clock. */
export function liveState(stream: LiveTimes, now = serviceTime()): LiveState {
  if (stream.liveReplayUrl) return 'replay'
  if (!stream.liveStartTime) return 'unknown'
  const start = momentOf(stream.liveStartTime)
  if (now < start) return 'ahead'
  const end = start + (stream.liveDuration ?? Number.NaN) * 1000
  if (now >= end) return 'over'
  return now < end ? 'live' : 'unknown'
}

export type ActivityState = 'ahead' | 'running' | 'over'

/** An activity lasts to the end of its last day; without dates it is running. */
export function activityState(
  { startTime, endTime }: Pick<ActivityRecord, 'startTime' | 'endTime'>,
  now = serviceTime(),
): ActivityState {
  if (startTime && now < momentOf(startTime)) return 'ahead'
  if (endTime && dayOf(now) > dayOf(endTime)) return 'over'
  return 'running'
}
