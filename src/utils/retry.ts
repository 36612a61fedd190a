import { emitEvent, onEvent } from '@/platform/events'
import { usePage } from '@/platform/lifecycle'
import type { Page } from '@/platform/pageStack'

declare module '@/platform/events' {
  interface GlobalEvents {
    retried: [page: Page]
  }
}

/** Answers what tells the other parts of the page that the visitor asks for another try. */
export function useRetry() {
  const page = usePage()
  return () => emitEvent('retried', page)
}

/** When what has failed is worth another try: at each "重新加载" of the page, and with the network. */
export function onRetry(work: () => unknown) {
  const page = usePage()
  onEvent('retried', (retried) => retried === page && work())
  onEvent('isConnected', () => work())
}
