import { type Component, shallowReactive, shallowRef, watch } from 'vue'
import { nextPaint } from './frames'
import type { PageUrl, Route } from './routes'

/** How a page's window looks; a missing setting takes the default of the frame. */
interface PageWindow {
  title?: string
  /** The page draws its own title bar. */
  custom?: boolean
  textStyle?: 'white' | 'black'
  barColor?: string
  background?: string
  pullDownRefresh?: boolean
  /** The title bar also leads home, for a page at the end of a long way. */
  homeButton?: boolean
  /** Transparent window: the page below stays visible. */
  overlay?: boolean
  /** It holds nothing of a user, and stays as it is when another one logs in. */
  common?: boolean
}

export interface PageDefinition extends PageWindow {
  /** Route with its leading slash. */
  path: string
  tab?: boolean
}

export interface ShareCard {
  title?: string
  /** A page with its query. */
  path?: string
  imageUrl?: string
}

export type PageQuery = Record<string, string>

export interface PageHooks {
  /** The finger is on what leads to a page that is built but has never been seen. */
  approach: () => void
  show: () => void
  /** The visitor has asked for another page, which is still to come. */
  depart: () => void
  hide: () => void
  unload: () => void
  reachBottom: () => void
  /** `byHand`: the visitor has pulled, and waits for it. */
  pullDownRefresh: (byHand: boolean) => unknown
  pageScroll: (scrollTop: number) => void
  /**
   * Answers true to keep the page open when the phone's back or the title bar's is used. `goOn` is
   * given where the visitor wants to go somewhere else.
   */
  backPress: (goOn?: () => unknown) => boolean
}

/** What is being written on a page, and sent from it. */
interface Draft {
  isWritten: () => boolean
  isSending: () => boolean
  /** It is sent, or followed by what it leads to. */
  isBusy: () => boolean
}

/** What a page answers to the one below that has opened it; see `channel.ts`. */
export interface Answer {
  /** Of the page that answers. */
  route: Route
  name: PropertyKey
  values: unknown[]
}

type HookTable = { [K in keyof PageHooks]: Set<PageHooks[K]> }

/** Whether less than one more screenful is left to scroll; never for what is not drawn. */
export const isNearEnd = (element?: HTMLElement | null) =>
  element ? element.scrollHeight - element.scrollTop < 2 * element.clientHeight : false

let count = 0

/** One open page. It lives from its opening until it is closed, also while others cover it. */
export class Page {
  readonly id = ++count
  readonly openedAt = performance.now()
  readonly path: Route
  /** Route without the leading slash, as menus and configurations write it. */
  readonly route: string
  /** The address that opens this page again, with its query. */
  url: PageUrl
  /** What it finds again after a reload; see `remember`. */
  kept: unknown
  /** What its forms find again, by their names; see `keepWritten`. */
  written?: Record<string, string | undefined>
  /**
   * What its opener has handed over; see `channel.ts`. Null where it was opened by a link, and undefined
   * where nobody knows any more, as after a reload.
   */
  connection: unknown
  /** What its parts do with the answers of pages that they open, by the routes of these. */
  readonly openers = new Map<Route, (answer: Answer) => void>()
  /** An answer whose opener is not there yet. */
  answer?: Answer
  /** Between a show and the next hide. */
  isShown = false
  /** It has come to the front before. */
  wasShown = false
  isClosed = false
  /** Place in the browser's history. */
  index = 0
  /** The scroll container, once drawn. */
  element: HTMLElement | null = null
  readonly scrollTop = shallowRef(0)
  readonly visible = shallowRef(false)
  /** Whose page it is: the first user's who is there with it. */
  owner?: string
  /** Shared with the pages that other users have in its place. */
  slot = this.id
  /** Another user is here, whose own page has its place meanwhile. */
  isAway = false
  /** It has its place on the screen, though nobody has seen it there yet. */
  readonly isLaidOut = shallowRef(false)
  /** How high the bar at its foot is; what floats there stands on it. */
  readonly footBar = shallowRef(0)
  /** Its components are there. */
  readonly isBuilt = shallowRef(false)
  /** Those of them that have nothing to show yet. */
  readonly blanks = shallowRef(0)
  readonly title = shallowRef('')
  /** Whose page is shown here, where it is none of ours; named in place of the title. */
  readonly host = shallowRef('')
  /** What a share of this page carries; without it the app's default card is shared. */
  readonly share = shallowRef<(() => ShareCard) | null>(null)
  /** What its parts have asked for and still wait for: the newest request of each. */
  readonly requests = new Map<unknown, { wait(): Promise<unknown> }>()
  readonly hooks: HookTable = {
    approach: new Set(),
    show: new Set(),
    depart: new Set(),
    hide: new Set(),
    unload: new Set(),
    reachBottom: new Set(),
    pullDownRefresh: new Set(),
    pageScroll: new Set(),
    backPress: new Set(),
  }
  /** Closes what lies over the page, the newest last. */
  readonly layers = new Set<() => void>()
  readonly drafts = shallowReactive(new Set<Draft>())
  /** What waits to be said here. */
  private readonly untold: (() => unknown)[] = []

