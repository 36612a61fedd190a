/** What is fetched before anybody waits for it. */

import { idle, nextPaint } from './frames'
import { fetchScript } from './imports'
import { needsPhoneFrame } from './phoneFrame'
import type { Route } from './routes'

/** The document's own script and the app have nothing else in common. */
const shared = window as { ahead?: Record<string, Promise<unknown> | undefined>; picture?: string }

/** This window will show the app's first page: no link names another. */
export const isPlainStart = () => !location.hash && !needsPhoneFrame()

export function handOver(name: string, reply: Promise<unknown>) {
  shared.ahead = { ...shared.ahead, [name]: reply.catch(() => {}) }
}

/** Gives what is on its way a moment, in ms, to be in the first frame. */
export const awaitAhead = (moment: number) =>
  Promise.race([
    Promise.all(Object.values(shared.ahead ?? {})),
    new Promise((resolve) => setTimeout(resolve, moment)),
  ])

/** What was handed over, once, and without holding up the first frame; nothing where it failed. */
export function takeOver<T>(name: string) {
  const reply = shared.ahead?.[name] as Promise<T | undefined> | undefined
  delete shared.ahead?.[name]
  return reply && nextPaint().then(() => reply)
}

/** Also decodes it, so that its frame need not. */
export function fetchPictureAhead(address?: string) {
  if (!address) return
  const picture = Object.assign(new Image(), { fetchPriority: 'high', src: address })
  picture.decode().catch(() => {})
  shared.picture = address
}

/** The address of that picture, if it is known by now. */
export const pictureAhead = () => shared.picture

/** Answers whether the file has come. */
async function fetchFileAhead(path: string) {
  // As the bundler writes it: a second copy of a style sheet would undo those that refine the first.
  const { href } = new URL(path, location.href)
  if ([...document.querySelectorAll('link')].some((link) => link.href === href)) return true
  const isStyle = href.endsWith('.css')
  try {
    if (!isStyle) await fetchScript(href)
  } catch {
    return false
  }
  const link = Object.assign(document.createElement('link'), {
    ...(isStyle ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }),
    crossOrigin: '',
    href,
  })
  document.head.append(link)
  // Where that is unknown, as before iOS 17, it never tells; the file itself is here.
  if (!isStyle && !link.relList.supports('modulepreload')) return true
  return new Promise<boolean>((resolve) => {
    link.addEventListener('load', () => {
      // A page waits for no style sheet that the document has, so it becomes one only when it is there.
      if (isStyle) link.setAttribute('rel', 'stylesheet')
      resolve(true)
    })
    link.addEventListener('error', () => {
      link.remove()
      resolve(false)
    })
  })
}

/** Fetches the likely pages that the build lists in the document, and runs their code while idle. */
export async function fetchCodeAhead(prepare: (route: Route) => Promise<void>) {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  const list = document.getElementById('likely')?.textContent
  if (!list || connection?.saveData || !navigator.onLine) return
  const { files, routes }: { files: string[]; routes: Route[] } = JSON.parse(list)
  const arrivals = await Promise.all(files.map(fetchFileAhead))
  if (arrivals.includes(false)) return
  for (const file of files.filter((path) => path.endsWith('.js'))) {
    await idle()
    await import(/* @vite-ignore */ new URL(file, location.href).href)
  }
  for (const route of routes) await prepare(route)
}
