import type { PageUrl } from './routes'

/** Reads "a=1&b=2". An entry with a broken escape counts as absent. */
export function parseQuery(text: string): Record<string, string> {
  const record: Record<string, string> = Object.create(null)
  for (const entry of text.replace(/^\?/, '').split('&')) {
    if (!entry) continue
    const [key, ...value] = entry.split('=')
    try {
      record[decodeURIComponent(key)] = decodeURIComponent(value.join('='))
    } catch {}
  }
  return record
}

/** Writes "a=1&b=2" without undefined and null. Lists and records travel as JSON text. */
export function stringifyQuery(record: Record<string, unknown>): string {
  return Object.entries(record)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
      return `${encodeURIComponent(key)}=${encodeURIComponent(text)}`
    })
    .join('&')
}

/** The address of a page: its route, which may carry a query already, and more query values. */
export function pageUrl(route: PageUrl, query: Record<string, unknown> = {}): PageUrl {
  const text = stringifyQuery(query)
  if (!text) return route
  return `${route}${route.includes('?') ? '&' : '?'}${text}` as PageUrl
}

/**
 * The address of a page as a server, a link or a scanned code names it. It may name no page at all:
 * opening it then fails.
 */
export const outsideUrl = (text: unknown) =>
  String(text ?? '')
    .replace(/\s/g, '')
    .replace(/^\/?/, '/') as PageUrl

/** An address from outside that may have come encoded as a whole: then no slash is left in it. */
export function decodedAddress(text: unknown) {
  const address = String(text ?? '')
  return address.includes('/') ? address : (parseQuery(`address=${address}`).address ?? '')
}

/** Not so for null, and for a row that says nothing else. */
function isThere(row: unknown) {
  if (typeof row !== 'object') return true
  const fields = row ? Object.values(row) : [undefined]
  return !fields.length || fields.some((field) => field !== undefined)
}

/**
 * Services write null for what is not there, also between the rows of a list. Here that is absent,
 * as the types of the records say.
 */
export function withoutNulls<T>(data: T): T
export function withoutNulls(data: unknown): unknown {
  if (!data || typeof data !== 'object') return data
  if (Array.isArray(data)) return data.map(withoutNulls).filter(isThere)
  const fields = data as Record<string, unknown>
  for (const key of Object.keys(fields))
    if (typeof fields[key] === 'object') fields[key] = withoutNulls(fields[key]) ?? undefined
  return data
}

/** Reads JSON text. Broken JSON and null count as absent. */
export function parseJson<T>(text: string | null | undefined): T | undefined {
  if (!text) return undefined
  try {
    return withoutNulls(JSON.parse(text)) ?? undefined
  } catch {
    return undefined
  }
}

/** The query of a page. A scanned link, which comes in its `q`, brings one that takes its place. */
export function scannedQuery(query: Record<string, string>): Record<string, string> {
  const [, scanned] = (query.q ?? '').split('?')
  return scanned ? parseQuery(scanned) : query
}
