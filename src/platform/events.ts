import { onScopeDispose } from 'vue'

/** The events that pages and components tell each other, with their arguments. */
// biome-ignore lint/suspicious/noEmptyInterface: each subject declares its own events
export interface GlobalEvents {}

type Listener = (...values: never[]) => void
const listeners = new Map<PropertyKey, Set<Listener>>()

export function emitEvent<K extends keyof GlobalEvents>(name: K, ...values: GlobalEvents[K] & unknown[]) {
  for (const listener of [...(listeners.get(name) ?? [])]) listener(...(values as never[]))
}

/** Listens until the calling component is gone. */
export function onEvent<K extends keyof GlobalEvents>(
  name: K,
  listener: (...values: GlobalEvents[K] & unknown[]) => void,
) {
  const set = listeners.get(name) ?? new Set()
  listeners.set(name, set.add(listener))
  onScopeDispose(() => set.delete(listener))
}
