import type { SortItem } from '../products/api'

/** All that the mall orders products by. */
export const sorts = {
  bestSelling: { column: 'purchased_number', asc: false },
  cheapest: { column: 'current_price', asc: true },
  dearest: { column: 'current_price', asc: false },
  recommended: { column: 'recommend', asc: false },
  newest: { column: 'id', asc: false },
} satisfies Record<string, SortItem>

export type Sort = keyof typeof sorts
