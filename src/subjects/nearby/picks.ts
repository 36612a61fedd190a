import { computed, shallowRef } from 'vue'
import { onParentMessage } from '@/platform/embedding'
import { usePage } from '@/platform/lifecycle'
import { useTimeout } from '@/platform/timers'
import { getProperty } from '@/subjects/properties/properties'
import { type Property, readProperty } from '@/subjects/properties/readers'

/** A designer posts a message for every change; the list waits for the last of a burst. */
const PAUSE = 200

/**
 * Gives what reads the operators' choice of places: from a server property, or, inside the page
 * designer, from its messages. The reader is a new one whenever the choice has changed.
 */
export function usePicks<Key extends 'trafficConfig' | 'travelConfig'>(key: Key) {
  const read = readProperty[key] as (value: unknown) => Property<Key> | undefined
  const posted = shallowRef<Property<Key>>()
  const isEmbedded = 'hideBar' in usePage().options
  const pause = useTimeout()
  if (isEmbedded)
    onParentMessage((data) => {
      const config = read((data as { config?: unknown } | null)?.config)
      if (!config) return
      pause.start(() => {
        posted.value = config
      }, PAUSE)
    })

  return computed(() => {
    let config = posted.value
    return async () => {
      if (!isEmbedded) config ??= (await getProperty(key)) as Property<Key> | undefined
      return config
    }
  })
}
