/** What is fetched before anybody waits for it. */

import { nextPaint } from './frames'
import { needsPhoneFrame } from './phoneFrame'

/** The document's own script and the app have nothing else in common. */
const shared = window as { ahead?: Record<string, Promise<unknown> | undefined> }

/** This window will show the app's first page: no link names another. */
export const isPlainStart = () => !location.hash && !needsPhoneFrame()

export function handOver(name: string, reply: Promise<unknown>) {
  shared.ahead = { ...shared.ahead, [name]: reply.catch(() => {}) }
}

/** What was handed over, once, and without holding up the first frame; nothing where it failed. */
export function takeOver<T>(name: string) {
  const reply = shared.ahead?.[name] as Promise<T | undefined> | undefined
  delete shared.ahead?.[name]
  return reply && nextPaint().then(() => reply)
}

export function fetchPictureAhead(address?: string) {
  if (address) Object.assign(new Image(), { fetchPriority: 'high', src: address })
}

/** Fetches the files that the build lists in the document. None of their scripts is run. */
export function fetchCodeAhead() {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (connection?.saveData || !navigator.onLine) return
  const files: string[] = JSON.parse(document.getElementById('likely')?.textContent ?? '[]')
  for (const href of files) {
    if (document.querySelector(`link[href="${href}"]`)) continue
    const isStyle = href.endsWith('.css')
    const link = Object.assign(document.createElement('link'), {
      ...(isStyle ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }),
      crossOrigin: '',
      href,
    })
    // A page waits for no style sheet that the document has, so it becomes one only when it is there.
    if (isStyle) link.addEventListener('load', () => link.setAttribute('rel', 'stylesheet'))
    link.addEventListener('error', () => link.remove())
    document.head.append(link)
  }
}
