/*
 * Turns posts into feed items, filters them for readers and authors, and answers the calls for
 * topics, labels, following and machine audit. Readers get only public posts, whereas authors
 * reach their own posts in a chosen audit state. The exported helpers take the rows as an
 * argument, so the same rules serve guides, videos and mixed lists.
 */
import { machineAudit } from '../../src/subjects/audit/api'
import type { WorksFilter } from '../../src/subjects/content/records.api'
import {
  authorSource,
  cancelSubscribe,
  type FollowRequest,
  subscribe,
} from '../../src/subjects/follows/api'
import { labelTree, topicPosts, type UgcFeedItem } from '../../src/subjects/posts/api'
import { answer, type Call, paged, Refusal } from '../service'
import { isInState, shownToAuthor } from '../state/audit'
import { hasMarked, personal } from '../state/collections'
import { commentsBy } from '../state/comments'
import { isFollowing, setFollow } from '../state/follows'
import { followMessage, postMessage, sendMessage } from '../state/messages'
import { figureOf } from '../state/people'
import { isOwner, isPublic, type Post, posts, postsOf } from '../state/posts'
import type { User } from '../state/users'
import { kinds } from '../world/entry'
import { allLabels } from '../world/labels'
import { orders } from './lists'

/** The sample has one channel. */
export const CHANNEL: string = import.meta.env.VITE_SOURCE

/** A post as feeds tell it. */
export function feedItemOf(post: Post, user: User | undefined): UgcFeedItem {
  // The like and its count are read from personal, not from the post, because they are told for
  // the given user.
  const { isLiked, thumbsUpNum } = personal(post, user)
  return {
    id: post.id,
    src_type: kinds[post.kind].jump,
    name: post.name,
    coverUrl: post.indexImg,
    avatar: post.publishImg,
    publishName: post.publishName,
    publisherId: post.publisherId,
    create_user: post.createUser,
    thumbs_up_num: thumbsUpNum,
    isLiked,
    subscribed: isFollowing(user, post.publisherId),
    beConcernedChannelId: CHANNEL,
  }
}

/** The published posts that a filter asks for. The visitor's favourites are by many authors. */
export const worksFor = <T extends Post>(
  rows: T[],
  { publisherId, createUser, collected, liked }: WorksFilter & { createUser?: string },
  user: User | undefined,
) =>
  rows.filter(
    (post) =>
      isPublic(post) &&
      (collected ||
        liked ||
        [publisherId, createUser].every((id) => !id || id === post.publisherId)) &&
      (!collected || hasMarked(user, 'collect', post.id)) &&
      (!liked || hasMarked(user, 'like', post.id)),
  )

/** A user's own posts in one audit state, the last changed first. */
export const ownPosts = <T extends Post>(rows: T[], user: User, auditStatus: number) =>
  rows
    .filter((post) => isOwner(user, post) && isInState(post, auditStatus))
    .sort((a, b) => b.updateTime.localeCompare(a.updateTime))
    .map((post) => shownToAuthor(post, () => sendMessage(postMessage(post))))

/** The post of an id for somebody who wants to change it. */
export function ownPost<T extends Post>(rows: T[], id: unknown, call: Call) {
  // An unknown id and somebody else's post get the same refusal. The result is the stored object
  // itself, not a copy, so a caller that changes it changes the list's entry.
  const user = call.login()
  const post = rows.find((one) => one.id === id && isOwner(user, one))
  if (!post) throw new Refusal('00001', '只能操作自己的作品')
  return post
}

/**
 * The outer call fixes the direction and returns the handler, so subscribing and cancelling share
 * their checks.
 */
const following =
  (isOn: boolean) =>
  ({ subscribedUserId }: FollowRequest, call: Call) => {
    const user = call.login()
    // Refuses a missing id and the user's own id, for cancelling as well as for subscribing.
    if (!subscribedUserId || subscribedUserId === user.id)
      throw new Refusal('00001', '不能关注该用户')
    // The old state has to be read before setFollow changes it. Only the step from not following
    // to following sends a message, so subscribing twice in a row notifies the author once.
    if (isOn && !isFollowing(user, subscribedUserId))
      sendMessage(followMessage(subscribedUserId, figureOf(user)))
    setFollow(user, subscribedUserId, isOn)
  }

export default [
  answer(topicPosts, ({ labelId = '', ...page }, { user }) => {
    // The filter returns a new array, so the sorting on the next line leaves the stored order of
    // posts alone.
    const found = posts().filter((post) => isPublic(post) && post.topicLabel.includes(labelId))
    // Only the records of the requested page are turned into feed items, and the answer is a bare
    // list without a total.
    return paged(found.sort(orders.newest), page).records.map((post) => feedItemOf(post, user))
  }),
  answer(labelTree, ({ labelIds = [] }) => [
    { id: '0', name: '标签', children: allLabels().filter(({ id }) => labelIds.includes(id)) },
  ]),
  answer(authorSource, () => ({ channelId: CHANNEL, suerce: 2 })),
  answer(subscribe, following(true)),
  answer(cancelSubscribe, following(false)),
  answer(machineAudit, ({ auditId }, call) => {
    const user = call.login()
    // Posts and comments are searched together, but only the user's own, so an audit id of
    // somebody else's work gives undefined.
    const works = [...postsOf(user), ...commentsBy(user)]
    return works.find((work) => work.auditId === auditId)?.machineAudit
  }),
]
