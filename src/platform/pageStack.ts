import { type Component, nextTick, ref, shallowReactive, watch } from 'vue'
import { idle } from './frames'
import { Page, report } from './page'
import {
  create as createPage,
  findPage,
  homePath,
  load,
  locate,
  type PageSource,
  pageAt,
  preparePage,
  split,
  usePages,
} from './pageSource'
import type { PageUrl, Route } from './routes'
import { platform } from './system'

export * from './page'
export { findPage, type PageSource, preparePage } from './pageSource'

/** The stack, bottom first. Its first entry is a tab page, or a page opened from outside. */
const stack = shallowReactive<Page[]>([])
/** Tab pages stay alive until a relaunch. */
const tabs = shallowReactive(new Map<string, Page>())

/** Closed by another user, with what its own one has begun to write there. */
const waitingPages = shallowReactive(new Set<Page>())

export const openPages = () => [...new Set([...tabs.values(), ...stack])]
/** The same with those of other users, which wait out of sight. */
export const drawnPages = () => [...openPages().flatMap(({ twins }) => twins), ...waitingPages]
export const $getPage = (): Page | undefined => stack.at(-1)
export const pageCount = () => stack.length
/** The page that a page covers; undefined for one that was opened alone. */
export const pageBelow = (page: Page): Page | undefined => stack[stack.indexOf(page) - 1]

/** The visitor waits for a page. */
export const isWaiting = ref(false)

async function showWait<T>(work: Promise<T>) {
  const timer = setTimeout(() => {
    isWaiting.value = true
  }, 300)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    isWaiting.value = false
  }
}

// Operations run one after another: each finds the stack and the browser's history settled.
let last: Promise<unknown> = Promise.resolve()
function inTurn<T>(operation: () => Promise<T>): Promise<T> {
  const result = last.then(releaseBack).then(() => showWait(operation()))
  last = result.catch(() => {}).then(holdBack)
  return result
}

/** Resolves once the navigation under way, the start of the app included, is done. */
export const settled = () => last

/** A link has opened the app on an iPhone, and nobody has tapped on anything yet. */
let isUntouched = false

const record = ({ index, kept, url }: Page, method: 'pushState' | 'replaceState') =>
  history[method]({ index, kept, isUntouched }, '', `#${url}`)

/**
 * Changes what a reload, or a later way back, finds in the place of the top page: something that it
 * keeps there for itself, or the address of another page that takes its place.
 */
export function remember(page: Page, found: Partial<Pick<Page, 'url' | 'kept'>>) {
  Object.assign(page, found)
  inTurn(async () => {
    if (page === $getPage()) record(page, 'replaceState')
  }).catch(report)
}

/** Safari forgets the state of the present place when a page inside a web view adds one of its own. */
function keepPlace() {
  const page = $getPage()
  if (page && !history.state && address() === page.url) record(page, 'replaceState')
}

let arrived: (() => void) | null = null
/** Moves to a place in the browser's history and waits until it is there. */
async function travel(index: number) {
  const { navigation } = window as { navigation?: Navigation }
  // Links followed inside a web view leave places of their own. `navigation` passes over them; older
  // browsers stop there, mostly without a word, and have to be sent on.
  for (let tries = navigation ? 1 : 30; tries > 0; tries--) {
    keepPlace()
    const steps = index - (history.state?.index ?? 0)
    if (steps === 0) return
    await new Promise<void>((resolve) => {
      arrived = resolve
      const place = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
      if (place) navigation?.traverseTo(place.key).committed?.catch(() => {})
      else history.go(steps)
      // The browser says nothing where the place is gone.
      setTimeout(resolve, navigation ? 1000 : 300)
    })
    arrived = null
    keepPlace()
    // A link that was followed meanwhile has taken the place for which this set out.
    if (!history.state) return void followBrowser()
  }
}

/** Puts an address that was just followed into the place below it, with the state of that place. */
async function takePlaceBelow(index: number, state: unknown) {
  const { hash } = location
  history.replaceState({ index: index + 1, cover: true }, '')
  await travel(index)
  history.replaceState(state, '', hash)
}

/** Closes what lies over the whole screen, whichever page is the top one. */
const screenLayers = new Set<() => void>()
const layersOver = (page: Page) => [...page.layers, ...screenLayers]

