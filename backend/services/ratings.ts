/*
 * Saves and reads ratings for purchases and hotel stays. The service field of the form picks the
 * kind, and both kinds require an order that is open for evaluation, store the rating and then
 * mark the order.
 */
import { evaluation } from '../../src/subjects/hotelOrders/api'
import {
  productEvaluations,
  type RatingForm,
  ratingOfOrder,
  saveRating,
} from '../../src/subjects/ratings/api'
import { answer, paged } from '../service'
import { bookingOf } from '../state/hotelOrders'
import { refuse } from '../state/orderLines'
import { orderOf } from '../state/orders'
import { rate, ratingBy, ratingsOf } from '../state/ratings'
import type { User } from '../state/users'

const TOO_EARLY = '订单完成后才能评价'

function ratePurchase(user: User, form: RatingForm) {
  const { order } = orderOf(user, form.orderId)
  if (!order.orderEvaluationState) refuse(TOO_EARLY)
  // The order is marked only after the rating is stored, so a failure in rate leaves it open.
  rate(user, order.productId, form)
  order.orderEvaluationState = 2
}

function rateStay(user: User, form: RatingForm) {
  const { order, plan } = bookingOf(user, form.orderId)
  if (!order.evaluationState) refuse(TOO_EARLY)
  // A stay is rated under the hotel's id, not the plan's, so all plans of a hotel share their
  // ratings.
  rate(user, plan.hotel.id, form)
  order.evaluationState = evaluation.done
}

export default [
  answer(productEvaluations, (body) => {
    const { records, total } = paged(ratingsOf(String(body.productId)), body)
    return { data: { records }, total }
  }),
  answer(ratingOfOrder, ({ orderId }, call) => ratingBy(call.login(), orderId) ?? null),
  answer(saveRating, (form, call) => {
    if (form.service === 'hotel') rateStay(call.login(), form)
    else ratePurchase(call.login(), form)
    return true
  }),
]
