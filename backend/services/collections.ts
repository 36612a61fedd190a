/*
 * Sets likes and collections, counts views and shares, and reports totals and favourites. Every
 * change of a mark goes through `toggle`, while reads combine the marks in the collections state
 * with the entry that entryNow finds. A like total is the entry's own figure plus the likes
 * counted in that state.
 */
import {
  appLikeState,
  type CollectionItem,
  type CollectionToggle,
  collectionTotals,
  collectionType,
  countShare,
  countWatch,
  favouritePage,
  likeState,
  setAppLike,
  setCollect,
  setLike,
} from '../../src/subjects/collections/api'
import { answer, type Call, paged, Refusal } from '../service'
import { countOf, countVisit, hasMarked, markedBy, setMark } from '../state/collections'
import { markMessage, sendMessage } from '../state/messages'
import { figureOf } from '../state/people'
import { entryNow, posts } from '../state/posts'

const toggle =
  (mark: 'like' | 'collect') =>
  ({ type, sourceId, status }: CollectionToggle, call: Call) => {
    const user = call.login()
    if (!sourceId) throw new Refusal('00001', '内容不存在')
    // Marks are not limited to posts. For another source nothing is found here, so no message goes
    // out, but the mark is still set.
    const post = posts().find(({ id }) => id === sourceId)
    // Has to run before setMark, after which hasMarked would already be true and no message would
    // ever be sent. It also keeps a repeated like from being told twice.
    if (post && status === 1 && !hasMarked(user, mark, sourceId))
      sendMessage(markMessage(post, mark, figureOf(user)))
    setMark(user, mark, { type, sourceId }, status === 1)
  }

const stateOf = ({ sourceId }: CollectionItem, { user }: Call) => ({
  liked: hasMarked(user, 'like', sourceId) ? 1 : 0,
  thumbsUpNum: (entryNow(sourceId)?.thumbsUpNum ?? 0) + countOf('like', sourceId),
})

/**
 * Drops marks whose entry can no longer be found. The totals and the favourites page both use
 * this, so their numbers agree.
 */
const collectedOf = (call: Call, type: number) =>
  markedBy(call.login(), 'collect').filter((one) => one.type === type && entryNow(one.sourceId))

/**
 * collectionTotals answers two different questions. With a sourceId, commentTotal is 1 if the user
 * has collected that scenic spot and 0 otherwise, also for other types; without one, it counts the
 * user's collections of both types.
 */
export default [
  answer(setLike, toggle('like')),
  answer(setAppLike, toggle('like')),
  answer(setCollect, toggle('collect')),
  answer(countWatch, ({ sourceId }) => void countVisit('watch', sourceId)),
  answer(countShare, ({ sourceId }) => void countVisit('share', sourceId)),
  answer(likeState, stateOf),
  answer(appLikeState, stateOf),
  answer(collectionTotals, (query, call) =>
    'sourceId' in query
      ? {
          commentTotal: Number(
            query.type === collectionType.scenic &&
              hasMarked(call.login(), 'collect', query.sourceId),
          ),
        }
      : {
          scenicTotal: collectedOf(call, collectionType.scenic).length,
          strategyTotal: collectedOf(call, collectionType.strategy).length,
        },
  ),
  answer(favouritePage, (query, call) =>
    paged(
      collectedOf(call, query.type)
        .flatMap(({ sourceId }) => entryNow(sourceId) ?? [])
        .map(({ id, name, cover, intro }) => ({
          id,
          title: name,
          indexImg: cover,
          profile: intro,
        })),
      query,
    ),
  ),
]
