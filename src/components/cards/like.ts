import { shallowReactive } from 'vue'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { CultureRecord } from '@/subjects/content/api'
import { $goLogin } from '@/utils/globalMethods'
import { $http, succeeded } from '@/utils/http'

interface Like {
  liked: boolean
  count: number
}

/**
 * What a visitor's taps changed since a record arrived. A list that is loaded again brings new
 * records, which know it themselves.
 */
const changed = shallowReactive(new WeakMap<CultureRecord, Like>())
const running = new WeakSet<CultureRecord>()

export const likeOf = (record: CultureRecord): Like =>
  changed.get(record) ?? { liked: Boolean(record.liked), count: record.thumbsUpNum ?? 0 }

/** Likes a culture content, or takes the like back. */
export async function toggleLike(record: CultureRecord) {
  const { token, userInfo } = useMainStore()
  if (!token) return $goLogin().catch(() => {})
  if (running.has(record)) return
  running.add(record)
  const { liked, count } = likeOf(record)
  try {
    const reply = await $http.post(`${processEnv.SCENIC_API}/collection/like`, {
      type: 5,
      sourceId: record.id,
      status: liked ? 0 : 1,
      velmoUser: userInfo.id,
    })
    if (succeeded(reply)) changed.set(record, { liked: !liked, count: count + (liked ? -1 : 1) })
  } catch {
    // The client has shown why.
  } finally {
    running.delete(record)
  }
}
