import type { Choice } from '@/subjects/content/api'

export type { Choice, FilterRecord } from '@/subjects/content/api'

/** Options carry their codes as texts or as numbers; 1 and "1" are the same choice. */
export const isSameChoice = (one: Choice, other: Choice) =>
  String(one ?? null) === String(other ?? null)
