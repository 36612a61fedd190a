/** Brings a script into the browser's cache. */
export async function fetchScript(href: string) {
  const reply = await fetch(href)
  if (!reply.ok) throw new Error(`${href} is gone`)
  await reply.arrayBuffer()
}

/** Adds a style sheet to the document, in the place of one that did not come. */
const addStyles = (href: string, missed?: Element) =>
  new Promise((resolve, reject) => {
    const link = document.createElement('link')
    Object.assign(link, { rel: 'stylesheet', crossOrigin: '', href })
    link.addEventListener('load', resolve)
    link.addEventListener('error', () => {
      link.dataset.missed = ''
      reject(new Error(`${href} did not come`))
    })
    if (missed) missed.replaceWith(link)
    else document.head.append(link)
  })

/** Nothing is fetched that the document has, or will have soon. */
async function fetchFile(path: string) {
  const { href } = new URL(import.meta.env.BASE_URL + path, location.href)
  const isStyle = href.endsWith('.css')
  const elements = document.querySelectorAll<HTMLLinkElement & HTMLScriptElement>(
    isStyle ? '[rel=stylesheet]' : 'link, script',
  )
  const known = [...elements].find((element) => (element.href ?? element.src) === href)
  const isMissed = known && 'missed' in known.dataset
  if (known && !isMissed) return
  await (isStyle ? addStyles(href, known) : fetchScript(href))
}

const files = new Map<string, Promise<void>>()

/**
 * What the bundler has each `import()` call. A browser remembers a module that did not come, and
 * does not ask for it again: so its files are fetched first, and imported once all are here.
 */
export async function __vitePreload<T>(load: () => Promise<T>, paths: string[] = []): Promise<T> {
  for (const path of paths) {
    if (files.has(path)) continue
    const file = fetchFile(path)
    files.set(path, file)
    file.catch(() => files.delete(path))
  }
  await Promise.all(paths.map((path) => files.get(path)))
  return load()
}