/** A place in the browser's history lies above the bottom page. */
let isHeld = false

/**
 * Below the bottom page there is nothing of the app, and the phone's back would leave it. While
 * something lies over that page, one more place in the history keeps the visitor here.
 */
async function holdBack() {
  const page = $getPage()
  const isNeeded = page?.index === 0 && layersOver(page).length > 0
  if (!isNeeded) return releaseBack()
  if (isHeld) return
  history.pushState({ index: 1, cover: true }, '', `#${page.url}`)
  isHeld = true
}

async function releaseBack() {
  if (!isHeld) return
  isHeld = false
  await (history.state ? travel(0) : takePlaceBelow(1, null))
}

/**
 * The phone's back closes what lies over a page, or over the whole screen, and not the page. Answers
 * what to call once it is closed in another way.
 */
export function closeOnBack(close: () => void, page?: Page) {
  const layers = page?.layers ?? screenLayers
  const layer = () => close()
  const settle = () => {
    last = last.then(holdBack)
  }
  layers.add(layer)
  settle()
  return () => {
    if (layers.delete(layer)) settle()
  }
}

const isKeptOpen = (page: Page) => [...page.hooks.backPress].some((hook) => hook())

/** Whether the phone's back has been used up by something on the page. */
function pressBack(page: Page) {
  const layer = layersOver(page).at(-1)
  if (!layer) return isKeptOpen(page)
  for (const layers of [page.layers, screenLayers]) layers.delete(layer)
  layer()
  return true
}

/** A question asked on a page means nothing on the next one. */
function closeLayers(page: Page) {
  while (layersOver(page).length) pressBack(page)
}

function refreshVisibility() {
  let covered = false
  const visible = new Set<Page>()
  for (const page of [...stack].reverse()) {
    if (covered) break
    visible.add(page)
    covered = !page.definition.overlay
  }
  for (const page of openPages()) {
    page.visible.value = visible.has(page)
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
  page?.emit('show')
  andThen?.()
  await drawn
}

function close(page: Page) {
  if (tabs.get(page.definition.path) === page) return page.emit('hide')
  page.emit('unload')
  for (const twin of page.twins) {
    if (twin === page || !twin.isWritten) continue
    twin.twins = [twin]
    waitingPages.add(twin)
  }
}

/** Closes pages from the top until `count` are left. */
function closeDownTo(count: number) {
  while (stack.length > count) close(stack.pop() as Page)
}

function place(page: Page) {
  waitingPages.delete(page)
  page.isAway = false
  if (page.definition.tab) tabs.set(page.definition.path, page)
  stack.push(page)
}

/** Who is logged in, once that has changed. */
let present: string | undefined

/** Such a page as a user has left it half-written, if it still waits for them. */
const leftBy = (user: string | undefined, { url, connection }: Page) =>
  [...waitingPages].find(
    (page) =>
      page.owner === user &&
      page.url === url &&
      JSON.stringify(page.connection) === JSON.stringify(connection),
  )

async function create(...address: Parameters<typeof createPage>) {
  const page = await createPage(...address)
  return leftBy(present, page) ?? page
}

let opening: { url: string; result: Promise<void> } | null = null

/** The wait for a page that the visitor has asked for. */
let waiting: AbortController | null = null

const givenUp = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason))
  })

/** A navigation by the visitor, who no longer waits for a page that is still being fetched. */
function goElsewhere<T>(operation: () => Promise<T>) {
  waiting?.abort()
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
    const addPlace = () => history.pushState({ index }, '', `#${target.url}`)
    const isHere = !(target.component instanceof Promise)
    // The place comes before a page that takes long, so that the phone's back gives that up.
    if (!isHere) addPlace()
    const wait = new AbortController()
    if (!isOverlay) waiting = wait
    try {
      const created = await Promise.race([load(target, wait.signal), givenUp(wait.signal)])
      if (below?.isAway) throw new Error('whoever asked for it has left')
      created.connection = connection
      const page = leftBy(present, created) ?? created
      page.index = index
      // What is given belongs to whoever's page gives it.
      if (connection) page.owner = below?.owner
      below?.emit('hide')
      place(page)
    } catch (error) {
      if (history.state?.index === index) await travel(index - 1)
      throw error
    } finally {
      waiting = null
    }
    await reveal(isHere ? addPlace : undefined)
  })
  const entry = { url, result }
  opening = entry
  const forget = () => {
    if (opening === entry) opening = null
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
    page.index = below.index + 1
    below.emit('hide')
    place(page)
    history.pushState({ index: page.index, cover: true }, '', `#${page.url}`)
    await reveal()
  })

