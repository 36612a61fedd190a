import { onMounted, ref } from 'vue'

/** Resolves once the next frame is drawn. */
export const nextPaint = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** Turns true once the component has been drawn for the first time. */
export function usePainted() {
  const isPainted = ref(false)
  onMounted(async () => {
    await nextPaint()
    isPainted.value = true
  })
  return isPainted
}
