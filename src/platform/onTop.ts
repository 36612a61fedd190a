import { usePage } from './lifecycle'
import { seenPage, settled } from './pageStack'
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
