import { nextTick, onMounted, onScopeDispose, type Ref, ref } from 'vue'
import { usePage } from '@/platform/lifecycle'

/** Turns true once an element comes within one screen of being seen, and stays so. */
export function useNearScreen(element: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  const isNear = ref(false)
  let observer: IntersectionObserver | undefined

  onMounted(async () => {
    // The page has its scroll container only now.
    await nextTick()
    if (!element.value) return
    observer = new IntersectionObserver(
      (entries) => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        isNear.value = true
        observer?.disconnect()
      },
      { root: page.element, rootMargin: '100% 0px' },
    )
    observer.observe(element.value)
  })
  onScopeDispose(() => observer?.disconnect())

  return isNear
}
