/** A tablet, or the window of a desk however low it is; a phone on its side is neither. */
const WIDE = '(min-width: 600px) and (min-height: 600px), (min-width: 600px) and (pointer: fine)'

/**
 * On a wide screen the app runs in a frame of a phone's size, where viewport units and fixed bars
 * mean the phone and not the desk.
 */
export const needsPhoneFrame = () => window === window.parent && matchMedia(WIDE).matches

/** Whether the app runs in a frame of its own, the desk's or a web view's, of that class. */
const isIn = (frame: string) => window.frameElement?.classList.contains(frame)

/** Where a page shows that takes the place of the app. */
export const ownWindow = () => (isIn('phone') ? window.parent : window)

/** The app runs in the frame of another site, such as a page designer. */
export const isPreview = () => window !== window.parent && !isIn('phone') && !isIn('web-frame')

/** Takes away what the document shows until the app or its frame is there. */
export const closeStartScreen = () => document.getElementById('start')?.remove()

export function showPhoneFrame() {
  import('./phoneFrame.css')
  document.documentElement.classList.add('desk')
  const phone = document.createElement('iframe')
  phone.className = 'phone'
  phone.title = document.title
  phone.allow = 'geolocation; camera; microphone; clipboard-write; fullscreen; web-share'
  phone.src = location.href
  document.getElementById('app')?.append(phone)
  // An address typed into the desk's bar is meant for the phone, which adds its own place to the
  // history.
  addEventListener('hashchange', () => {
    // The phone has brought this place.
    if (history.state) return
    const typed = location.hash
    const open = () => {
      if (phone.contentWindow) phone.contentWindow.location.hash = typed
    }
    addEventListener('popstate', open, { once: true })
    history.back()
  })
}

/**
 * Keeps the address bar of the desk on the page that the phone shows, and with it what that page has
 * to find again: the phone of a desk that is loaded anew has a history without any places.
 */
export function followInDesk() {
  if (!isIn('phone')) return
  const desk = window.parent.history
  if (!history.state) history.replaceState(desk.state, '')
  function tell() {
    const { kept, written } = history.state ?? {}
    desk.replaceState({ kept, written }, '', location.hash)
  }
  for (const method of ['pushState', 'replaceState'] as const) {
    const original = history[method].bind(history)
    history[method] = (...values) => {
      original(...values)
      tell()
    }
  }
  addEventListener('popstate', tell)
}
