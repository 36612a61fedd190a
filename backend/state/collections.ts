import type { Entry } from '../world/entry'
import { state } from './sample'
import type { User } from './users'

export type Mark = 'like' | 'collect' | 'watch' | 'share'

interface Marked {
  /** Content type code of the collection service. */
  type: number
  sourceId: string
}

/** What each user likes and has collected, oldest first. */
const marks = state(() => ({
  like: new Map<string, Marked[]>(),
  collect: new Map<string, Marked[]>(),
}))
const totals = state(() => new Map<string, number>())

const key = (mark: Mark, sourceId: string) => `${mark}/${sourceId}`
const add = (mark: Mark, sourceId: string, change: number) =>
  totals().set(key(mark, sourceId), (totals().get(key(mark, sourceId)) ?? 0) + change)

export const markedBy = (user: User | undefined, mark: 'like' | 'collect') =>
  (user && marks()[mark].get(user.id)) ?? []

export const hasMarked = (user: User | undefined, mark: 'like' | 'collect', sourceId: string) =>
  markedBy(user, mark).some((one) => one.sourceId === sourceId)

/** Counts once for a user, however often it is asked. */
export function setMark(user: User, mark: 'like' | 'collect', one: Marked, on: boolean) {
  if (hasMarked(user, mark, one.sourceId) === on) return
  const others = markedBy(user, mark).filter(({ sourceId }) => sourceId !== one.sourceId)
  marks()[mark].set(user.id, on ? [...others, one] : others)
  add(mark, one.sourceId, on ? 1 : -1)
}

export const countVisit = (mark: 'watch' | 'share', sourceId: string) => add(mark, sourceId, 1)

export const countOf = (mark: Mark, sourceId: string) => totals().get(key(mark, sourceId)) ?? 0

/** A record with its counts of now and what the user thinks of it. */
export function personal<T extends Entry>(record: T, user: User | undefined) {
  const liked = hasMarked(user, 'like', record.id) ? 1 : 0
  return {
    ...record,
    liked,
    isLiked: liked,
    thumbsUpNum: record.thumbsUpNum + countOf('like', record.id),
    isCollection: hasMarked(user, 'collect', record.id) ? 1 : 0,
    collectionNum: record.collectionNum + countOf('collect', record.id),
  }
}
