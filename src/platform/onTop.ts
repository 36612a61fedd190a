import { onScopeDispose } from 'vue'
import { onShow, usePage } from './lifecycle'
import { settled } from './pageStack'

/**
 * Answers a wait for the calling page to be the one that is seen, for work that goes on while the
 * visitor may be elsewhere. It tells whether that came true; if not, the page has been closed.
 */
export function useOnTop() {
  const page = usePage()
  const waiting: ((isOnTop: boolean) => void)[] = []
  let isClosed = false
  const end = (isOnTop: boolean) => {
    for (const goOn of waiting.splice(0)) goOn(isOnTop)
  }
  onShow(() => end(true))
  onScopeDispose(() => {
    isClosed = true
    end(false)
  })
  return async () => {
    await settled()
    const isCovered = page.wasShown && !page.isShown
    if (isClosed || !isCovered) return !isClosed
    return new Promise<boolean>((goOn) => waiting.push(goOn))
  }
}
