/*
 * Serves videos through the shared list helpers and adds the live play and comment counts to the
 * details. A play is counted under the same 'watch' mark that the details read, so it shows at the
 * next request.
 */
import { contentCalls } from '../../src/subjects/content/api'
import { countPlay, FROM_CULTURE_PLATFORM } from '../../src/subjects/videos/api'
import { answer } from '../service'
import { countOf, countVisit } from '../state/collections'
import { commentCount } from '../state/comments'
import { world } from '../world'
import { listOf, orders } from './lists'

const videos = listOf(world.video, { sorts: { 1: orders.newest, 2: orders.oldest } })

export default [
  answer(contentCalls.video.page, videos.page),
  answer(contentCalls.video.areas, videos.areas),
  answer(contentCalls.video.detail, (query, call) => {
    const video = videos.detail(query, call)
    if (!video) return null
    // The label alone decides whether a video is presented as coming from the culture platform.
    const isDocumentary = video.labels.some(({ name }) => name === '纪录片')
    return {
      ...video,
      playNumber: video.playNumber + countOf('watch', video.id),
      commentNum: commentCount(video.id),
      createSource: isDocumentary ? FROM_CULTURE_PLATFORM : 1,
    }
  }),
  answer(countPlay, ({ id }) => void countVisit('watch', id)),
]
