import { onScopeDispose } from 'vue'

/**
 * Tells whether a request is still the newest of its kind:
 *
 *     const newest = latest()
 *     async function search() {
 *       const isNewest = newest()
 *       const reply = await ...
 *       if (!isNewest()) return
 */
export function latest() {
  let newest = 0
  return () => {
    const mine = ++newest
    return () => mine === newest
  }
}

/** The same for a component: once that is gone, no request is the newest. */
export function useLatest() {
  const newest = latest()
  onScopeDispose(newest)
  return newest
}
