import { fetchAhead } from './ahead'
import { here } from './onTop'
import type { Page } from './page'
import { $getPage, seenPage } from './userPages'

type Kit = typeof import('./dialogKit')
let kit: Promise<Kit | undefined> | undefined
let isThere = false

/**
 * The kit's dialogs and toasts, or nothing where they cannot be fetched; a release is not followed for
 * them. Each page comes with them but the home tab, which is painted before. All wait for one promise:
 * of several imports, a later one may be there first, and a toast would be hidden that came after.
 */
export function loadDialogs() {
  kit ??= fetchAhead(() => import('./dialogKit')).then(
    (found) => {
      isThere = true
      return found
    },
    () => {
      kit = undefined
      return undefined
    },
  )
  return kit
}

/** The same for a tap, which may be one on the home tab: it rejects for whoever has gone on meanwhile. */
export const awaitDialogs = () => (isThere ? loadDialogs() : here(loadDialogs()))

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
  /** Of both buttons. */
  color?: string
  /** It belongs to no page. */
  anywhere?: boolean
  /** Takes the question back, as if it was declined, once this resolves. */
  until?: Promise<unknown>
}

export interface ToastOptions {
  icon?: 'success' | 'error'
  /** Blocks taps while it shows. */
  mask?: boolean
  /** Milliseconds. */
  duration?: number
  /** Where it began, if it means nothing on another page. */
  page?: Page
}

/** What needs no answer is left out where nothing can show it. */
const tell = <T>(say: (kit: Kit) => T, by = loadDialogs()) =>
  by.then(
    (kit) => kit && say(kit),
    () => undefined,
  )

/** The system modal; answers whether it was confirmed. Where it cannot be fetched, the browser asks. */
export async function showModal(options: ModalOptions): Promise<boolean> {
  const page = options.anywhere ? undefined : seenPage()
  const kit = await loadDialogs()
  if (kit) return kit.showModal(options, page)
  return confirm([options.title, options.content].filter(Boolean).join('\n'))
}

/** A short text; it takes the place of any other toast. */
export const showToast = (message: string, options: ToastOptions = {}) =>
  tell((kit) => kit.showToast(message, options), awaitDialogs())

/** The loading indicator, which blocks taps until it is hidden; answers which it is. */
function showLoading(message = '加载中') {
  const page = $getPage()
  return tell((kit) => kit.showLoading(message, page))
}

/** Hides the loading indicator; a toast, or that of another wait, which has taken its place stays. */
export const hideLoading = (shown?: Awaited<ReturnType<typeof showLoading>>) =>
  tell((kit) => kit.hideLoading(shown))

/** Shows the loading indicator for as long as some work takes. */
export async function whileLoading<T>(message: string, work: () => Promise<T>): Promise<T> {
  const shown = await showLoading(message)
  try {
    return await work()
  } finally {
    hideLoading(shown)
  }
}

/** The same for work that is mostly done in a blink: taps are blocked at once, the indicator waits. */
export async function whileBrieflyLoading<T>(message: string, work: () => Promise<T>): Promise<T> {
  const page = $getPage()
  const block = (tap: Event) => {
    // Whoever has gone on meanwhile does not wait for it.
    if (page !== $getPage()) return
    tap.stopPropagation()
    tap.preventDefault()
  }
  const unblock = () => removeEventListener('click', block, true)
  let shown: ReturnType<typeof showLoading> | undefined
  addEventListener('click', block, true)
  const timer = setTimeout(() => {
    if (page !== $getPage()) return
    shown = showLoading(message)
    shown.then(unblock)
  }, 300)
  try {
    return await work()
  } finally {
    clearTimeout(timer)
    unblock()
    shown?.then(hideLoading)
  }
}

export const showActionSheet = async (items: string[]): Promise<number | null> =>
  (await awaitDialogs())?.showActionSheet(items) ?? null
