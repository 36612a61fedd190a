import { contentCalls } from '../../src/subjects/content/api'
import { deleteShortVideo, shortVideoDetail } from '../../src/subjects/shortVideos/api'
import { answer, paged } from '../service'
import { personal } from '../state/collections'
import { commentCount } from '../state/comments'
import { isFollowing } from '../state/follows'
import { isPublic, postFor, type ShortVideo, shortVideos } from '../state/posts'
import type { User } from '../state/users'
import { topics } from '../world/topics'
import { listOf, orders, retold, select } from './lists'
import { CHANNEL, ownPost, ownPosts, worksFor } from './posts'
import { linksNear } from './related'

function told(video: ShortVideo, user: User | undefined) {
  const { machineAudit: _, ...record } = personal(video, user)
  const links = linksNear(video)
  return {
    ...record,
    videoUrl: video.url,
    itemType: 'ugc_shortvideo',
    topicLabelVo: topics.filter(({ id }) => video.topicLabel.includes(id)),
    areaCodeList: [video.areaCode],
    relationProductIds: links.productList,
    relationAreaCodeList: links.scenicList,
    subscribed: isFollowing(user, video.publisherId),
    commentNum: commentCount(video.id),
  }
}

export default [
  answer(contentCalls.ugcvideo.page, (query, call) => {
    const found = query.appAuditStatus
      ? ownPosts(shortVideos(), call.login(), query.appAuditStatus)
      : select(worksFor(shortVideos(), query, call.user), query, {
          // Works come as `worksPage` has them.
          usual: query.createUser || query.collected || query.liked ? orders.newest : orders.best,
        })
    return retold(paged(found, query, 100), (video) => told(video, call.user))
  }),
  answer(contentCalls.ugcvideo.areas, listOf(() => shortVideos().filter(isPublic)).areas),
  answer(shortVideoDetail, ({ id }, { user }) => {
    const video = postFor(shortVideos(), id, user)
    return video && { ...told(video, user), channelIds: [CHANNEL] }
  }),
  answer(deleteShortVideo, ({ id }, call) => {
    shortVideos().splice(shortVideos().indexOf(ownPost(shortVideos(), id, call)), 1)
  }),
]
