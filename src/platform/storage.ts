// Where the browser refuses storage (a private window, a full disk) values live for this run.
const memory = new Map<string, string>()

/** Tells of values that another window of the app has changed; of no key where all are gone. */
export const followStorage = (listener: (key: string | null) => void) =>
  addEventListener('storage', ({ key }) => {
    if (key) memory.delete(key)
    listener(key)
  })

/** Synchronous storage of any JSON value; a value that cannot be read counts as absent. */
export const storage = {
  get<T>(key: string): T | undefined {
    try {
      const text = memory.get(key) ?? localStorage.getItem(key)
      return text === null ? undefined : JSON.parse(text)
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown) {
    const text = JSON.stringify(value ?? null)
    try {
      localStorage.setItem(key, text)
      memory.delete(key)
    } catch {
      memory.set(key, text)
    }
  },
  remove(key: string) {
    memory.delete(key)
    try {
      localStorage.removeItem(key)
    } catch {}
  },
}
