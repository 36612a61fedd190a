import type { FoodRecord } from '../content/records.api'

/** A dish as its own page reads it. */
export interface FoodDetail extends FoodRecord {
  imgUrl?: string[]
  richText?: string
  /** The restaurants that serve it. */
  storeIds?: string[]
  liked?: number | boolean
  thumbsUpNum?: number
  commentNum?: number
}
