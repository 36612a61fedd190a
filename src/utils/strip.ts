import { type Ref, watch } from 'vue'
import { onDrawn } from '@/platform/lifecycle'

/** Scrolls a strip of tabs sideways so that the current one is in the middle. */
export function useChosenInView(strip: Readonly<Ref<HTMLElement | null>>, source: () => unknown) {
  function center(behavior: ScrollBehavior) {
    const tab = strip.value?.querySelector<HTMLElement>('[aria-current], [aria-selected="true"]')
    if (!strip.value || !tab) return
    // A new strip shows its first tab as it is, and measuring would lay out the whole page.
    if (behavior === 'auto' && tab === strip.value.firstElementChild) return
    strip.value.scrollTo?.({
      left: tab.offsetLeft - (strip.value.clientWidth - tab.offsetWidth) / 2,
      behavior,
    })
  }
  onDrawn(() => center('auto'))
  watch([strip, source], (_, [stripBefore]) => center(stripBefore ? 'smooth' : 'auto'), {
    flush: 'post',
  })
}
