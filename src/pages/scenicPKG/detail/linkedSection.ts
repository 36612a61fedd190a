import { type Ref, watch } from 'vue'
import { usePage } from '@/platform/lifecycle'

/**
 * Scrolls to the section that the page's link names. Those above it come one by one and push it
 * down, so the page follows it until the visitor takes over.
 */
export function useLinkedSection(sections: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  const { elementId } = page.options
  if (!elementId) return

  watch(sections, (box, _, onCleanup) => {
    const linked = [...(box?.children ?? [])].find(({ id }) => id === elementId)
    if (!box || !linked) return
    const sizes = new ResizeObserver(() => linked.scrollIntoView())
    const stop = () => sizes.disconnect()
    sizes.observe(box)
    for (const input of ['pointerdown', 'wheel', 'keydown'])
      page.element?.addEventListener(input, stop, { once: true, passive: true })
    onCleanup(stop)
  })
}
