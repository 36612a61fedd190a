import type { NewComment } from '../../src/subjects/comments/api'
import { earlierComments } from '../world/acquaintances'
import { type Comment, commentsOn } from '../world/comments'
import type { Work } from './audit'
import { isNew, state } from './sample'
import type { User } from './users'

export interface WrittenComment
  extends Comment,
    Work,
    Pick<NewComment, 'businessType' | 'businessName' | 'coverImg'> {
  userId: string
}

/** What the users have written, oldest first. */
export const writtenComments = state<WrittenComment[]>(() => structuredClone(earlierComments))

export const commentsBy = (user: User) =>
  writtenComments().filter(({ userId }) => userId === user.id)

/** What is shown under an item: the newest comment first, answers in the order of the talk. */
export function approvedOn(businessId: string): Comment[] {
  const written = writtenComments().filter(
    (one) => one.businessId === businessId && one.auditStatus === 2,
  )
  return [
    ...written.filter((one) => !one.parentId).reverse(),
    ...(isNew(businessId) ? [] : commentsOn(businessId)),
    ...written.filter((one) => one.parentId),
  ]
}

/** The `commentNum` of a detail: answers do not count. */
export const commentCount = (businessId: string) =>
  approvedOn(businessId).filter((one) => !one.parentId).length
