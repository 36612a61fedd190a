import { computed, shallowRef, watch } from 'vue'
import { parseJson } from '@/platform/query'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { propertyValue } from '@/subjects/properties/api'
import { readProperty } from '@/subjects/properties/readers'
import { ask } from '@/utils/ask'
import { latest } from '@/utils/latest'
import { useReason } from '@/utils/reason'
import { onRetry } from '@/utils/retry'
import { onTabReturn } from '@/utils/tabItemClick'

/** The configuration seen last, as its server text: the app opens filled. */
interface Known {
  areaCode: string
  text: string
}
const KEY = 'homeConfig'

/** What the operators set for the home tab of the chosen city, and whether that did not come. */
export function useHomeConfig() {
  const store = useMainStore()
  const source = shallowRef<string>()
  const hasFailed = shallowRef(false)
  const newest = latest()
  const reason = useReason()

  async function load() {
    const { areaCode } = store.city
    if (!areaCode) return
    const isNewest = newest()
    hasFailed.value = false
    try {
      const found = (await ask(propertyValue, { k: KEY, areaCode })) || '{}'
      if (!isNewest()) return
      hasFailed.value = !readProperty.homeConfig(parseJson(found))
      if (hasFailed.value) return
      source.value = found
      storage.set(KEY, { areaCode, text: found } satisfies Known)
    } catch (failure) {
      if (!isNewest()) return
      hasFailed.value = true
      // What is known of it stays, and nobody misses the rest.
      if (!source.value) reason.tell(failure)
    }
  }

  watch(
    () => store.city.areaCode,
    (areaCode) => {
      const known = storage.get<Known>(KEY)
      source.value = known && known.areaCode === areaCode ? known.text : undefined
      reason.begin()
      load()
    },
    { immediate: true },
  )
  onTabReturn(load)
  onRetry(load)

  return { config: computed(() => readProperty.homeConfig(parseJson(source.value))), hasFailed }
}
