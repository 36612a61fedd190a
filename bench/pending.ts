declare global {
  interface Window {
    /** What waits to be called, each as its kind and the place that set it up. */
    pending(): string[]
    /** Requests under way. */
    asking: number
  }
}

/** Runs in the browser before the app, and keeps book of timers, frames, observers and requests. */
export function keepBook() {
  const book = new Map<unknown, string>()
  const note = (key: unknown, kind: string) =>
    book.set(key, `${kind} ${new Error().stack?.match(/assets\/[^)\n]+/)?.[0]}`)
  window.pending = () => [...book.values()]

  type Schedule = (work: (...values: unknown[]) => void, ...rest: unknown[]) => number
  const globals = window as unknown as Record<string, Schedule & ((id: number) => void)>
  for (const [start, stop, ids] of [
    ['setTimeout', 'clearTimeout', 'timer'],
    ['setInterval', 'clearInterval', 'timer'],
    ['requestAnimationFrame', 'cancelAnimationFrame', 'frame'],
  ]) {
    const [schedule, cancel] = [globals[start], globals[stop]]
    Object.assign(window, {
      [start]: ((work, ...rest) => {
        const run = (...values: unknown[]) => {
          if (start !== 'setInterval') book.delete(ids + id)
          work(...values)
        }
        const id = schedule(run, ...rest)
        note(ids + id, start)
        return id
      }) satisfies Schedule,
      [stop](id: number) {
        book.delete(ids + id)
        cancel(id)
      },
    })
  }

  for (const { name, prototype } of [IntersectionObserver, ResizeObserver, MutationObserver]) {
    const watched = new WeakMap<object, Set<Element>>()
    const { observe, unobserve, disconnect } = prototype as IntersectionObserver
    Object.assign(prototype, {
      observe(...values: [Element]) {
        const targets = watched.get(this) ?? new Set()
        watched.set(this, targets.add(values[0]))
        note(targets, name)
        observe.apply(this, values)
      },
      unobserve(target: Element) {
        const targets = watched.get(this)
        if (targets?.delete(target) && !targets.size) book.delete(targets)
        unobserve.call(this, target)
      },
      disconnect() {
        book.delete(watched.get(this))
        watched.delete(this)
        disconnect.call(this)
      },
    })
  }

  const send = fetch
  window.asking = 0
  window.fetch = (...values) => {
    window.asking++
    return send(...values).finally(() => window.asking--)
  }
}
