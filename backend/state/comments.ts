import type { NewComment } from '../../src/subjects/comments/api'
import { type Comment, commentsOn } from '../world/comments'
import { state } from './sample'

export interface WrittenComment
  extends Comment,
    Pick<NewComment, 'businessType' | 'businessName' | 'coverImg'> {
  userId: string
  /** 1 waiting, 2 approved, 3 rejected. */
  auditStatus: 1 | 2 | 3
}

/** What the users have written, oldest first. */
export const writtenComments = state<WrittenComment[]>(() => [])

/** What is shown under an item: the newest comment first, answers in the order of the talk. */
export function approvedOn(businessId: string): Comment[] {
  const written = writtenComments().filter(
    (one) => one.businessId === businessId && one.auditStatus === 2,
  )
  return [
    ...written.filter((one) => !one.parentId).reverse(),
    ...commentsOn(businessId),
    ...written.filter((one) => one.parentId),
  ]
}

/** The `commentNum` of a detail: answers do not count. */
export const commentCount = (businessId: string) =>
  approvedOn(businessId).filter((one) => !one.parentId).length
