/*
 * Keeps who follows whom as one list of pairs, and derives every follower figure from it.
 * setFollow is the one function here that changes the list; the others search or count it.
 */
import type { FollowCounts } from '../../src/subjects/myCentre/api'
import { random } from '../images/random'
import { earlierFollows } from '../world/acquaintances'
import { personal } from './collections'
import { posts } from './posts'
import { stamp, state } from './sample'
import { type User, userWithId } from './users'

export interface Follow {
  fanId: string
  /** A user, or one of the world's people. */
  authorId: string
  time: string
}

/** Who follows whom, oldest first. */
export const follows = state<Follow[]>(() => [...earlierFollows])

/**
 * Gives -1 where there is no such pair, and also for a visitor without a user.
 */
const placeOf = (user: User | undefined, authorId: string) =>
  follows().findIndex((one) => one.fanId === user?.id && one.authorId === authorId)

export const isFollowing = (user: User | undefined, authorId: string) =>
  placeOf(user, authorId) >= 0

export function setFollow(user: User, authorId: string, isOn: boolean) {
  // Asking twice for the same state changes nothing. The test before splice matters, since a place
  // of -1 would remove the last entry of the list.
  const place = placeOf(user, authorId)
  if (isOn && place < 0) follows().push({ fanId: user.id, authorId, time: stamp() })
  if (!isOn && place >= 0) follows().splice(place, 1)
}

/** A user's figures are those of the lists. The world's people also know many whom nobody lists. */
export function followCountsOf(id: string, viewer: User | undefined): FollowCounts {
  const rnd = random(`follows/${id}`)
  // The unlisted number is added only for ids that belong to no user: with 3 listed fans a user
  // shows 3, while one of the world's people with 700 unlisted shows 703.
  const count = (side: 'fanId' | 'authorId', unlisted: number) =>
    follows().filter((one) => one[side] === id).length + (userWithId(id) ? 0 : unlisted)
  // The viewer affects only whether the author is followed; the sums are the same for everybody.
  return {
    subscribedCount: count('fanId', rnd.whole(20, 200)),
    fansCount: count('authorId', rnd.whole(600, 9000)),
    likedCount: posts()
      .filter((post) => post.publisherId === id)
      .map((post) => personal(post, viewer))
      .reduce((sum, post) => sum + post.thumbsUpNum + post.collectionNum, 0),
    subscribed: isFollowing(viewer, id),
  }
}
