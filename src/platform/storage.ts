/**
 * Values that the browser refuses to store (in a private window, on a full disk) live for this run,
 * until somebody else changes what is stored in their place.
 */
const held = new Map<string, { text: string; instead: string | null }>()

function textOf(key: string) {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

/** Tells of values that another window of the app has changed; of no key where all are gone. */
export const followStorage = (listener: (key: string | null) => void) =>
  addEventListener('storage', ({ key }) => listener(key))

/** Synchronous storage of any JSON value; a value that cannot be read counts as absent. */
export const storage = {
  get<T>(key: string): T | undefined {
    const stored = textOf(key)
    const own = held.get(key)
    const text = own?.instead === stored ? own.text : stored
    try {
      return text === null ? undefined : JSON.parse(text)
    } catch {
      return undefined
    }
  },
  /** Answers whether the value is stored. */
  set(key: string, value: unknown) {
    const text = JSON.stringify(value ?? null)
    try {
      localStorage.setItem(key, text)
      held.delete(key)
      return true
    } catch {
      storage.hold(key, value)
      return false
    }
  },
  /** Keeps a value for this run only. */
  hold(key: string, value: unknown) {
    held.set(key, { text: JSON.stringify(value ?? null), instead: textOf(key) })
  },
  remove(key: string) {
    held.delete(key)
    try {
      localStorage.removeItem(key)
    } catch {}
  },
}

/** The same for this window, where a page that is loaded anew finds it. */
export const session = {
  get<T>(key: string): T | undefined {
    try {
      return JSON.parse(sessionStorage.getItem(key) ?? 'null') ?? undefined
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown) {
    try {
      sessionStorage.setItem(key, JSON.stringify(value))
    } catch {
      // It lasts until the next load.
    }
  },
}
