import { shallowReactive } from 'vue'
import { useMainStore } from '@/store/main'
import { collectionType, setLike } from '@/subjects/collections/api'
import { flipped, type MarkState, stateOf } from '@/subjects/collections/marks'
import type { CultureRecord } from '@/subjects/content/api'
import { ask } from '@/utils/ask'
import { $goLogin } from '@/utils/globalMethods'
import { tellSilentFailure } from '@/utils/http'

/**
 * What a visitor's taps changed since a record arrived. A list that is loaded again brings new
 * records, which know it themselves.
 */
const changed = shallowReactive(new WeakMap<CultureRecord, MarkState>())
const running = new WeakSet<CultureRecord>()

export const likeOf = (record: CultureRecord): MarkState =>
  changed.get(record) ?? stateOf({ active: record.liked, count: record.thumbsUpNum })

/** Likes a culture content, or takes the like back; answers the new state if it changed. */
export async function toggleLike(record: CultureRecord) {
  const { token, userInfo } = useMainStore()
  if (!token) return void $goLogin().catch(() => {})
  if (running.has(record)) return
  running.add(record)
  const next = flipped(likeOf(record))
  try {
    await ask(setLike, {
      type: collectionType.culture,
      sourceId: record.id,
      status: next.active ? 1 : 0,
      velmoUser: userInfo.id,
    })
    changed.set(record, next)
    return next
  } catch (failure) {
    tellSilentFailure(failure)
  } finally {
    running.delete(record)
  }
}
