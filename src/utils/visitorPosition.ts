import { onScopeDispose } from 'vue'
import type { Point } from '@/platform/map/types'
import { useMainStore } from '@/store/main'
import { $getLocation } from './globalMethods'

/** How long a list waits for the phone to find itself, in milliseconds. */
const PATIENCE = 1000

/**
 * Where the visitor stands, for lists that do not wait long for it. Until the phone has found
 * itself its last position stands in, if there is one; `refresh` then asks for the right distances.
 */
export function useVisitorPosition(refresh: () => unknown, explains = true) {
  let position: Promise<Partial<Point>> | undefined
  let isOpen = true
  onScopeDispose(() => {
    isOpen = false
  })

  async function find(): Promise<Partial<Point>> {
    const search = $getLocation(explains).then(({ latitude, longitude }) => ({
      latitude,
      longitude,
    }))
    const patience = new Promise<undefined>((resolve) => {
      setTimeout(resolve, PATIENCE)
    })
    const soon = await Promise.race([search, patience])
    if (soon) return soon
    search.then(() => {
      position = search
      if (isOpen) refresh()
    })
    const { latitude, longitude } = useMainStore().cLocation
    return { latitude, longitude }
  }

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
