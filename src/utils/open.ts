import {
  $getPage,
  findPage,
  leaveByItself,
  type Page,
  push,
  relaunch,
  replace,
  switchTab,
} from '@/platform/pageStack'
import { pageUrl } from '@/platform/query'
import type { PageUrl } from '@/platform/routes'
import { pause } from '@/platform/timers'

// Ways to a page on a tap. None rejects: the page stack itself tells the visitor of a page that
// cannot be fetched.
const onTap =
  (go: (url: PageUrl) => Promise<void>) =>
  (route: PageUrl, query?: Record<string, unknown>): Promise<void> =>
    go(pageUrl(route, query)).catch(() => {})

/** Opens a page above the current one; a tab page is switched to. */
export const open = onTap((url) => (findPage(url)?.tab ? switchTab(url) : push(url)))

/** Opens a page in place of the current one; a tab page is switched to. */
export const openInstead = onTap((url) => (findPage(url)?.tab ? switchTab(url) : replace(url)))

/** Closes the pages above the tabs and shows a tab page as it was left. */
export const openTab = onTap((url) => switchTab(url))

/** Closes everything, tab pages included, and opens one page. */
export const openAlone = onTap((url) => relaunch(url))

/** Leaves the page on top once a toast has been read. */
export async function leaveAfter(milliseconds: number) {
  const page = $getPage() as Page
  await pause(milliseconds)
  await leaveByItself(page)
}
