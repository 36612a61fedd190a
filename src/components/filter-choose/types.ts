import type { Choice } from '@/types/content'

export type { Choice, FilterRecord } from '@/types/content'

/** Options carry their codes as texts or as numbers; 1 and "1" are the same choice. */
export const isSame = (one: Choice, other: Choice) => String(one ?? null) === String(other ?? null)
