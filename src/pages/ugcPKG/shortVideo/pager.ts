import { proxyRefs, type Ref, ref, watch } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { isSame } from '@/utils/ids'

/** Which slide of a snapping column fills most of it; -1 until there are any. */
export function usePager(
  scroller: Readonly<Ref<HTMLElement | null>>,
  slides: () => readonly { id: string }[],
  startId?: string,
) {
  const index = ref(-1)

  // The slide on the screen stays there, whatever comes and goes around it.
  watch(
    slides,
    (list, before) => {
      const shownId = before[index.value]?.id ?? startId
      const place = list.findIndex(({ id }) => isSame(id, shownId))
      index.value = place < 0 ? Math.max(0, Math.min(index.value, list.length - 1)) : place
    },
    { flush: 'sync' },
  )

  function placeOnScreen() {
    const { scrollTop = 0, clientHeight } = scroller.value ?? {}
    return clientHeight ? Math.round(scrollTop / clientHeight) : index.value
  }

  function follow() {
    index.value = placeOnScreen()
  }

  function settle() {
    if (placeOnScreen() === index.value) return
    const top = index.value * (scroller.value?.clientHeight ?? 0)
    scroller.value?.scrollTo({ top, behavior: 'instant' })
  }
  // A hidden element forgets its scroll position in some browsers.
  watch([slides, usePage().visible], settle, { flush: 'post' })

  /** The slide is on the screen, or one swipe away. */
  const isNear = (slide: number) => index.value >= 0 && Math.abs(slide - index.value) <= 1

  return proxyRefs({ index, follow, isNear })
}
