// Reads data from outside into records that can be trusted: what is not sound in them is left out,
// and costs nothing beside it.

type Reader<T> = (value: unknown) => T
type Fields = Record<string, Reader<unknown>>

type Optional<F extends Fields> = {
  [K in keyof F]: undefined extends ReturnType<F[K]> ? K : never
}[keyof F]
type Read<F extends Fields> = { [K in Exclude<keyof F, Optional<F>>]: ReturnType<F[K]> } & {
  [K in Optional<F>]?: ReturnType<F[K]>
}

export const text = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined

/** A code of a service, which takes it back as it came. */
export const code = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined

export function number(value: unknown) {
  const found = value === '' ? Number.NaN : Number(code(value))
  return Number.isFinite(found) ? found : undefined
}

export const flag = (value: unknown) => Boolean(value)

export const oneOf =
  <const T extends string>(...choices: T[]) =>
  (value: unknown) =>
    choices.find((choice) => choice === value)

/**
 * A record of known fields, in the order in which they came; undefined where there is none, or
 * where one is missing without which it is of no use.
 */
export const record =
  <F extends Fields, K extends keyof F = never>(fields: F, ...needed: K[]) =>
  (value: unknown): (Read<F> & { [P in K]: NonNullable<ReturnType<F[P]>> }) | undefined => {
    if (!value || typeof value !== 'object' || Array.isArray(value)) return undefined
    const found: Record<PropertyKey, unknown> = {}
    for (const key of Object.keys({ ...value, ...fields })) {
      const field = Object.hasOwn(fields, key)
        ? fields[key]((value as Record<string, unknown>)[key])
        : undefined
      if (field !== undefined) found[key] = field
    }
    return needed.every((key) => key in found) ? (found as never) : undefined
  }

/** A record that is always there, if need be without what may be missing in it. */
export const settings = <F extends Fields>(fields: F) => {
  const read = record(fields)
  return (value: unknown) => read(value) ?? (read({}) as Read<F>)
}

/** The sound entries of a list; none where there is no list. */
export const list =
  <T>(read: Reader<T>) =>
  (value: unknown) =>
    (Array.isArray(value) ? value.map(read) : []).filter(
      (entry): entry is NonNullable<typeof entry> => entry !== undefined,
    )

/** The same data as its sender writes it: any part may be missing. */
export type Loose<T> = T extends (infer Entry)[]
  ? Loose<Entry>[]
  : T extends object
    ? { [K in keyof T]?: Loose<T[K]> }
    : T
