import { onScopeDispose } from 'vue'

/** Runs `work` once it has not been called for a while; what still waits ends with the component. */
export function useDebounce(work: () => unknown, milliseconds = 300) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return () => {
    clearTimeout(timer)
    timer = setTimeout(work, milliseconds)
  }
}
