import { productEvaluations } from '../../src/subjects/ratings/api'
import { answer, paged } from '../service'
import { ratingsOf } from '../state/ratings'

export default [
  answer(productEvaluations, (body) => paged(ratingsOf(String(body.productId)), body)),
]