/** Opens a page in place of the current one. */
export const replace = (url: PageUrl): Promise<void> =>
  goElsewhere(async () => {
    const page = await create(url, false)
    page.index = $getPage()?.index ?? 0
    closeDownTo(stack.length - 1)
    place(page)
    record(page, 'replaceState')
    await reveal()
  })

/** Puts a page alone on the stack, at the bottom of the browser's history. */
async function stand(page: Page) {
  await travel(0)
  page.index = 0
  closeDownTo(0)
  place(page)
  await reveal(() => record(page, 'replaceState'))
}

/** Closes everything, tab pages included, and opens one page. */
export const relaunch = (url: PageUrl): Promise<void> =>
  goElsewhere(async () => {
    const page = await create(url)
    const hidden = [...tabs.values()].filter((tab) => !stack.includes(tab))
    tabs.clear()
    for (const tab of hidden) tab.emit('unload')
    await stand(page)
  })

export const switchTab = (url: PageUrl): Promise<void> =>
  goElsewhere(async () => {
    const page = tabs.get(split(url)[0]) ?? (await create(url, true))
    if (page !== $getPage()) await stand(page)
  })

/** Builds a tab page, unseen, that the visitor is likely to turn to, if its code is here. */
export async function prepareTab(url: PageUrl) {
  const page = await inTurn(async () => {
    const target = locate(url, true)
    const { path } = target.definition
    if (tabs.has(path) || target.component instanceof Promise) return
    const created = await load(target)
    tabs.set(path, created)
    return created
  })
  await idle()
  if (page) page.isLaidOut.value = !page.visible.value
}

/** The finger is on what leads to a tab page. */
export function approachTab(route: Route) {
  preparePage(route)
  const page = tabs.get(route)
  if (page && !page.wasShown) page.emit('approach')
}

async function descend(count: number) {
  const left = Math.max(1, stack.length - count)
  // After a reload the pages below are known to the browser only.
  const index = stack.length > 1 ? stack[left - 1].index : ($getPage()?.index ?? 0) - 1
  if (index < 0) throw new Error('no page below')
  await travel(index)
  await arrive()
}

/** Goes back; rejects where there is no page below. */
export const back = (count = 1): Promise<void> => goElsewhere(() => descend(count))

/**
 * Leaves a page, also one that was opened alone. Nothing happens where it has been left already, as
 * by the first of two taps.
 */
export const leavePage = (page = $getPage()): Promise<void> =>
  goElsewhere(async () => {
    if (page === $getPage()) await descend(1)
  }).catch(() => relaunch(homePath()))

/**
 * Gives each user pages of their own, at the same addresses. Those of the former one wait as they
 * were left, while their place is open; what is half-written there waits longer.
 */
export function changeUser(user?: string, former?: string) {
  present = user
  for (const page of openPages()) {
    const left = user ? leftBy(user, page) : undefined
    // Where nobody was logged in, an empty page gives way to the one that its user has begun.
    page.owner ??= former ?? (left && !page.isWritten ? '' : user)
    if (!user || page.owner === user || page.definition.common) continue
    const own = page.twinFor(user, () => left ?? pageAt(page.url))
    waitingPages.delete(own)
    own.index = page.index
    own.isAway = false
    page.isAway = true
    page.visible.value = false
    if (stack.includes(page)) stack[stack.indexOf(page)] = own
    if (page.definition.tab) tabs.set(page.path, own)
    if (!page.isShown) continue
    page.emit('hide')
    nextTick().then(() => own.emit('show'))
  }
  // Where the login page is on top, the visitor sees none of this yet.
  if (!user || $getPage()?.definition.common) return
  // Another window has logged them in: what was asked before, such as for a login, is out of date.
  for (const close of screenLayers) close()
  refreshVisibility()
  last = last.then(holdBack)
}

/** The back button of a title bar, which a page can hold up like the phone's own. */
export function pressBackButton() {
  const page = $getPage()
  if (page && !isKeptOpen(page)) leavePage(page)
}

