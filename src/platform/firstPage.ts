import { address, record, renewOnTap, takePlaceBelow, travel } from './browserPlaces'
import type { Page } from './page'
import { findPage, homePath, load, locate } from './pageSource'
import { platform } from './system'
import { place } from './userPages'

/**
 * The app is nothing without its first page: it tries until the network is there. A link that is
 * followed meanwhile counts in place of the first.
 */
async function createFirst(home: string): Promise<Page> {
  for (let attempt = 1; ; attempt++) {
    const url = address()
    const linked = findPage(url)
    try {
      // A transparent page needs another one below it.
      const page = await load(locate(linked && !linked.overlay ? url : home)).catch((failure) => {
        if (attempt % 3) throw failure
        return load(locate(home))
      })
      if (url === address()) return page
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 3000))
    }
  }
}

/** Opens the page of the address, or else the home page. */
export async function openFirst() {
  const home = homePath()
  // What lay over the page is gone with the reload.
  if (history.state?.cover) await travel(history.state.index - 1)
  const { state } = history
  const url = address()
  const page = await createFirst(home)
  if (!history.state && url !== address()) await takePlaceBelow(state?.index ?? 0, state)
  const isLink = history.state?.index === undefined && !page.definition.tab
  // A page opened from a link gets the home page below it in the history.
  if (isLink) history.replaceState({ index: 0 }, '', `#${home}`)
  if (isLink ? platform === 'ios' : history.state?.isUntouched) renewOnTap(home)
  page.kept = history.state?.kept
  place(page, isLink ? 1 : (history.state?.index ?? 0))
  record(page, isLink ? 'pushState' : 'replaceState')
}
