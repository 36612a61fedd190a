/*
 * Serves two separate sets of notices: the general ones, through the shared list service, and
 * those of each scenic spot, through a map by spot id.
 */
import {
  latestSpotNotices,
  type NoticeQuery,
  noticeDetail,
  noticeList,
  noticePage,
  spotNoticeDetail,
  spotNoticePage,
} from '../../src/subjects/notices/api'
import { answer, paged } from '../service'
import { world } from '../world'
import { noticesOf } from '../world/news'
import { listOf, orders } from './lists'

const notices = listOf(world.notice, {
  // Comparing with undefined, not for truth, lets a type of 0 filter too.
  keep: (notice, { type }: NoticeQuery) => type === undefined || notice.type === type,
  usual: orders.newest,
})
/**
 * Built once on loading, so page, latest and detail all find the same notices.
 */
const noticesBySpot = new Map(world.scenic.map((spot) => [spot.id, noticesOf(spot)]))

export default [
  answer(noticePage, notices.page),
  answer(noticeList, notices.all),
  answer(noticeDetail, notices.detail),

  answer(spotNoticePage, (query) => paged(noticesBySpot.get(query.scenicId) ?? [], query, 100)),
  answer(latestSpotNotices, ({ scenicId, limit }) => noticesBySpot.get(scenicId)?.slice(0, limit)),
  answer(spotNoticeDetail, ({ id }) =>
    [...noticesBySpot.values()].flat().find(({ noticeId }) => noticeId === id),
  ),
]
