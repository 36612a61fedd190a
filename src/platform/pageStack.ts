/**
 * The open pages, and how the phone's back leads through them.
 *
 * - The stack (`userPages.ts`) holds the open pages, the lowest first. Tab pages live on beside it.
 * - Each page on it has a place in the browser's history with the same index (`browserPlaces.ts`), so
 *   the phone's back is the browser's, and a reload finds a page again by the address of its place.
 * - Operations run in turn, and each leaves both in step: `goElsewhere` for a way that the visitor
 *   takes, which gives up the page that they were waiting for, and `inTurn` for all else.
 * - A cover, such as the code scanner, is a page whose place has no address of its own. It is gone
 *   after a reload.
 * - Below the lowest page, back would leave the app. While a popup is open there, one more place is
 *   held above that page, and back closes the popup.
 * - Each user has pages of their own; another user's wait as they were left.
 *
 * See also tests/stack.spec.ts, leaving.spec.ts, session.spec.ts and tabs.spec.ts.
 */

import { type Component, nextTick, watch } from 'vue'
import {
  address,
  closeLayers,
  dropPlace,
  inTurn,
  isKeptOpen,
  presentEntry,
  pressBack,
  putAboveHome,
  putEntry,
  putPage,
  screenLayers,
  settleBack,
  travel,
  watchPlaces,
} from './browserPlaces'
import { openFirst } from './firstPage'
import { idle } from './frames'
import { Page, report } from './page'
import {
  findPage,
  homePath,
  isFetched,
  load,
  locate,
  type Pages,
  preparePage,
  usePages,
} from './pageSource'
import type { PageUrl, Route } from './routes'
import { Told } from './told'
import {
  $getPage,
  close,
  closeDownTo,
  exchangePages,
  openPages,
  ownLeft,
  putOnTop,
  stack,
  tabAt,
  tabs,
} from './userPages'

export { closeOnBack, isWaiting, keepWritten, remember, settled, showWait } from './browserPlaces'
export * from './page'
export { findPage, preparePage } from './pageSource'
export {
  $getPage,
  drawnPages,
  leftBehind,
  openPages,
  pageBelow,
  pageCount,
  seenPage,
} from './userPages'

function refreshVisibility() {
  for (const page of openPages()) {
    const above = stack.slice(stack.indexOf(page) + 1)
    page.visible.value = stack.includes(page) && above.every(({ definition }) => definition.overlay)
    if (page.visible.value) page.isLaidOut.value = false
  }
}

/** A page whose first replies are quick, within so many ms, moves in with them and not blank. */
const PATIENCE = 100

const drawFilled = (page: Page) =>
  new Promise<void>((resolve) => {
    const isFilled = () => page.isBuilt.value && !page.blanks.value
    const draw = () => {
      stop?.()
      clearTimeout(timer)
      refreshVisibility()
      resolve()
    }
    const timer = setTimeout(draw, PATIENCE)
    // Told behind what has built or filled the page, and before anything in it measures itself.
    const stop = isFilled() ? undefined : watch(isFilled, draw)
    if (!stop) draw()
  })

/** Draws the top page and tells it that it is seen, before anything else that is to be done. */
async function reveal(andThen?: () => void) {
  const page = $getPage()
  // Nothing stands on the screen in the meantime when the app starts.
  const waits = page && !page.wasShown && openPages().some(({ visible }) => visible.value)
  const drawn = waits ? drawFilled(page) : refreshVisibility()
  await nextTick()
  // Its first request may have found another user, who has a page of their own there.
  $getPage()?.emit('show')
  andThen?.()
  await drawn
}

async function create(url: string, get: typeof load, tab?: boolean) {
  const page = await get(locate(url, tab))
  return ownLeft(page) ?? page
}

let opening: { url: string; result: Promise<void> } | null = null

/** The wait for a page that the visitor has asked for. */
let waiting: AbortController | null = null

/**
 * Loads a page unless the visitor goes elsewhere meanwhile. One that takes the place of another comes
 * all the same: that may have been paid, and is not to be used again.
 */
async function loadWanted(target: ReturnType<typeof locate>) {
  const wait = new AbortController()
  waiting = wait
  const givenUp = new Promise<never>((_, reject) => {
    wait.signal.addEventListener('abort', () => reject(new Told('given up')))
  })
  try {
    return await Promise.race([load(target, wait.signal), givenUp])
  } finally {
    waiting = null
  }
}

/** Gives up the page that the visitor has asked for, and waits for no longer. */
export const stay = () => waiting?.abort()

