import { $getPage } from './pageStack'
import { parseQuery } from './query'

interface AppHandlers {
  show(): void
  hide(): void
}

/** The scene of a start from the app's icon or an ordinary link. */
const PLAIN_START = 1001

/**
 * How the app was started. A shell or a printed code says so before the # of the address:
 * "/?scene=1011#/pages/…" is a scanned code.
 */
export const getLaunchOptions = () => ({
  scene: Number(parseQuery(location.search).scene) || PLAIN_START,
})

let choosing = false

/** A file chooser or the camera covers the app without sending it to the background. */
export async function whileChoosing<T>(choice: () => Promise<T>) {
  const end = () => {
    choosing = false
  }
  choosing = true
  // Some phones do not tell of a chooser that was closed without a choice; the next touch does.
  addEventListener('pointerdown', end, { capture: true, once: true })
  try {
    return await choice()
  } finally {
    setTimeout(end, 500)
  }
}

/** Does what somebody has to see: at once, or when the app comes to the front again. */
export function inFront(work: () => void) {
  if (!document.hidden) return work()
  document.addEventListener('visibilitychange', () => inFront(work), { once: true })
}

/** Tells the app and its top page when the app comes to the front and when it leaves it. */
export function followVisibility(app: AppHandlers) {
  let visible = true
  document.addEventListener('visibilitychange', () => {
    if (choosing || visible === !document.hidden) return
    visible = !document.hidden
    app[visible ? 'show' : 'hide']()
    $getPage()?.emit(visible ? 'show' : 'hide')
  })
}
