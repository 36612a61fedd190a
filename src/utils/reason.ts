import { usePage } from '@/platform/lifecycle'
import { tellRefusal } from './failure'
import { onRetry } from './retry'

/**
 * Says why a service refuses something that stands on the page: once to whoever waits for it, and
 * again only where they have asked for it again.
 */
export function useReason(isQuiet = false) {
  const page = usePage()
  const reason = {
    isAwaited: true,
    tell(failure: unknown) {
      if (reason.isAwaited && !isQuiet) reason.isAwaited = !tellRefusal(page, failure)
    },
  }
  onRetry(() => {
    reason.isAwaited = true
  })
  return reason
}
