import { stamp, state } from './sample'
import type { User } from './users'

export interface Follow {
  fanId: string
  /** A user, or one of the world's people. */
  authorId: string
  time: string
}

/** Who follows whom, oldest first. */
export const follows = state<Follow[]>(() => [])

const placeOf = (user: User | undefined, authorId: string) =>
  follows().findIndex((one) => one.fanId === user?.id && one.authorId === authorId)

export const isFollowing = (user: User | undefined, authorId: string) =>
  placeOf(user, authorId) >= 0

export function setFollow(user: User, authorId: string, isOn: boolean) {
  const place = placeOf(user, authorId)
  if (isOn && place < 0) follows().push({ fanId: user.id, authorId, time: stamp() })
  if (!isOn && place >= 0) follows().splice(place, 1)
}

/** The figures that a user began with, and the follows since. */
export function followCountsOf({ id, follows: before }: User) {
  const count = (side: 'fanId' | 'authorId') => follows().filter((one) => one[side] === id).length
  return {
    ...before,
    subscribedCount: (before.subscribedCount ?? 0) + count('fanId'),
    fansCount: (before.fansCount ?? 0) + count('authorId'),
  }
}
