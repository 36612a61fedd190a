// Guides and short videos as they are now: those of the world, and what users have written.

import { ugcAuditStatus } from '../../src/subjects/audit/api'
import type { StrategyPost } from '../../src/subjects/guides/api'
import { entryOf, world } from '../world'
import type { Entry } from '../world/entry'
import { creatorGuides } from '../world/guides'
import { creatorVideos } from '../world/videos'
import type { Work } from './audit'
import { state } from './sample'
import type { User } from './users'

export interface Post extends Entry, Work {
  /** The owner: a user, or one of the world's people. */
  publisherId: string
  createUser: string
  publishName: string
  publishImg: string
  indexImg: string
  /** Ids of `topics`. */
  topicLabel: string[]
  /** 0: stopped. */
  status: number
  updateTime: string
  locationName?: string
  detailProfile?: string
}

export interface Guide extends Post, Pick<StrategyPost, 'img' | 'imgTab' | 'sections'> {
  scenicId?: string
}

export interface ShortVideo extends Post {
  url: string
  duration: number
}

const stored = <T extends Entry>(post: T) => ({
  status: 1,
  auditStatus: ugcAuditStatus.approved,
  updateTime: post.createTime,
  ...structuredClone(post),
})

export const guides = state<Guide[]>(() => [...world.strategy, ...creatorGuides].map(stored))
export const shortVideos = state<ShortVideo[]>(() =>
  [...world.ugcvideo, ...creatorVideos].map(stored),
)

export const posts = (): Post[] => [...guides(), ...shortVideos()]

/** What everybody may see. */
export const isPublic = ({ auditStatus, status }: Post) =>
  auditStatus === ugcAuditStatus.approved && status !== 0

export const publicGuides = () => guides().filter(isPublic)

export const isOwner = (user: User | undefined, post: Post) => post.publisherId === user?.id

/** The post of an id, if the user may see it. */
export const postFor = <T extends Post>(rows: T[], id: unknown, user: User | undefined) =>
  rows.find((post) => post.id === id && (isPublic(post) || isOwner(user, post)))

/** Whatever has this id now, a published post included. */
export function entryNow(id: unknown): Entry | undefined {
  const post = posts().find((one) => one.id === id)
  if (!post) return entryOf(id)
  return isPublic(post) ? post : undefined
}

export const postsOf = (user: User) => posts().filter((post) => isOwner(user, post))

/** Stops (0) or starts (1) a creator account, and its posts with it. */
export function setAccountStatus(user: User, status: number) {
  for (const one of [user.creator, ...postsOf(user)]) if (one) one.status = status
}
