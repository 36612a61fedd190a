import { computed, shallowRef, watch } from 'vue'
import { onEvent } from '@/platform/events'
import { parseJson } from '@/platform/query'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import type { HomeConfig } from '@/subjects/home/api'
import { propertyValue } from '@/subjects/properties/api'
import { ask } from '@/utils/ask'
import { latest } from '@/utils/latest'
import { onRetry } from '@/utils/retry'
import { onTabReturn } from '@/utils/tabItemClick'

/** The configuration seen last, as its server text: the app opens filled. */
interface Known {
  areaCode: string
  text: string
}
const KEY = 'homeConfig'

/** What the operators set for the home tab of the chosen city; undefined until it is known. */
export function useHomeConfig() {
  const store = useMainStore()
  const text = shallowRef<string>()
  const newest = latest()

  async function load() {
    const { areaCode } = store.city
    if (!areaCode) return
    const isNewest = newest()
    try {
      const data = await ask(propertyValue, { k: KEY, areaCode })
      if (!isNewest() || (data && !parseJson<HomeConfig>(data))) return
      text.value = data || '{}'
      storage.set(KEY, { areaCode, text: text.value } satisfies Known)
    } catch {
      // What is shown stays.
    }
  }

  watch(
    () => store.city.areaCode,
    (areaCode) => {
      const known = storage.get<Known>(KEY)
      text.value = known && known.areaCode === areaCode ? known.text : undefined
      load()
    },
    { immediate: true },
  )
  onTabReturn(load)
  onEvent('isConnected', load)
  onRetry(load)

  return computed(() => parseJson<HomeConfig>(text.value))
}
