// See also tests/stack.spec.ts, webview.spec.ts and iphone.spec.ts.

import { computed, ref } from 'vue'
import { type Page, report } from './page'
import { homePath } from './pageSource'
import { $getPage, stack } from './userPages'

/** What the browser keeps with each of its places. Where a link was followed or typed, there is nothing. */
export interface Entry {
  /** How many places of the app lie below. */
  index: number
  /** What its page finds again; see `remember`. */
  kept?: unknown
  /** What is half-written on its page; see `keepWritten`. */
  written?: Page['written']
  /** Its screen has no address of its own: a reload, and a way forward, pass over it. */
  cover?: boolean
  /** It was made before the first tap; see `renewOnTap`. */
  isUntouched?: boolean
  /** Builds of the app that this window has left; see `release.ts`. */
  left?: string[]
}

/** That of the present place. */
export const presentEntry = (): Entry | null => history.state

export const address = () => location.hash.slice(1)

/** That of the last place which was the app's own: a link leads away from it. */
let ownAddress = address()

/** Adds a place above the present one, or writes what is kept with that. */
export function putEntry(how: 'push' | 'replace', entry: Entry | null, url?: string) {
  history[`${how}State`](entry, '', url === undefined ? url : `#${url}`)
  if (entry) ownAddress = address()
}

/** A link has opened the app on an iPhone, and nobody has tapped on anything yet. */
let isUntouched = false

/** The same for a page. Nothing of it is written into a place that it has left to another one. */
export const putPage = (how: 'push' | 'replace', { index, kept, written, url, isOver }: Page) =>
  putEntry(how, { index, kept, written: isOver ? undefined : written, isUntouched }, url)

/** Where a page would stand alone at the bottom, the phone's back leads from it to the home page. */
export function putAboveHome(page: Page) {
  putEntry('replace', { index: 0 }, homePath())
  putPage('push', page)
}

/**
 * Safari forgets the state of the present place when a page inside a web view adds one of its own. The
 * address tells which of these pages it belongs to.
 */
function keepPlace(pages: Page[]) {
  const page = presentEntry() ? undefined : pages.find(({ url }) => url === address())
  if (page) putPage('replace', page)
}
const keepTop = () => keepPlace(address() === ownAddress ? stack.slice(-1) : [])

let followBrowser: () => void
let arrived: ((isTold: boolean) => void) | null = null

/** Answers whether the browser has told of its arrival. It says nothing where the place is gone. */
async function go(steps: number) {
  const isTold = await new Promise<boolean>((resolve) => {
    arrived = resolve
    history.go(steps)
    setTimeout(resolve, 1000, false)
  })
  arrived = null
  return isTold
}

/**
 * Moves to a place in the browser's history and waits until it is there. The web views of pages that
 * are `left` go first: what they show could add places on the way, and hold the visitor.
 *
 * Each link followed inside a web view has added one more place of its page, and browsers do not tell
 * of a step from one of these to the next. So the way back sets out from another one, added on top. One
 * step for each page never leads too far; where it ends among such places, the same is done again.
 */
export async function travel(index: number, left: Page[] = []) {
  let isAmongLinks = Boolean(document.querySelector('iframe'))
  for (const { element } of left)
    for (const frame of element?.querySelectorAll('iframe') ?? []) frame.remove()
  keepTop()
  for (let tries = history.length; tries > 0; tries--) {
    const steps = index - (presentEntry()?.index ?? 0)
    if (steps === 0) return
    const isAbove = steps < 0 && isAmongLinks
    if (isAbove) putEntry('push', presentEntry())
    if (!(await go(isAbove ? steps - 1 : steps))) return
    keepPlace(stack)
    // A link that was followed meanwhile has taken the place for which this set out. Its turn comes
    // after this one, which would wait for it forever.
    if (!presentEntry()) return void followBrowser()
    isAmongLinks = true
  }
}

/** Puts an address that was just followed into the place below it, with the state of that place. */
export async function takePlaceBelow(index: number, entry: Entry | null) {
  const url = address()
  putEntry('replace', { index: index + 1, cover: true })
  await travel(index)
  putEntry('replace', entry, url)
}

/** Gives up a place. A link that was followed meanwhile takes it, and has a turn of its own. */
export async function dropPlace(index: number, below = index - 1) {
  if (!presentEntry()) await takePlaceBelow(index, null)
  else if (presentEntry()?.index === index) await travel(below)
}

