import { usePage } from '@/platform/lifecycle'
import { tellRefusal } from './failure'
import { onRetry } from './retry'

/**
 * Says why a service refuses something that stands on the page: once to whoever waits for it, and
 * again only where they ask for it again.
 */
export function useReason(isQuiet = false) {
  const page = usePage()
  /** The visitor waits for it, and has not read yet why it does not come. */
  let isAwaited = !isQuiet
  let isTold = false
  onRetry(() => {
    isAwaited ||= isTold
  })
  return {
    /** It is asked for anew. */
    begin() {
      isAwaited = !isQuiet
    },
    /** The visitor asks for it by hand, and is told also of what is quiet. */
    insist() {
      isAwaited = true
    },
    came() {
      isAwaited = isTold = false
    },
    tell(failure: unknown) {
      if (!isAwaited) return
      isTold = tellRefusal(page, failure)
      isAwaited = !isTold
    },
  }
}
