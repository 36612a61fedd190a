import { defineStore } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { useMainStore } from '@/store/main'
import type { CollectionType } from './api'

export type MarkKind = 'like' | 'collect' | 'follow'

/** An item with its flag and count, as its own record has them. */
export interface MarkTarget {
  type?: CollectionType
  sourceId: string
  active?: number | string | boolean | null
  count?: number | string | null
}

export interface MarkState {
  active: boolean
  /** Left out where the record has none. */
  count?: number
}

interface Taken extends MarkState {
  /** When the service agreed. */
  at: number
}

/** What the visitor has tapped with the present login. It holds nothing of what is only read. */
const useTaps = defineStore('marks', () => {
  const store = useMainStore()
  const present = computed(() => ({
    isLoggedIn: Boolean(store.token),
    taken: shallowReactive(new Map<string, Taken>()),
    /** The newest wish for each item of which a service is being told. */
    wishes: shallowReactive(new Map<string, MarkState>()),
  }))
  return { present }
})

export const flipped = ({ active, count }: MarkState): MarkState => ({
  active: !active,
  count: count === undefined ? undefined : Math.max(0, count + (active ? -1 : 1)),
})

/** The one memory of marks, which every card, page and player shows and changes. */
export function useMarkMemory(kind: MarkKind) {
  const taps = useTaps()
  const { openedAt } = usePage()
  const keyOf = ({ type, sourceId }: MarkTarget) => `${kind} ${type} ${sourceId}`

  /** As the record says, unless the visitor has tapped since the page was opened. */
  function shown(item: MarkTarget, withWishes = false): MarkState {
    const { isLoggedIn, taken, wishes } = taps.present
    const key = keyOf(item)
    const wish = withWishes && wishes.get(key)
    if (wish) return wish
    const own = {
      active: isLoggedIn && Number(item.active) === 1,
      count: item.count == null ? undefined : Number(item.count) || 0,
    }
    const last = taken.get(key)
    if (!last || last.at < openedAt || last.active === own.active) return own
    return { active: last.active, count: last.count ?? flipped(own).count }
  }

  /**
   * Sends a wish to its service, one at a time: of those that come meanwhile the last one follows,
   * if it still differs. Answers what the service has in the end, and nothing where an earlier tap
   * sees to that.
   */
  async function tell(item: MarkTarget, wish: MarkState, send: (wish: MarkState) => unknown) {
    const { present } = taps
    const { taken, wishes } = present
    const key = keyOf(item)
    const isUnderWay = wishes.has(key)
    wishes.set(key, wish)
    if (isUnderWay) return
    try {
      let last: MarkState
      let next = wish
      do {
        last = next
        await send(last)
        taken.set(key, { ...last, at: performance.now() })
        next = wishes.get(key) ?? last
      } while (next.active !== last.active && present === taps.present)
      return last
    } finally {
      wishes.delete(key)
    }
  }

  /** What a service has, where it did not say what it made of a tap. */
  function learn(item: MarkTarget, active: boolean) {
    taps.present.taken.set(keyOf(item), { active, at: performance.now() })
  }

  return { shown, tell, learn }
}