/** A navigation by the visitor, who no longer waits for a page that is still being fetched. */
function goElsewhere<T>(operation: () => Promise<T>) {
  stay()
  return inTurn(operation)
}

/** Opens a page above the current one. A second tap on the same link opens nothing twice. */
export function push(url: PageUrl, connection?: unknown): Promise<void> {
  if (opening?.url === url) return opening.result
  // What opens by itself, such as an announcement, leaves the visitor's own way alone.
  const isOverlay = findPage(url)?.overlay
  const result = (isOverlay ? inTurn : goElsewhere)(async () => {
    const target = locate(url, false)
    const below = $getPage()
    const index = below ? below.index + 1 : 0
    const addPlace = () => putEntry('push', { index }, target.url)
    const isHere = !(target.component instanceof Promise)
    // The place comes before a page that takes long, so that the phone's back gives that up.
    if (!isHere) {
      below?.emit('depart')
      addPlace()
    }
    try {
      const created = await (isOverlay ? load : loadWanted)(target)
      if (below?.isAway) throw new Told('whoever asked for it has left')
      created.connection = connection ?? null
      const page = ownLeft(created) ?? created
      // What is given belongs to whoever's page gives it.
      if (connection) page.owner = below?.owner
      putOnTop(page, index)
    } catch (error) {
      if (!isHere) await dropPlace(index)
      throw error
    }
    // By now the page has said what it keeps.
    await reveal(isHere ? () => putPage('push', $getPage() as Page) : undefined)
  })
  opening = { url, result }
  const forget = () => {
    if (opening?.result === result) opening = null
  }
  result.then(forget, forget)
  return result
}

/**
 * Covers the current page with a screen that has no address, such as the code scanner. It closes
 * like any page; a reload opens the page below it.
 */
export const cover = (screen: Component): Promise<void> =>
  inTurn(async () => {
    const below = $getPage()
    if (!below) throw new Error('no page to cover')
    const page = new Page({ path: below.path, custom: true, common: true }, {}, screen, below.url)
    putOnTop(page, below.index + 1)
    putEntry('push', { index: page.index, cover: true }, page.url)
    await reveal()
  })

/** Opens a page in place of the current one. */
export const replace = (url: PageUrl): Promise<void> =>
  goElsewhere(async () => {
    const page = await create(url, load, false)
    const index = $getPage()?.index
    // The phone may have gone back while the visitor waited.
    if (index && presentEntry()) await travel(index)
    closeDownTo(stack.length - 1)
    putOnTop(page, index || 1)
    if (index) putPage('replace', page)
    else putAboveHome(page)
    await reveal()
  })

/** Puts a page alone on the stack. */
async function stand(page: Page) {
  await travel(0, stack)
  closeDownTo(0)
  const { tab } = page.definition
  putOnTop(page, tab ? 0 : 1)
  await reveal(() => (tab ? putPage('replace', page) : putAboveHome(page)))
}

async function startAgain(url: string) {
  const page = await create(url, load)
  const hidden = [...tabs.values()].filter((tab) => !stack.includes(tab))
  tabs.clear()
  for (const tab of hidden) close(tab)
  await stand(page)
}

/** Closes everything, tab pages included, and opens one page. */
export const relaunch = (url: PageUrl): Promise<void> => goElsewhere(() => startAgain(url))

export const switchTab = (url: PageUrl): Promise<void> =>
  goElsewhere(async () => {
    const page = tabAt(url) ?? (await create(url, loadWanted, true))
    if (page !== $getPage()) await stand(page)
  })

/** Builds a tab page, unseen, that the visitor is likely to turn to, if its code is here. */
export async function prepareTab(route: Route) {
  const page = await inTurn(async () => {
    if (tabAt(route) || !isFetched(route)) return
    const created = await load(locate(route, true))
    tabs.set(created.path, created)
    return created
  })
  await idle()
  if (page) page.isLaidOut.value = !page.visible.value
}

/** The finger is on what leads to a tab page. */
export function approachTab(route: Route) {
  preparePage(route)
  const page = tabAt(route)
  if (page && !page.wasShown) page.emit('approach')
}

const pagesAbove = (index: number) => stack.filter((page) => page.index > index)

async function descendTo(index: number) {
  await travel(index, pagesAbove(index))
  await showPlace()
}

async function descend(count: number) {
  const left = Math.max(1, stack.length - count)
  // After a reload the pages below are known to the browser only.
  const index = stack.length > 1 ? stack[left - 1].index : ($getPage()?.index ?? 0) - 1
  if (index < 0) throw new Error('no page below')
  await descendTo(index)
}

