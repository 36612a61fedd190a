import { shallowReactive } from 'vue'
import { useMainStore } from '@/store/main'
import type { CollectionType } from './api'
import type { MarkState } from './marks'

interface Item {
  type?: CollectionType
  sourceId: string
}

/** What visitors have liked, or ceased to like, since the app started. */
const given = shallowReactive(new Map<string, MarkState>())
const keyOf = ({ type, sourceId }: Item) => `${useMainStore().userInfo.id} ${type} ${sourceId}`

export const keepLike = (item: Item, state: MarkState) => given.set(keyOf(item), state)

/** The heart of a card: as its record says, unless that is older than the visitor's last tap. */
export function likeOn(item: Item, liked?: number | boolean, count?: number): MarkState {
  const own = { active: Number(liked) === 1, count: Number(count) || 0 }
  const last = given.get(keyOf(item))
  return last && last.active !== own.active ? last : own
}
