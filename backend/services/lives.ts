import {
  type LiveFilter,
  liveDetail,
  livePage,
  liveType,
  spotLives,
} from '../../src/subjects/live/api'
import { answer, paged } from '../service'
import { streamedMedia } from '../state/media'
import { broadcasts } from '../world/lives'
import { siteWith } from '../world/scenicSites'

/** The spots' own broadcasts, then the streamed media that are live. */
const lives = () => [
  ...broadcasts,
  ...streamedMedia()
    .filter((one) => one.resourceType !== '1')
    .map((one) => ({
      ...one,
      createSource: 2,
      type: one.resourceType === '2' ? liveType.scenic : liveType.activity,
    })),
]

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
