import { onScopeDispose, shallowRef, watch } from 'vue'
import type { NoticeContent } from '@/subjects/layouts/widgets'
import { latest } from '@/utils/latest'
import { onRetry } from '@/utils/retry'

interface Sources<T> {
  /** The rows of the city. */
  auto: () => Promise<T[]>
  chosen: (query: { ids: string[] | null; orderIds: true; status: 1 }) => Promise<T[]>
}

/**
 * The rows that a notice widget shows; undefined until they have come. They follow the settings,
 * and changes in quick succession ask once.
 */
export function useNotices<T>(settings: () => NoticeContent, { auto, chosen }: Sources<T>) {
  const rows = shallowRef<T[]>()
  const newest = latest()

  async function load() {
    const isNewest = newest()
    const { model, ids } = settings()
    const ask = () => {
      if (model === 'auto') return auto()
      if (!ids.length) return []
      return chosen({ ids: model === 'manual' ? ids : null, orderIds: true, status: 1 })
    }
    try {
      const found = await ask()
      if (isNewest()) rows.value = found
    } catch {
      // What was shown stays.
      if (isNewest()) rows.value ??= []
    }
  }

  let timer: ReturnType<typeof setTimeout>
  watch(
    settings,
    () => {
      clearTimeout(timer)
      timer = setTimeout(load, 200)
    },
    { immediate: true, deep: true },
  )
  onScopeDispose(() => clearTimeout(timer))
  onRetry(load)
  return rows
}