export const goHome = () => relaunch(homePath()).catch(() => {})

/** Follows the phone's own back and forward. */
async function follow() {
  const top = $getPage()
  if (!top) return
  if (!history.state) return open(top.index + 1)
  const { index, cover } = history.state
  // Forward to a cover, which is gone for good.
  if (index > top.index && cover) return travel(top.index)
  if (index < top.index && pressBack(top)) return travel(top.index)
  closeLayers(top)
  await arrive()
}

const followBrowser = () => goElsewhere(follow).catch(report)

/**
 * Shows the page of the present place in the history. One that no open page holds (after a reload,
 * or forward again) is opened anew from its address.
 */
async function arrive() {
  const top = $getPage() as Page
  const { index, kept }: Page = history.state
  if (top.index === index) return
  const left = stack.filter((page) => page.index <= index).length
  if (stack[left - 1]?.index === index) closeDownTo(left)
  else {
    const page = tabs.get(split(address())[0]) ?? (await create(address()).catch(() => null))
    if (!page) return travel(top.index)
    Object.assign(page, { index, kept })
    if (index < top.index) closeDownTo(left)
    else top.emit('hide')
    place(page)
  }
  await reveal()
}

/** Opens an address that was typed or followed while the app is open. */
async function open(index: number) {
  const url = address()
  history.replaceState({ index }, '')
  try {
    const page = tabs.get(split(url)[0]) ?? (await create(url))
    const top = $getPage() as Page
    closeLayers(top)
    if (page.definition.tab) return await stand(page)
    page.index = index
    top.emit('hide')
    place(page)
    await reveal()
  } catch {
    await travel(index - 1)
  }
}

const address = () => location.hash.slice(1)

/** What the address of the app opens. A transparent page needs another one below it. */
function locateFirst(home: string) {
  try {
    if (!findPage(address())?.overlay) return locate(address() || home)
  } catch {}
  return locate(home)
}

/**
 * The app is nothing without its first page: it tries until the network is there. A link that is
 * followed meanwhile counts in place of the first.
 */
async function createFirst(home: string): Promise<Page> {
  for (let attempt = 1; ; attempt++) {
    const url = address()
    try {
      const page = await load(locateFirst(home)).catch((failure) => {
        if (attempt % 3) throw failure
        return load(locate(home))
      })
      if (url === address()) return page
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 3000))
    }
  }
}

/**
 * The back of an iPhone passes over places that were made before the first tap, and would leave the app.
 * Made anew with that tap they count, and it passes over the former ones below them.
 */
const renewPlaces = (home: string) =>
  inTurn(async () => {
    isUntouched = false
    // Below the links followed inside a web view, they could not be passed over.
    if (stack[0]?.index !== 1 || document.querySelector('iframe')) return
    history.replaceState({ index: 0 }, '', `#${home}`)
    for (const page of stack) record(page, 'pushState')
  })

/** Opens the page of the address, or the first page of the table, and follows the browser. */
export async function startPages(pages: PageSource) {
  usePages(pages)
  const home = homePath()
  document.addEventListener('visibilitychange', keepPlace)
  addEventListener('popstate', () => {
    keepPlace()
    if (arrived) arrived()
    else if (isHeld && history.state) {
      isHeld = false
      pressBack($getPage() as Page)
      last = last.then(holdBack)
    } else followBrowser()
  })
  await inTurn(async () => {
    // What lay over the page is gone with the reload.
    if (history.state?.cover) await travel(history.state.index - 1)
    const { state } = history
    const url = address()
    const page = await createFirst(home)
    if (!history.state && url !== address()) await takePlaceBelow(state?.index ?? 0, state)
    const known: number | undefined = history.state?.index
    if (known === undefined && !page.definition.tab) {
      // A page opened from a link gets the home page below it in the history.
      history.replaceState({ index: 0 }, '', `#${home}`)
      page.index = 1
      place(page)
      isUntouched = platform === 'ios'
      record(page, 'pushState')
    } else {
      page.index = known ?? 0
      page.kept = history.state?.kept
      place(page)
      isUntouched = Boolean(history.state?.isUntouched)
      record(page, 'replaceState')
    }
    if (isUntouched)
      addEventListener('click', () => renewPlaces(home), { capture: true, once: true })
    await reveal()
  })
}
