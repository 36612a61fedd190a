import { shallowRef } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { type Page, pageBelow } from '@/platform/pageStack'

/** What a page offers to the search picker that opens above it. */
export interface PickerSearch<T> {
  searchMethod: (keyword: string) => Promise<readonly T[]>
  /** The field of a hit that is shown as its title. */
  viewKey?: keyof T & string
  /** Takes a picked hit while the picker stays open. */
  clickList?: (hit: T) => unknown
}

interface Caller extends PickerSearch<object> {
  pick: (hit: object) => void
}

const callers = new WeakMap<Page, Caller>()

/**
 * Lets the search picker search for the calling page. A page that offers no `clickList` finds the
 * picked hit in the answered `searchData` once the picker has closed, and empties it after use.
 */
export function offerSearch<T extends object>(search: PickerSearch<T>) {
  const searchData = shallowRef<T>()
  const pick = (hit: T) => {
    searchData.value = hit
  }
  callers.set(usePage(), { ...search, pick } as unknown as Caller)
  return searchData
}

/** What the page below offers; nothing after a reload, which leaves the picker alone. */
export function offeredSearch(picker: Page) {
  const below = pageBelow(picker)
  return below && callers.get(below)
}
