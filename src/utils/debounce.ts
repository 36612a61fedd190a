import { useTimeout } from '@/platform/timers'

/** Runs `work` once it has not been called for a while; what still waits ends with the component. */
export function useDebounce(work: () => unknown, milliseconds = 300) {
  const timeout = useTimeout()
  return () => timeout.start(work, milliseconds)
}
