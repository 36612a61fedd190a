import { onShow, usePage } from './lifecycle'
import { $getPage, settled } from './pageStack'

/**
 * Answers a wait for the calling page to be the top one, for work that goes on while the visitor
 * may be elsewhere. It never ends for a page that has been closed.
 */
export function useOnTop() {
  const page = usePage()
  const waiting: (() => void)[] = []
  onShow(() => {
    for (const goOn of waiting.splice(0)) goOn()
  })
  return async () => {
    await settled()
    if ($getPage() !== page) await new Promise<void>((goOn) => waiting.push(goOn))
  }
}
