import { onScopeDispose, proxyRefs, ref, shallowReactive, shallowRef, watch } from 'vue'
import { serviceTime } from '@/platform/clock'
import { onHide, onShow } from '@/platform/lifecycle'
import { followPosition, type Position } from '@/platform/location'
import { settled } from '@/platform/pageStack'
import { useInterval } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { $toast } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import { kilometres } from '@/utils/located'
import { consentsToPosition } from '@/utils/positionConsent'

/** Where the visitor is, and when the phone has last said so. */
export interface Sighting extends Position {
  seenAt: number
}

/** After so many milliseconds they may be elsewhere. */
const LIFETIME = 60_000
export const isOld = ({ seenAt }: Sighting, now = serviceTime()) => now - seenAt >= LIFETIME

/**
 * What is known after the phone has told of a position. The former one stays, seen anew, where that
 * says the same; a vague one replaces it only when it is old.
 */
export function learn(found: Position, known?: Sighting): Sighting {
  const sighting = shallowReactive({ ...found, seenAt: serviceTime() })
  if (!known) return sighting
  const { accuracy = 0 } = found
  const { accuracy: former = 0 } = known
  const isElsewhere = 1000 * kilometres(found, known) > 1.5 * Math.max(accuracy, former)
  if (isElsewhere || accuracy < 0.75 * former) return sighting
  if (accuracy > 1.5 * former) return isOld(known) ? sighting : known
  known.seenAt = sighting.seenAt
  return known
}

/**
 * Where the visitor truly stands: help near the default position would be help far away. The phone
 * goes on looking while the page is shown, and the best that it has found stays.
 */
export function usePositionSearch(given?: Sighting) {
  const store = useMainStore()
  const position = shallowRef(given)
  const isRefused = ref(false)
  const newest = useLatest()
  let stop = () => {}
  const again = useInterval()

  function take(found: Position) {
    const known = position.value
    position.value = learn(found, known)
    if (position.value !== known) store.setLocation({ ...found, createTime: Date.now() })
  }
  function giveUp() {
    isRefused.value = true
    again.stop()
    $toast('获取定位失败')
  }

  function rest() {
    newest()
    again.stop()
    stop()
  }
  function follow(maximumAge: number) {
    const former = stop
    stop = followPosition(take, giveUp, maximumAge)
    // Only now: a receiver that was turned off meanwhile would begin its long search anew.
    former()
  }
  async function search() {
    rest()
    const isNewest = newest()
    isRefused.value = false
    // Without a network the question may not come up.
    const mayAsk = await consentsToPosition().catch(() => true)
    // A way to another page takes the question back, which is no refusal.
    await settled()
    if (!isNewest()) return
    if (!mayAsk) return giveUp()
    // What the phone remembers from before would make the known position look fresh.
    follow(Math.min(LIFETIME, serviceTime() - (position.value?.seenAt ?? 0)))
    // A phone may tell nothing more of somebody who stands still.
    again.start(() => follow(0), LIFETIME / 2)
  }
  onShow(search)
  onHide(rest)
  onScopeDispose(rest)

  return proxyRefs({ position, isRefused, search })
}

export type PositionSearch = ReturnType<typeof usePositionSearch>

/**
 * Has what lies around the visitor asked for anew, one request after the other: whoever moves fast on
 * a slow network would wait for ever for the reply to the newest position.
 */
export function followWith(reload: () => Promise<unknown>, position: () => Sighting | undefined) {
  let isAsking = false
  watch(position, async () => {
    if (isAsking) return
    isAsking = true
    for (let asked: Sighting | undefined; asked !== position(); ) {
      asked = position()
      await reload()
    }
    isAsking = false
  })
}
