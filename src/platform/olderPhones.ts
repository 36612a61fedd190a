/** What the oldest phones that the app is built for (see `build.target`) do not have yet. */

function at<T>(this: ArrayLike<T>, index = 0) {
  return this[index < 0 ? this.length + index : index]
}
for (const { prototype } of [Array, String])
  if (!prototype.at) Object.defineProperty(prototype, 'at', { value: at })

declare global {
  interface Array<T> {
    findLast(is: (entry: T, index: number) => unknown): T | undefined
  }
}
if (!Array.prototype.findLast)
  Object.defineProperty(Array.prototype, 'findLast', {
    value(this: unknown[], is: (entry: unknown, index: number) => unknown) {
      for (let index = this.length - 1; index >= 0; index--)
        if (is(this[index], index)) return this[index]
    },
  })

Object.hasOwn ??= (object, key) => Boolean(Object.getOwnPropertyDescriptor(object, key))

AbortSignal.timeout ??= (time) => {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), time)
  return controller.signal
}

/** Taps are kept off by a style. */
if (!('inert' in HTMLElement.prototype)) {
  const leaveInert = () => document.querySelector<HTMLElement>('[inert] :focus')?.blur()
  Object.defineProperty(HTMLElement.prototype, 'inert', {
    get(this: HTMLElement) {
      return this.hasAttribute('inert')
    },
    set(this: HTMLElement, isInert: boolean) {
      this.toggleAttribute('inert', isInert)
      leaveInert()
    },
  })
  addEventListener('focusin', leaveInert)
}

export {}
