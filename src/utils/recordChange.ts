import { emitEvent, onEvent } from '@/platform/events'
import { usePage } from '@/platform/lifecycle'
import type { Page } from '@/platform/pageStack'

declare module '@/platform/events' {
  interface GlobalEvents {
    recordChanged: [id: string, isGone: boolean, by: Page]
  }
}

/** Answers what tells the other pages that the visitor has changed a record, or deleted it. */
export function useRecordChange() {
  const page = usePage()
  return (id: string, { isGone = false } = {}) => emitEvent('recordChanged', id, isGone, page)
}

/** When another page has done that. */
export function onRecordChange(work: (id: string, isGone: boolean) => unknown) {
  const page = usePage()
  onEvent('recordChanged', (id, isGone, by) => by !== page && work(id, isGone))
}
