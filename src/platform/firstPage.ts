import {
  address,
  presentEntry,
  putAboveHome,
  putPage,
  renewOnTap,
  takePlaceBelow,
  travel,
} from './browserPlaces'
import type { Page } from './page'
import { findPage, homePath, load, locate } from './pageSource'
import { platform } from './system'
import { putOnTop } from './userPages'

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
  const cover = presentEntry()
  // What lay over the page is gone with the reload.
  if (cover?.cover) await travel(cover.index - 1)
  const found = presentEntry()
  const url = address()
  const page = await createFirst(home)
  // What its former page has kept there is not for the link.
  if (!presentEntry() && url !== address())
    await takePlaceBelow(
      found?.index ?? 0,
      found && { ...found, kept: undefined, written: undefined },
    )
  const entry = presentEntry()
  const isLink = !entry?.index && !page.definition.tab
  if (isLink ? platform === 'ios' : entry?.isUntouched) renewOnTap(home)
  page.kept = entry?.kept
  page.written = entry?.written
  putOnTop(page, isLink ? 1 : (entry?.index ?? 0))
  if (isLink) putAboveHome(page)
  else putPage('replace', page)
}