/** Closes what lies over the whole screen, whichever page is the top one. */
export const screenLayers = new Set<() => void>()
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
  putEntry('push', { index: 1, cover: true }, page.url)
  isHeld = true
}

async function releaseBack() {
  if (!isHeld) return
  isHeld = false
  await dropPlace(1)
}

const waits = ref(0)
/** The visitor waits for a page or a question. */
export const isWaiting = computed(() => waits.value > 0)

/** Shows that the visitor waits for some work, unless it is done in a moment. */
export async function showWait<T>(work: Promise<T>) {
  let isShown = false
  const timer = setTimeout(() => {
    isShown = true
    waits.value++
  }, 300)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    if (isShown) waits.value--
  }
}

let last: Promise<unknown> = Promise.resolve()

/** Operations run one after another: each finds the stack and the browser's history settled. */
export function inTurn<T>(operation: () => Promise<T>): Promise<T> {
  const result = last.then(releaseBack).then(() => showWait(operation()))
  last = result.catch(() => {}).then(holdBack)
  return result
}

export function settleBack() {
  last = last.then(holdBack)
}

/** Resolves once the navigation under way, the start of the app included, is done. */
export const settled = () => last

/**
 * Changes what a reload, or a later way back, finds in the place of the top page: something that it
 * keeps there for itself, or the address of another page that takes its place.
 */
export function remember(page: Page, found: Partial<Pick<Page, 'url' | 'kept'>>) {
  Object.assign(page, found)
  inTurn(async () => {
    keepTop()
    // A link that was followed meanwhile has a place of its own.
    if (page === $getPage() && presentEntry()?.index === page.index) putPage('replace', page)
  }).catch(report)
}

/**
 * Leaves what is half-written on a page in its place at once: the phone may drop the page any time. From
 * below another page it gets there once it is on top again.
 */
export function keepWritten(page: Page) {
  const entry = presentEntry()
  if (page !== $getPage() || page.index !== entry?.index) return
  // Safari takes few changes of its places, and a page may have many forms that save.
  if (JSON.stringify(page.written) !== JSON.stringify(entry.written)) putPage('replace', page)
}

/**
 * The phone's back closes what lies over a page, or over the whole screen, and not the page. Answers
 * what to call once it is closed in another way.
 */
export function closeOnBack(close: () => void, page?: Page) {
  const layers = page?.layers ?? screenLayers
  const layer = () => close()
  layers.add(layer)
  settleBack()
  return () => {
    if (layers.delete(layer)) settleBack()
  }
}

export const isKeptOpen = (page: Page, goOn?: () => unknown) =>
  [...page.hooks.backPress].some((hook) => hook(goOn))

/** Whether the phone's back has been used up by something on the page. */
export function pressBack(page: Page) {
  const layer = layersOver(page).at(-1)
  if (!layer) return isKeptOpen(page)
  for (const layers of [page.layers, screenLayers]) layers.delete(layer)
  layer()
  return true
}

/** A question asked on a page means nothing on the next one. */
export function closeLayers(page: Page) {
  while (layersOver(page).length) pressBack(page)
}

/**
 * The back of an iPhone passes over places that were made before the first tap, and would leave the app.
 * Made anew with that tap they count, and it passes over the former ones below them.
 */
export function renewOnTap(home: string) {
  isUntouched = true
  const renew = () =>
    inTurn(async () => {
      isUntouched = false
      // Below the links followed inside a web view, they could not be passed over.
      if (stack[0]?.index !== 1 || document.querySelector('iframe')) return
      putEntry('replace', { index: 0 }, home)
      for (const page of stack) putPage('push', page)
    })
  addEventListener('click', renew, { capture: true, once: true })
}

/** Tells of the phone's own back and forward, and of addresses that are typed or followed. */
export function watchPlaces(follow: () => void) {
  followBrowser = follow
  document.addEventListener('visibilitychange', keepTop)
  addEventListener('popstate', ({ state }) => {
    // After a page inside a web view has gone back, Safari still tells of the place before.
    if (state && state.index !== presentEntry()?.index) putEntry('replace', state)
    if (presentEntry()) ownAddress = address()
    if (arrived) return arrived(true)
    // The present address has been followed again: it is there, or on its way.
    if (!state && presentEntry()) return
    keepTop()
    if (isHeld && presentEntry()) {
      isHeld = false
      pressBack($getPage() as Page)
      settleBack()
    } else follow()
  })
}
