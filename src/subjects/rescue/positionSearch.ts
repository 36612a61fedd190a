import { onScopeDispose, proxyRefs, ref, shallowRef } from 'vue'
import { onHide, onShow } from '@/platform/lifecycle'
import { followPosition, type Position } from '@/platform/location'
import { useMainStore } from '@/store/main'
import { kilometres } from '@/subjects/nearby/framing'
import { $toast } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import { consentsToPosition } from '@/utils/positionConsent'

/** Whether a position tells more than the known one: it is far more exact, or surely elsewhere. */
export function isBetter(found: Position, known?: Position) {
  if (!known) return true
  const { accuracy = 0 } = found
  const { accuracy: former = 0 } = known
  return accuracy < former / 2 || 1000 * kilometres(found, known) > accuracy + former
}

/**
 * Where the visitor truly stands: help near the default position would be help far away. The phone
 * goes on looking while the page is shown, and the best that it has found stays.
 */
export function usePositionSearch() {
  const store = useMainStore()
  const position = shallowRef<Position>()
  const isRefused = ref(false)
  const newest = useLatest()
  let stop = () => {}

  function take(found: Position) {
    if (!isBetter(found, position.value)) return
    position.value = found
    store.setLocation({ ...found, createTime: Date.now() })
  }
  function giveUp() {
    isRefused.value = true
    $toast('获取定位失败')
  }

  function rest() {
    newest()
    stop()
  }
  async function search() {
    rest()
    const isNewest = newest()
    isRefused.value = false
    // Without a network the question may not come up.
    const mayAsk = await consentsToPosition().catch(() => true)
    if (!isNewest()) return
    if (mayAsk) stop = followPosition(take, giveUp)
    else giveUp()
  }
  onShow(search)
  onHide(rest)
  onScopeDispose(rest)

  return proxyRefs({ position, isRefused, search })
}

export type PositionSearch = ReturnType<typeof usePositionSearch>
