/*
 * Answers the home tab with recommended, pinned and paged feed items and a pop-up. The feeds draw
 * on public posts only, and each item passes through personal before it leaves, so that likes fit
 * the caller.
 */
import { feedPage, feedPinned, feedRecommended, homePopup } from '../../src/subjects/home/api'
import { answer, type Call, paged } from '../service'
import { countOf, hasMarked } from '../state/collections'
import { isPublic, posts, publicGuides, shortVideos } from '../state/posts'
import { type Discovery, feedOf, pinnedOf, recommendedFor } from '../world/discovery'
import { popupOf } from '../world/home'
import { retold } from './lists'

/**
 * Takes the call first and returns the function that is mapped over the items. The area code is
 * dropped, and likes made in the sample are added to the item's own number: 12 and 3 more give 15.
 */
const personal =
  ({ user }: Call) =>
  ({ areaCode: _, ...item }: Discovery) => ({
    ...item,
    liked: hasMarked(user, 'like', item.srcId) ? 1 : 0,
    thumbs_up_num: (item.thumbs_up_num ?? 0) + countOf('like', item.srcId),
  })

/** The feed and the pop-up of the home tab; its other settings are server properties. */
export default [
  answer(feedRecommended, ({ areaCode }, call) =>
    recommendedFor(areaCode, call.user?.id ?? '', shortVideos().filter(isPublic)).map(
      personal(call),
    ),
  ),
  answer(feedPinned, (query, call) =>
    retold(paged(pinnedOf(query.areaCode, publicGuides()), query, 99), personal(call)),
  ),
  answer(feedPage, (query, call) =>
    retold(
      paged(feedOf(query.areaCode, query.index, posts().filter(isPublic)), query, 99),
      personal(call),
    ),
  ),
  answer(homePopup, ({ areaCode }) => popupOf(areaCode)),
]
