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

/** At each "重新加载" of the page: the parts that have no button of their own follow it. */
export function onRetry(work: () => unknown) {
  const page = usePage()
  onEvent('retried', (retried) => retried === page && work())
}
