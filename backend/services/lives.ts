/*
 * Answers the live broadcast queries from one list that joins the spots' own broadcasts with
 * streamed media. The list is built anew on each call, so that a status follows the sample's
 * clock. The spot list and the page share one filter, while the detail looks an id up in the whole
 * list.
 */
import {
  type LiveFilter,
  type LiveVideo,
  liveDetail,
  livePage,
  liveStatus,
  liveType,
  spotLives,
} from '../../src/subjects/live/api'
import { answer, paged } from '../service'
import { streamedMedia } from '../state/media'
import { now } from '../state/sample'
import { broadcasts } from '../world/lives'
import { siteWith } from '../world/scenicSites'

/** A broadcast without a time runs all day. */
function statusOf({ liveStartTime, liveEndTime }: LiveVideo) {
  if (!liveStartTime || !liveEndTime) return liveStatus.running
  if (now().isBefore(liveStartTime)) return liveStatus.ahead
  // The start counts as running and the end as over: from 10:00 to 12:00, 10:00 is running and
  // 12:00 is replay.
  return now().isBefore(liveEndTime) ? liveStatus.running : liveStatus.replay
}

/** The spots' own broadcasts, then the streamed media that are live. */
const lives = () => [
  ...broadcasts.map((one) => ({ ...one, liveStatus: statusOf(one) })),
  ...streamedMedia()
    .filter((one) => one.resourceType !== '1')
    .map((one) => ({
      ...one,
      createSource: 2,
      type: one.resourceType === '2' ? liveType.scenic : liveType.activity,
    })),
]

/**
 * A wish left out lets all broadcasts through. The title is also looked for in the site's name.
 */
const find = ({ scenicId, type, title = '' }: LiveFilter) =>
  lives().filter(
    (one) =>
      (!scenicId || one.scenicId === scenicId) &&
      (!type || one.type === type) &&
      `${one.title} ${siteWith(one.scenicId)?.name}`.includes(title.trim()),
  )

export default [
  answer(spotLives, find),
  answer(livePage, (query) => paged(find(query), query)),
  answer(liveDetail, ({ id }) => lives().find((one) => one.id === id)),
]
