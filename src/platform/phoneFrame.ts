/** A tablet, or the window of a desk however low it is; a phone on its side is neither. */
const WIDE = '(min-width: 600px) and (min-height: 600px), (min-width: 600px) and (pointer: fine)'

/**
 * On a wide screen the app runs in a frame of a phone's size, where viewport units and fixed bars
 * mean the phone and not the desk.
 */
export const needsPhoneFrame = () => window === window.parent && matchMedia(WIDE).matches

/** Whether the app runs in a frame of its own, the desk's or a web view's, of that class. */
const isIn = (frame: string) => window.frameElement?.classList.contains(frame)

/** The app runs in the frame of another site, such as a page designer. */
export const isPreview = () => window !== window.parent && !isIn('phone') && !isIn('web-frame')

/** Takes away what the document shows until the app or its frame is there. */
export const closeStartScreen = () => document.getElementById('start')?.remove()

/** Marks the desk's places in the history that the phone has brought. */
const FOLLOWED = 'phone'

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
    if (history.state === FOLLOWED) return
    const typed = location.hash
    const open = () => {
      if (phone.contentWindow) phone.contentWindow.location.hash = typed
    }
    addEventListener('popstate', open, { once: true })
    history.back()
  })
}

/** Keeps the address bar of the desk on the page that the phone shows. */
export function followInDesk() {
  if (!isIn('phone')) return
  const tell = () => window.parent.history.replaceState(FOLLOWED, '', location.hash)
  for (const method of ['pushState', 'replaceState'] as const) {
    const original = history[method].bind(history)
    history[method] = (...values) => {
      original(...values)
      tell()
    }
  }
  addEventListener('popstate', tell)
}
