import { onScopeDispose, watch } from 'vue'
import { onShow } from '@/platform/lifecycle'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import { constants } from './constants'
import { $getLocation } from './globalMethods'
import { kilometres, visitorAt } from './located'

/** How long a list waits for the phone to find itself, in milliseconds. */
const PATIENCE = 1000
/** From how many kilometres on a visitor is somewhere else. */
const AWAY = 1

/**
 * Where the visitor stands, for lists that do not wait long for it. Until the phone has found
 * itself its last position stands in, or else the default one; `refresh` then asks for the right
 * distances.
 */
export function useVisitorPosition(refresh: () => unknown, explains = true) {
  const store = useMainStore()
  let position: Promise<Partial<Point>> | undefined
  /** What was answered last is where the phone has found itself. */
  let isFound = false
  let isOpen = true
  onScopeDispose(() => {
    isOpen = false
  })

  async function find(): Promise<Partial<Point>> {
    isFound = false
    const search = $getLocation(explains).then((found) => {
      isFound = Boolean(visitorAt(found))
      const { latitude, longitude } = found
      return { latitude, longitude }
    })
    const patience = new Promise<undefined>((resolve) => {
      setTimeout(resolve, PATIENCE)
    })
    const soon = await Promise.race([search, patience])
    if (soon) return soon
    const standIn = pointOf(store.cLocation) ?? constants.location
    search.then(({ latitude, longitude }) => {
      position = search
      // After a refusal the default position is all there is, and may have been asked with already.
      const isSame = latitude === standIn.latitude && longitude === standIn.longitude
      if (isOpen && !isSame) refresh()
    })
    return standIn
  }

  // The phone may find itself long after, for another page.
  watch(
    () => store.visitor,
    (visitor) => {
      if (!visitor || !position || isFound) return
      isFound = true
      position = Promise.resolve(visitor)
      refresh()
    },
  )

  // A page that was left open may be looked at far from there.
  onShow(async () => {
    if (!isFound) return
    const now = visitorAt(await $getLocation(false))
    const before = await position
    if (!isOpen || !now || !before || kilometres(before, now) < AWAY) return
    position = Promise.resolve(now)
    refresh()
  })

  return {
    read: () => {
      position ??= find()
      return position
    },
    /** The next reading looks for the visitor anew. */
    forget: () => {
      position = undefined
    },
  }
}
