/** What the oldest phones that the app is built for (see `build.target`) do not have yet. */

function at<T>(this: ArrayLike<T>, index = 0) {
  return this[index < 0 ? this.length + index : index]
}
for (const { prototype } of [Array, String])
  if (!prototype.at) Object.defineProperty(prototype, 'at', { value: at })

Object.hasOwn ??= (object, key) => Boolean(Object.getOwnPropertyDescriptor(object, key))

AbortSignal.timeout ??= (time) => {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), time)
  return controller.signal
}
