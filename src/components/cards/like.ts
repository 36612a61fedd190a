import { useMainStore } from '@/store/main'
import { collectionType, setLike } from '@/subjects/collections/api'
import { keepLike, likeOn } from '@/subjects/collections/givenLikes'
import { flipped } from '@/subjects/collections/marks'
import type { CultureRecord } from '@/subjects/content/api'
import { ask } from '@/utils/ask'
import { $goLogin } from '@/utils/globalMethods'
import { tellSilentFailure } from '@/utils/http'

const running = new WeakSet<CultureRecord>()

const itemOf = ({ id }: CultureRecord) => ({ type: collectionType.culture, sourceId: id })

export const likeOf = (record: CultureRecord) =>
  likeOn(itemOf(record), record.liked, record.thumbsUpNum)

/** Likes a culture content, or takes the like back; answers the new state if it changed. */
export async function toggleLike(record: CultureRecord) {
  const { token, userInfo } = useMainStore()
  if (!token) return void $goLogin().catch(() => {})
  if (running.has(record)) return
  running.add(record)
  const next = flipped(likeOf(record))
  try {
    await ask(setLike, {
      ...itemOf(record),
      status: next.active ? 1 : 0,
      velmoUser: userInfo.id,
    })
    keepLike(itemOf(record), next)
    return next
  } catch (failure) {
    tellSilentFailure(failure)
  } finally {
    running.delete(record)
  }
}
