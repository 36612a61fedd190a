import { shape } from '@/components/cards/types'
import type { SearchHit } from '@/subjects/search/api'
import { km } from '@/utils/filters'

export const hitShape = shape('left', 88, 88, 1)

/** How far a hit is and where. */
export const placeOf = ({ distance, address }: SearchHit) =>
  (distance ? `距离${km(distance)}·` : '') + (address ?? '')

/** Tags come as texts or as records. */
export const tagsOf = ({ tagList }: SearchHit) =>
  tagList?.map((tag) => (typeof tag === 'string' ? tag : tag?.name))
