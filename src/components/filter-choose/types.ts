import type { FilterOption } from '@/types/content'

export type Choice = FilterOption['value']

/** What a filter bar reports: one value for each menu that it shows. */
export interface FilterRecord {
  areaValue?: Choice
  levelValue?: Choice
  classValue?: Choice
  labelValue?: Choice
  sortValue?: Choice
}

/** Options carry their codes as texts or as numbers; 1 and "1" are the same choice. */
export const isSame = (one: Choice, other: Choice) => String(one ?? null) === String(other ?? null)
