import { media } from '../world/videos'
import { now, stamp, state } from './sample'

/** Streamed media. The streams' times count from the first look at any of them. */
export const streamedMedia = state(() =>
  media.map(({ startsInHours, ...one }) => ({
    ...one,
    liveStartTime:
      startsInHours === undefined ? undefined : stamp(now().add(startsInHours * 60, 'minute')),
  })),
)
