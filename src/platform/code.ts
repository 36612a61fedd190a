import { type Component, defineAsyncComponent } from 'vue'
import { fetchAhead } from './ahead'

/**
 * A component whose code comes at its first use, or with `load`. A failed download is tried again:
 * after pauses that grow, when the network returns, and as soon as a `load` succeeds.
 */
export function deferred<T extends Component>(fetchCode: () => Promise<{ default: T }>) {
  let wake: (() => void) | undefined

  async function load() {
    const code = await fetchCode()
    wake?.()
    return code
  }
  /** Nobody has tapped for a further try. */
  let isRepeated = false

  const component = defineAsyncComponent<T>({
    loader: () => (isRepeated ? fetchAhead(load) : load()),
    onError(failure, retry, _fail, attempts) {
      isRepeated = true
      console.warn(failure)
      const again = () => {
        wake = undefined
        clearTimeout(timer)
        removeEventListener('online', again)
        retry()
      }
      const timer = setTimeout(again, 500 * 2 ** attempts)
      addEventListener('online', again)
      wake = again
    },
  })
  return Object.assign(component, { load })
}
