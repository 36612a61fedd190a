import { proxyRefs, type Ref, ref, watch } from 'vue'
import { usePage } from '@/platform/lifecycle'

/** Which slide of a snapping column fills most of it; -1 until it has been sent to one. */
export function usePager(scroller: Readonly<Ref<HTMLElement | null>>) {
  const index = ref(-1)

  function jumpTo(slide: number) {
    index.value = slide
    scroller.value?.scrollTo({ top: slide * scroller.value.clientHeight, behavior: 'instant' })
  }

  function follow() {
    const { scrollTop = 0, clientHeight } = scroller.value ?? {}
    if (clientHeight) index.value = Math.round(scrollTop / clientHeight)
  }

  // A hidden element forgets its scroll position in some browsers.
  watch(usePage().visible, (visible) => visible && jumpTo(index.value), { flush: 'post' })

  /** The slide is on the screen, or one swipe away. */
  const isNear = (slide: number) => index.value >= 0 && Math.abs(slide - index.value) <= 1

  return proxyRefs({ index, jumpTo, follow, isNear })
}
