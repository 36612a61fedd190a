import { seenPage, settled } from './pageStack'
import { ownWindow } from './phoneFrame'

/** Whether a page has its session also in a frame, where browsers give other hosts no cookies. */
export const hasSessionInFrame = ({ origin }: URL) => origin === location.origin

/**
 * Leaves the app for a web page, and goes on once the visitor is back or has not left after all. Who
 * turns to another page of the app, as long as the web page has not come, stays there.
 */
export async function leaveFor({ href }: URL) {
  await settled()
  const hooks = seenPage()?.hooks
  const browser = ownWindow()
  await new Promise<void>((resolve) => {
    const end = () => {
      removeEventListener('visibilitychange', stay, true)
      hooks?.hide.delete(stay)
      hooks?.unload.delete(stay)
      resolve()
    }
    const stay = () => {
      // In the background, or on the way, nothing is given up.
      if (document.hidden) return
      browser.stop()
      end()
    }
    // Whoever is back from another app may have paid there. This comes before the app asks anew for
    // what it shows, which would be broken off too.
    addEventListener('visibilitychange', stay, true)
    hooks?.hide.add(stay)
    hooks?.unload.add(stay)
    addEventListener('pageshow', end, { once: true })
    setTimeout(resolve, 60_000)
    browser.location.href = href
  })
}
