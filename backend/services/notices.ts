import { type Call, paged, service } from '../service'
import { entryOf, world } from '../world'
import { noticesOf } from '../world/news'
import { listOf, orders, type Query } from './lists'

const platformNotices = listOf(world.notice, {
  keep: ({ type }, query) =>
    !['0', '1'].includes(String(query.type)) || type === Number(query.type),
  usual: orders.newest,
})

/** Notices of the platform, on the main app service. */
const notices = service({
  '/news-info/queryForPage': platformNotices.page,
  '/news-info/queryForList': platformNotices.all,
  '/news-info/queryForDetail': ({ id }: { id: string }) => entryOf(id),
})

const noticesBySpot = new Map(world.scenic.map((spot) => [spot.id, noticesOf(spot)]))

/** Notices of single spots, on the scenic service. */
const scenicNotices = service({
  '/notice/list': (query: Query) => paged(noticesBySpot.get(String(query.scenicId)) ?? [], query),
  '/notice/:id': (_: unknown, { context }: Call) => {
    const id = context.req.param('id')
    return [...noticesBySpot.values()].flat().find((notice) => notice.noticeId === id)
  },
})

export default [...notices('velmo-app'), ...scenicNotices('scenic-api')]
