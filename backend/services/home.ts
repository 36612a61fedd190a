import type { PageRequest } from '../../src/utils/endpoint'
import { type Call, paged, service } from '../service'
import { countOf, hasMarked } from '../state/collections'
import { type Discovery, feedOf, pinnedOf, recommendedFor } from '../world/discovery'
import { popupOf } from '../world/home'

interface FeedRequest extends PageRequest {
  /** Orders the feed; the app draws a new one for each start. */
  index: number
  areaCode: string
}

const personal =
  ({ user }: Call) =>
  ({ areaCode: _, ...item }: Discovery) => ({
    ...item,
    liked: hasMarked(user, 'like', item.srcId) ? 1 : 0,
    thumbs_up_num: (item.thumbs_up_num ?? 0) + countOf('like', item.srcId),
  })

/** The feed and the pop-up of the home tab; its other settings are server properties. */
const home = service({
  '/discovery/queryForPageMbUserRecommend': ({ areaCode }: FeedRequest, call: Call) =>
    recommendedFor(areaCode, call.user?.id ?? '').map(personal(call)),
  '/discovery/queryForPageWithTop': (query: FeedRequest, call: Call) =>
    paged(pinnedOf(query.areaCode).map(personal(call)), query),
  '/discovery/queryForPage': (query: FeedRequest, call: Call) => {
    const { records, total } = paged(feedOf(query.areaCode, query.index), query)
    return { records: records.map(personal(call)), total }
  },
  '/home-popup/selectOne': ({ areaCode }: { areaCode: string }) => popupOf(areaCode),
})

export default [...home('velmo-app')]
