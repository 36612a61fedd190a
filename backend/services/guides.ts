/*
 * Answers the calls that list, show and delete guides. Public lists all go through published,
 * which works on the public guides; the calls for a class or a theme only translate their id into
 * a label or an area first. Details, audit opinions and deletion start from all guides instead,
 * and the helpers for posts decide what the caller may reach.
 */
import { contentCalls } from '../../src/subjects/content/api'
import {
  deleteGuide,
  guideAudits,
  guideDetail,
  guideList,
  guidesOfClass,
  guidesOfTheme,
} from '../../src/subjects/guides/api'
import { sortKeys } from '../../src/utils/sortKeys'
import { answer, paged } from '../service'
import { personal } from '../state/collections'
import { commentCount } from '../state/comments'
import { isFollowing } from '../state/follows'
import { type Guide, guides, isOwner, postFor, publicGuides } from '../state/posts'
import { entryOf } from '../world'
import { resourceLabels } from '../world/labels'
import { topics } from '../world/topics'
import { listOf, orders } from './lists'
import { CHANNEL, ownPost, ownPosts } from './posts'

const mostLiked = (a: Guide, b: Guide) => b.thumbsUpNum - a.thumbsUpNum

/**
 * Guides without a scenicId count as having an empty one, so they drop out as soon as scenicIds
 * are asked for. A missing or empty list keeps every guide.
 */
const published = listOf(publicGuides, {
  sorts: { 1: orders.best, 2: orders.near },
  // Undefined for any other orderBy, so that no special order is asked for.
  asked: ({ orderBy }) => (orderBy === sortKeys.guides ? mostLiked : undefined),
  keep: ({ scenicId = '' }, { scenicIds }) => !scenicIds?.length || scenicIds.includes(scenicId),
})

export default [
  answer(contentCalls.strategy.page, (query, call) =>
    query.appAuditStatus
      ? paged(ownPosts(guides(), call.login(), query.appAuditStatus), query)
      : published.page(query, call),
  ),
  answer(contentCalls.strategy.areas, published.areas),
  answer(contentCalls.strategy.detail, published.detail),
  answer(guideList, published.all),
  // A class of the sample is a label, and a theme has the guides of its city.
  answer(guidesOfClass, ({ classId, ...query }, call) =>
    published.page({ ...query, labelIds: [classId] }, call),
  ),
  answer(guidesOfTheme, ({ routeId, ...query }, call) =>
    published.page({ ...query, areaCode: entryOf(routeId)?.areaCode }, call),
  ),

  answer(guideDetail, ({ id }, { user }) => {
    // A guide the visitor may not see is answered with null, the same as one that does not exist.
    const guide = postFor(guides(), id, user)
    if (!guide) return null
    return {
      ...personal(guide, user),
      labelIds: guide.labels.map((label) => label.id),
      labelResourceVos: resourceLabels(guide.labels),
      topicLabelVo: topics.filter((topic) => guide.topicLabel.includes(topic.id)),
      areaCodeList: [guide.areaCode],
      channelIds: [CHANNEL],
      subscribed: isFollowing(user, guide.publisherId),
      commentNum: commentCount(guide.id),
    }
  }),
  answer(guideAudits, ({ id }, call) => {
    const guide = postFor(guides(), id, call.user)
    // Someone else who can open the guide gets an empty list, not the opinion.
    return guide && isOwner(call.user, guide) ? [{ auditOpinion: guide.auditOpinion }] : []
  }),
  answer(deleteGuide, ({ id }, call) => {
    // ownPost refuses the works of others before the splice runs. That matters, because an index
    // of -1 would cut off the last guide.
    guides().splice(guides().indexOf(ownPost(guides(), id, call)), 1)
  }),
]
