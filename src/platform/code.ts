import { type Component, defineAsyncComponent } from 'vue'

/** The bundler asks for a style sheet only once, also where it did not arrive. */
const lostStyles = new Set<HTMLLinkElement>()
document.addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') lostStyles.add(target)
  },
  true,
)

const fetchAgain = (link: HTMLLinkElement) =>
  new Promise((settled) => {
    lostStyles.delete(link)
    const fresh = link.cloneNode()
    for (const type of ['load', 'error']) fresh.addEventListener(type, settled)
    link.replaceWith(fresh)
  })

/** Code that is being fetched, once the styles that earlier tries have lost are there too. */
export async function withStyles<T>(code: Promise<T>) {
  const [fetched] = await Promise.all([code, ...[...lostStyles].map(fetchAgain)])
  return fetched as T
}

/**
 * A component whose code comes at its first use, or with `load`. A failed download is tried again:
 * after pauses that grow, when the network returns, and as soon as a `load` succeeds.
 */
export function deferred<T extends Component>(fetchCode: () => Promise<{ default: T }>) {
  let wake: (() => void) | undefined

  async function load() {
    const code = await withStyles(fetchCode())
    wake?.()
    return code
  }

  const component = defineAsyncComponent<T>({
    loader: load,
    onError(failure, retry, _fail, attempts) {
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
