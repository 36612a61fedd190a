import { nextTick, shallowReactive } from 'vue'
import type { Page } from './page'
import { pageAt, split } from './pageSource'

/** The stack, bottom first. Its first entry is a tab page, or a page opened from outside. */
export const stack = shallowReactive<Page[]>([])
/** Tab pages stay alive until a relaunch. */
export const tabs = shallowReactive(new Map<string, Page>())
/** Those of users who are not here now, as they have left them. */
const leftPages = shallowReactive(new Set<Page>())

export const openPages = () => [...new Set([...tabs.values(), ...stack])]
/** With those that wait out of sight. One that moved in the document would be reset. */
export const drawnPages = () =>
  [...openPages(), ...leftPages].sort((a, b) => a.slot - b.slot || a.id - b.id)
export const $getPage = (): Page | undefined => stack.at(-1)
/** What the visitor looks at, also behind a popup that has opened by itself. */
export const seenPage = () => stack.findLast(({ definition }) => !definition.overlay)
export const pageCount = () => stack.length
/** The open tab page of an address. */
export const tabAt = (url: string) => tabs.get(split(url)[0])
/** The page that a page covers; undefined for one that was opened alone. */
export const pageBelow = (page: Page): Page | undefined => stack[stack.indexOf(page) - 1]

/** What other users have left in the place of a page. */
export const leftBehind = ({ slot }: Page) => [...leftPages].filter((page) => page.slot === slot)

/** Who is logged in, once that has changed. */
let present: string | undefined

/** What the present user finds again instead of a page: their own in its place or at its address. */
export function ownLeft(page: Page) {
  const address = ({ url, connection }: Page) => JSON.stringify([url, connection])
  const own = [...leftPages].filter(({ owner }) => owner === present)
  const here = own.find(({ slot }) => slot === page.slot)
  return here ?? own.find((left) => address(left) === address(page))
}

function take(page: Page, index: number) {
  leftPages.delete(page)
  page.isAway = false
  page.index = index
  if (page.definition.tab) tabs.set(page.definition.path, page)
}

/** Puts a page on top of the stack, and in a place of the browser's history. */
export function putOnTop(page: Page, index: number) {
  const below = $getPage()
  if (below?.isShown) below.emit('hide')
  take(page, index)
  stack.push(page)
}

export function close(page: Page) {
  if (tabs.get(page.definition.path) === page) return page.emit('hide')
  page.emit('unload')
  for (const left of leftBehind(page)) {
    if (left.isWritten) left.slot = left.id
    else leftPages.delete(left)
  }
}

/** Closes pages from the top until `count` are left. */
export function closeDownTo(count: number) {
  while (stack.length > count) close(stack.pop() as Page)
}

/**
 * Gives each user pages of their own, at the same addresses. Those of the former one wait as they
 * were left, while their place is open; what is half-written there waits longer.
 */
export function exchangePages(user?: string, former?: string) {
  present = user
  for (const page of openPages()) {
    const left = ownLeft(page)
    // Where nobody was logged in, an empty page gives way to the one that its user has begun.
    page.owner ??= former ?? (left && !page.isWritten ? '' : user)
    if (!user || page.owner === user || page.definition.common) continue
    const own = left ?? pageAt(page.url)
    Object.assign(own, { owner: user, slot: page.slot })
    take(own, page.index)
    if (stack.includes(page)) stack[stack.indexOf(page)] = own
    page.isAway = true
    page.visible.value = false
    leftPages.add(page)
    if (page.isShown) {
      page.emit('hide')
      nextTick().then(() => own.emit('show'))
    }
    // What all have half-written here goes from page to page: a reload leaves only that of the last one.
    own.written = page.written ?? own.written
  }
}
