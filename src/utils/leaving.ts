import { usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'
import { useTimeout } from '@/platform/timers'

/** Leaves the page once a toast has been read. As the `after` of an action it keeps that busy. */
export function useLeaveAfter(milliseconds: number) {
  const page = usePage()
  const pause = useTimeout()
  return () => new Promise<void>((left) => pause.start(() => left(leavePage(page)), milliseconds))
}
