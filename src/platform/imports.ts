/** Fetches the files of the app's code, ahead and when they are needed. */

import { isFetchedAhead } from './ahead'
import { idle } from './frames'
import { followRelease } from './release'
import type { Route } from './routes'

const addressOf = (path: string) => new URL(import.meta.env.BASE_URL + path, location.href).href

/** Each file that is here or on its way, by its address. The document brings the first. */
const files = new Map<string, Promise<unknown>>(
  [...document.querySelectorAll<HTMLLinkElement & HTMLScriptElement>('link, script')].map(
    ({ src, href }) => [src ?? href, Promise.resolve()],
  ),
)

/** Brings a script into the browser's cache. */
async function fetchScript(href: string) {
  const reply = await fetch(href)
  await reply.arrayBuffer()
  // Many servers answer with the document where a file is gone.
  const type = reply.headers.get('Content-Type')
  if (!reply.ok || !type?.includes('script')) throw new Error(`${href} is gone`)
}

/** Adds a style sheet to the document, in the place of one that did not come. */
const addStyles = (href: string) =>
  new Promise((resolve, reject) => {
    const link = document.createElement('link')
    Object.assign(link, { rel: 'stylesheet', crossOrigin: '', href })
    link.addEventListener('load', resolve)
    link.addEventListener('error', () => reject(new Error(`${href} did not come`)))
    const missed = [...document.querySelectorAll('link')].find((other) => other.href === href)
    if (missed) missed.replaceWith(link)
    else document.head.append(link)
  })

/** Never twice: a second copy of a style sheet would undo those that refine the first. */
function fetchFile(path: string) {
  const href = addressOf(path)
  const known = files.get(href)
  if (known) return known
  const file = href.endsWith('.css') ? addStyles(href) : fetchScript(href)
  files.set(href, file)
  file.catch(() => {
    files.delete(href)
    // The browser may have kept what a server had said while it lacked the file.
    fetch(href, { cache: 'reload' }).catch(() => {})
  })
  return file
}

/** The bundler does not name a script that needs no other. */
function filesOf(load: () => unknown, paths: string[]) {
  const lone = !paths.length && String(load).match(/import\(.\.\/(.+?\.js)/)?.[1]
  return lone ? [`assets/${lone}`] : paths
}

/**
 * What the bundler has each `import()` call. A browser remembers a module that did not come, and
 * does not ask for it again: so its files are fetched first, and imported once all are here.
 */
export async function __vitePreload<T>(load: () => Promise<T>, paths: string[] = []): Promise<T> {
  const isWanted = !isFetchedAhead()
  try {
    await Promise.all(filesOf(load, paths).map((path) => fetchFile(path)))
    return await load()
  } catch (failure) {
    if (isWanted) await followRelease()
    throw failure
  }
}

/** Has the browser compile a script that has come. */
const compile = (href: string) =>
  new Promise<unknown>((resolve, reject) => {
    const link = document.createElement('link')
    Object.assign(link, { rel: 'modulepreload', crossOrigin: '', href })
    link.addEventListener('load', resolve)
    link.addEventListener('error', reject)
    document.head.append(link)
    // Where that is unknown, as before iOS 17, it never tells.
    if (!link.relList.supports('modulepreload')) resolve(null)
  })

/**
 * How many files are fetched ahead at once. Over HTTP/1.1 a browser asks a host for six: what a tap needs
 * meanwhile has the others, and waits behind nothing.
 */
const LANES = 4

/** Fetches the likely pages that the build lists in the document, and runs their code while idle. */
export async function fetchCodeAhead(prepare: (route: Route) => Promise<void>) {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  const list = document.getElementById('likely')?.textContent
  if (!list || connection?.saveData || !navigator.onLine) return
  const { paths, routes }: { paths: string[]; routes: Route[] } = JSON.parse(list)
  const isScript = (path: string) => path.endsWith('.js')
  const rest = paths.values()
  async function fetchInTurn() {
    for (const path of rest) {
      await fetchFile(path)
      if (isScript(path)) compile(addressOf(path)).catch(() => {})
    }
  }
  await Promise.all(Array.from({ length: LANES }, fetchInTurn))
  for (const path of paths.filter(isScript)) {
    await idle()
    await import(/* @vite-ignore */ addressOf(path))
  }
  for (const route of routes) await prepare(route)
}
