/*
 * Keeps what users write about their orders apart from what everybody sees. `rate` stores a
 * pending rating under user and order, and only an approving verdict from `review` puts that same
 * object into the product's public list.
 */
import { AuditStatus, type OrderEvaluation, type RatingForm } from '../../src/subjects/ratings/api'
import { Refusal } from '../service'
import { earlierRatings } from '../world/ratings'
import { newId, review, stamp, state } from './sample'
import type { User } from './users'

const published = state(() => new Map<string, OrderEvaluation[]>())

/** The published ratings of a product or a hotel, the newest first. */
export function ratingsOf(id: string) {
  // The list is stored at its first use, so that ratings added to it later are still there at the
  // next call.
  const ratings = published().get(id) ?? earlierRatings(id)
  published().set(id, ratings)
  return ratings
}

const written = state(() => new Map<string, OrderEvaluation>())

export const ratingBy = (user: User, orderId: string) => written().get(`${user.id}/${orderId}`)

/** Hands in the one rating of an order that the caller has found to be the user's and finished. */
export function rate(user: User, productId: string, form: RatingForm) {
  const earlier = ratingBy(user, form.orderId)
  // Only a rejected rating can be replaced, and the form must name its id; a pending or approved
  // one blocks another.
  if (earlier && (earlier.auditStatus !== AuditStatus.rejected || earlier.id !== form.id))
    throw new Refusal('30050', '该订单已评价')
  const { descriptionRating, serverRating, logisticsRating, evaluatePic, evaluateContent } = form
  const rating: OrderEvaluation = {
    id: earlier?.id ?? newId(),
    operateUserName: user.nick,
    creataTime: stamp(),
    auditStatus: AuditStatus.pending,
    descriptionRating,
    serverRating,
    logisticsRating,
    evaluatePic,
    evaluateContent,
  }
  // Stored before the verdict, so the order already counts as rated. The callback changes this
  // same object, which is how `ratingBy` comes to show the outcome.
  written().set(`${user.id}/${form.orderId}`, rating)

  review(evaluateContent, (isApproved) => {
    if (!isApproved) {
      rating.auditStatus = AuditStatus.rejected
      rating.auditChangeLog = { cause: '评价内容与订单无关，请修改后重新提交。' }
      return
    }
    const reply = { createTime: stamp(), replyContent: '谢谢您的评价，期待与您再见。' }
    rating.auditStatus = AuditStatus.approved
    rating.evaluateReply = reply
    rating.evaluateReplyDto = reply
    ratingsOf(productId).unshift(rating)
  })
}