  constructor(
    readonly definition: PageDefinition,
    readonly options: PageQuery = {},
    readonly component: Component | null = null,
    url = definition.path,
  ) {
    this.path = definition.path as Route
    this.url = url as PageUrl
    this.route = definition.path.slice(1)
    this.title.value = definition.title ?? ''
  }

  get isWritten() {
    return [...this.drafts].some((draft) => draft.isWritten())
  }

  get isSending() {
    return [...this.drafts].some((draft) => draft.isSending())
  }

  get isBusy() {
    return [...this.drafts].some((draft) => draft.isBusy())
  }

  /** Something that is written would be lost with it, or be cut off while it is sent. */
  get holdsDraft() {
    return this.isWritten || this.isSending
  }

  /** Its place is left to another page, as that of a checkout that has ordered. */
  get isOver() {
    return !this.url.startsWith(this.path)
  }

  /** It has what its first replies brought, and its next frame shows that. */
  get isAboutToShow() {
    return Boolean(this.element) && !this.visible.value
  }

  /** Resolves while it is in front, or before it first comes there; never once it is closed. */
  async shown() {
    while (this.wasShown && !this.isShown)
      await new Promise<void>((goOn) => {
        const hear = () => {
          this.hooks.show.delete(hear)
          goOn()
        }
        this.hooks.show.add(hear)
      })
  }

  /** The visitor has gone on to another page, or back from this one. */
  get isLeft() {
    return this.isClosed || (this.isUnseen && !this.visible.value)
  }

  /** Nobody would read what is said here now: another app may be in front, too. */
  get isUnseen() {
    return this.isClosed || (this.wasShown && !this.isShown)
  }

  /**
   * Says something that began here, to whoever is here or comes back: then one thing after another.
   * `say` answers false where there is nothing to say any more.
   */
  tell(say: () => unknown) {
    if (!this.isUnseen && !this.untold.length) say()
    else if (!this.isClosed && this.untold.push(say) === 1) this.tellUntold().catch(report)
  }

  private async tellUntold() {
    for (; this.untold.length; this.untold.shift()) {
      await this.shown()
      if (this.untold[0]() !== false) await new Promise((goOn) => setTimeout(goOn, 2000))
    }
  }

  /** Resolves while nothing is being sent from it. */
  async atRest() {
    while (this.isBusy) await new Promise((goOn) => watch(() => this.isBusy, goOn, { once: true }))
  }

  /** Resolves once what it is about to show is drawn; at once for a page that is seen. */
  async drawn() {
    if (!this.isAboutToShow) return
    await new Promise((resolve) => watch(this.visible, resolve, { once: true }))
    await nextPaint()
  }

  /** Asks again for all that it shows, in place, as a pull at its head does. */
  renew({ byHand = false } = {}) {
    return Promise.allSettled([...this.hooks.pullDownRefresh].map((hook) => hook(byHand)))
  }

  /** The end of the page is on the screen or less than a screen below it. */
  isNearEnd() {
    return this.visible.value && isNearEnd(this.element)
  }

  emit(name: 'approach' | 'show' | 'depart' | 'hide' | 'unload' | 'reachBottom') {
    if (name === 'show') this.isShown = this.wasShown = true
    else if (name === 'hide' || name === 'unload') this.isShown = false
    if (name === 'unload') this.isClosed = true
    for (const hook of [...this.hooks[name]]) guard(hook)
  }
}

/** Lets an error reach the browser's log without stopping the caller. */
export const report = (error: unknown) =>
  setTimeout(() => {
    throw error
  })

/** One listener that throws must not silence the others, nor stop a navigation half way. */
function guard(hook: () => unknown) {
  try {
    hook()
  } catch (error) {
    report(error)
  }
}
