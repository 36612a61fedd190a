import { productEvaluations, ratingOfOrder, saveRating } from '../../src/subjects/ratings/api'
import { answer, paged } from '../service'
import { refuse } from '../state/orderLines'
import { orderOf } from '../state/orders'
import { rate, ratingBy, ratingsOf } from '../state/ratings'

export default [
  answer(productEvaluations, (body) => {
    const { records, total } = paged(ratingsOf(String(body.productId)), body)
    return { data: { records }, total }
  }),
  answer(ratingOfOrder, ({ orderId }, call) => ratingBy(call.login(), orderId) ?? null),
  answer(saveRating, (form, call) => {
    const { order } = orderOf(call.login(), form.orderId)
    if (!order.orderEvaluationState) refuse('订单完成后才能评价')
    rate(call.login(), order.productId, form)
    order.orderEvaluationState = 2
    return true
  }),
]