/** What is put aside with its login asks nothing, and its page would only ask for that login. */
const asksFirst = ({ holdsDraft, hooks }: Page) => holdsDraft && hooks.backPress.size > 0

/**
 * Takes a way that closes several pages. What is half-written there asks first, each on its own page and
 * the newest before the others.
 */
async function goPast(closed: Page[], goOn: () => Promise<void>): Promise<void> {
  const written = closed.findLast(asksFirst)
  if (!written) return goOn()
  await descendTo(written.index)
  const next = () => goPast(closed.slice(0, closed.indexOf(written)), goOn)
  // It may have arrived meanwhile.
  if (!isKeptOpen(written, () => goElsewhere(next))) await next()
}

/** Goes back; rejects where there is no page below. */
export const back = (count = 1): Promise<void> => goElsewhere(() => descend(count))

const leave = (go: typeof inTurn, page?: Page): Promise<void> =>
  go(async () => {
    if (page === $getPage()) await descend(1)
  }).catch(() => relaunch(homePath()))

/**
 * Leaves a page, also one that was opened alone. Nothing happens where it has been left already, as
 * by the first of two taps.
 */
export const leavePage = (page = $getPage()) =>
  leave(page === $getPage() ? goElsewhere : inTurn, page)

/** The same without a tap: whoever is on the way to another page gets there. */
export const leaveByItself = (page: Page) => leave(inTurn, page)

/** The phone passes from one user, or from nobody, to another. */
export function passToUser(user?: string, former?: string) {
  exchangePages(user, former)
  // Where the login page is on top, the visitor sees none of this yet.
  if (!user || $getPage()?.definition.common) return
  // Another window has logged them in: what was asked before, such as for a login, is out of date.
  for (const close of screenLayers) close()
  refreshVisibility()
  settleBack()
}

/** The back button of a title bar, which a page can hold up like the phone's own. */
export function pressBackButton() {
  const page = $getPage()
  if (page && !isKeptOpen(page)) leavePage(page)
}

/** The title bar's way home. */
export const goHome = () =>
  goElsewhere(() => goPast([...stack], () => startAgain(homePath()))).catch(() => {})

/** Follows the phone's own back and forward, and an address that is typed or followed. */
async function follow() {
  const top = $getPage()
  if (!top) return
  const isLink = !presentEntry()
  const { index, cover } = presentEntry() ?? { index: top.index + 1 }
  if (isLink) putEntry('replace', { index })
  // Forward to a cover, which is gone for good.
  if (index > top.index && cover) return travel(top.index)
  const isBack = index < top.index
  if (isBack && pressBack(top)) return travel(top.index)
  closeLayers(top)
  const url = address()
  // A link to a tab page closes all that is open, and a long press on the phone's back several pages.
  const closed = findPage(url)?.tab && !isBack ? [...stack] : pagesAbove(index)
  if (closed.some(asksFirst))
    return goPast(closed, () => (isBack ? descendTo(index) : startAgain(url)))
  // An open tab page would not hear what else the link says, such as a city.
  if (isLink && tabAt(url) && url.includes('?')) return startAgain(url)
  await showPlace()
}

const followBrowser = () => goElsewhere(follow).catch(report)

/**
 * Shows the page of the present place in the history. One that no open page holds (after a reload,
 * or forward again) is opened anew from its address.
 */
async function showPlace() {
  const top = $getPage() as Page
  const entry = presentEntry()
  // A link that was followed meanwhile has a turn of its own.
  if (!entry || top.index === entry.index) return
  const { index, kept, written } = entry
  const left = stack.filter((page) => page.index <= index).length
  if (stack[left - 1]?.index === index) closeDownTo(left)
  else {
    // A page below was here before, and soon is again.
    const get = index > top.index ? loadWanted : load
    const page = tabAt(address()) ?? (await create(address(), get).catch(() => null))
    if (!page) return dropPlace(index, top.index)
    page.kept ??= kept
    page.written ??= written
    // Not what waits there for an opener of its own.
    if (top.answer?.route === top.path) page.answer = top.answer
    if (page.definition.tab) return stand(page)
    closeDownTo(left)
    putOnTop(page, index)
  }
  await reveal()
}

/** Opens the first page, and follows the browser from then on. */
export async function startPages(pages: Pages) {
  usePages(pages)
  watchPlaces(followBrowser)
  await inTurn(async () => {
    await openFirst()
    await reveal()
  })
}
