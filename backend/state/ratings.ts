import type { OrderEvaluation } from '../../src/subjects/ratings/api'
import { earlierRatings } from '../world/ratings'
import { state } from './sample'

const published = state(() => new Map<string, OrderEvaluation[]>())

/** The published ratings of a product or a hotel, the newest first. */
export function ratingsOf(id: string) {
  const ratings = published().get(id) ?? earlierRatings(id)
  published().set(id, ratings)
  return ratings
}
