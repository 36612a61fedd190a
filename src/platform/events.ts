import { onScopeDispose } from 'vue'
import { usePage } from './lifecycle'

/** The events that pages tell each other; each subject declares its own with their arguments. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface GlobalEvents {}

type Arguments<K extends keyof GlobalEvents> = GlobalEvents[K] extends unknown[]
  ? GlobalEvents[K]
  : never

const bus = new EventTarget()

export function emitEvent<K extends keyof GlobalEvents>(name: K, ...values: Arguments<K>) {
  bus.dispatchEvent(new CustomEvent(name, { detail: values }))
}

/** Listens until the calling component is gone, but not to what another user does. */
export function onEvent<K extends keyof GlobalEvents>(
  name: K,
  listener: (...values: Arguments<K>) => void,
) {
  const page = usePage()
  const handle = (event: Event) => {
    if (!page.isAway) listener(...(event as CustomEvent<Arguments<K>>).detail)
  }
  bus.addEventListener(name, handle)
  onScopeDispose(() => bus.removeEventListener(name, handle))
}
