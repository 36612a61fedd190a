import { usePage } from './lifecycle'
import { seenPage, settled, stay } from './pageStack'
import { Told } from './told'

/**
 * Answers a wait for the calling page to be the one that is seen, for work that goes on while the
 * visitor may be elsewhere. It never ends for a page that has been closed.
 */
export function useOnTop() {
  const page = usePage()
  return async () => {
    await settled()
    await page.shown()
  }
}

/**
 * What a tap waits for before it opens, asks or says something. A success rejects for whoever has gone
 * on to another page meanwhile: who has left a page is left alone by it.
 */
export async function here<T>(work: Promise<T>): Promise<T> {
  const page = seenPage()
  const result = await work
  await settled()
  if (seenPage() === page) return result
  throw new Told('the visitor has gone on')
}

let taps = 0

/**
 * The same for the code of what a tap opens over its page, and for a failure of it, too. Of several such
 * taps the last one counts, and a page that is still on its way gives way to it.
 */
export async function stillWanted<T>(code: Promise<T>): Promise<T> {
  const tap = ++taps
  stay()
  const [result] = await here(Promise.allSettled([code]))
  if (tap !== taps) throw new Told('another tap has followed')
  if (result.status === 'rejected') throw result.reason
  return result.value
}
