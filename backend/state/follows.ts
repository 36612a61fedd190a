import type { FollowCounts } from '../../src/subjects/myCentre/api'
import { random } from '../images/random'
import { earlierFollows } from '../world/acquaintances'
import { countOf } from './collections'
import { type Post, posts } from './posts'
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

const placeOf = (user: User | undefined, authorId: string) =>
  follows().findIndex((one) => one.fanId === user?.id && one.authorId === authorId)

export const isFollowing = (user: User | undefined, authorId: string) =>
  placeOf(user, authorId) >= 0

export function setFollow(user: User, authorId: string, isOn: boolean) {
  const place = placeOf(user, authorId)
  if (isOn && place < 0) follows().push({ fanId: user.id, authorId, time: stamp() })
  if (!isOn && place >= 0) follows().splice(place, 1)
}

/** The figures that somebody began with, and what has happened since. */
export function followCountsOf(id: string, viewer: User | undefined): FollowCounts {
  const rnd = random(`follows/${id}`)
  const works = posts().filter((post) => post.publisherId === id)
  const sum = (count: (post: Post) => number) => works.reduce((all, post) => all + count(post), 0)
  const before = userWithId(id)?.follows ?? {
    subscribedCount: rnd.whole(20, 200),
    fansCount: rnd.whole(600, 9000),
    likedCount: sum((post) => post.thumbsUpNum + post.collectionNum),
  }
  const count = (side: 'fanId' | 'authorId') => follows().filter((one) => one[side] === id).length
  const marks = sum((post) => countOf('like', post.id) + countOf('collect', post.id))
  return {
    subscribedCount: (before.subscribedCount ?? 0) + count('fanId'),
    fansCount: (before.fansCount ?? 0) + count('authorId'),
    likedCount: (before.likedCount ?? 0) + marks,
    subscribed: isFollowing(viewer, id),
  }
}
