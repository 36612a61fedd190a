import { computed, type Ref, ref, shallowRef } from 'vue'
import { followStorage, session, storage } from '@/platform/storage'

type Entry<K extends string, T, S> = Record<K, T> &
  Record<`set${Capitalize<K>}`, (value: S) => void>

const entry = <K extends string, T, S>(key: K, value: T, set: (value: S) => void) =>
  ({ [key]: value, [`set${key[0].toUpperCase()}${key.slice(1)}`]: set }) as Entry<K, T, S>

/** A value of this run. */
export function held<K extends string, T>(key: K, initial: T) {
  const state = ref(initial) as Ref<T>
  return entry(key, state, (value: T) => {
    state.value = value
  })
}

/** The same, also where the phone drops the app and loads it anew. */
export function lasting<K extends string, T>(key: K, initial: T) {
  const state = ref(session.get<T>(key) ?? initial) as Ref<T>
  return entry(key, state, (value: T) => {
    session.set(key, value)
    state.value = value
  })
}

/** The kind of a stored value; a list counts as one only if it holds records, as all of ours do. */
const kindOf = (value: unknown) =>
  Array.isArray(value)
    ? value.every((entry) => entry && typeof entry === 'object') && 'list'
    : typeof value

/** What storage holds under a key, unless an older version has left something of another kind. */
function recall<T>(key: string, fallback: T): T | null {
  const value = storage.get<T>(key) ?? null
  if (value === null || kindOf(value) === kindOf(fallback)) return value
  storage.remove(key)
  return null
}

/** A value that is kept in storage under its own name. */
export function stored<K extends string, T>(key: K, fallback: T) {
  const state = shallowRef(recall(key, fallback))
  return entry(
    key,
    computed<T>(() => state.value || fallback),
    (value: T | null) => {
      storage.set(key, value)
      state.value = value
    },
  )
}

/**
 * A login. Native pages share nothing with the app but storage, and know parts of it by keys of
 * their own: what stands there counts. The token is written last and removed first, so that whoever
 * finds it, in any window, finds the whole login. What is `lasting` stays there until the next one.
 */
export function login<T extends { token?: string }>(
  key: string,
  keys: { [Field in keyof T]?: string } & { token: string },
  { written = (user: T) => user, lasting = [] as string[] } = {},
) {
  const fields = Object.entries(keys) as [keyof T, string][]
  const ending = [key, ...Object.values<string>(keys)].filter((name) => !lasting.includes(name))
  const parts = () => fields.map(([field, name]) => [field, recall(name, '')] as const)
  const textOf = () => parts().join()

  function read(): T | null {
    const found = Object.fromEntries(parts().filter(([, text]) => text)) as T
    return found.token ? { ...recall(key, {} as T), ...found } : null
  }

  const user = shallowRef(read())
  let known = textOf()

  function set(value: T | null) {
    if (value?.token !== storage.get(keys.token)) storage.remove(keys.token)
    if (!value) for (const name of ending) storage.remove(name)
    // Where the record finds no room, the login is this window's only.
    else if (storage.set(key, written(value)))
      for (const [field, name] of fields)
        value[field] ? storage.set(name, value[field]) : storage.remove(name)
    known = textOf()
    user.value = value
  }

  function follow() {
    known = textOf()
    user.value = read()
  }
  let settling: ReturnType<typeof setTimeout> | undefined
  followStorage((changed) => {
    if (changed !== key && changed !== keys.token && changed !== null) return
    // It comes piece by piece: until the last, one user's record stands beside another's token.
    clearTimeout(settling)
    settling = setTimeout(follow, 50)
  })

  return {
    user: computed<T>(() => user.value ?? ({} as T)),
    read,
    set,
    setPart: (field: keyof T) => (text: string) =>
      set(text || user.value ? ({ ...user.value, [field]: text } as T) : null),
    follow,
    /** Not so while a native page or another window has changed it and this one has yet to follow. */
    isCurrent: () => textOf() === known,
  }
}
