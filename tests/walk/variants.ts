import { readdirSync, readFileSync } from 'node:fs'
import type { Query } from './visits'

export type Services = 'well' | 'refusing' | 'unreachable' | 'null'

export interface Variant {
  name: string
  query: Query
  services?: Services
}

/** The ways in which the app's code reads a key of a query. */
const READINGS = [
  /\b(?:query|options)\??\.(\w+)/g,
  /\{([^{}]+)\} =\s[^\n]*\b(?:query|options)\b/g,
  /onLoad\((?:async )?\(\{([^{}]+)\}/g,
]

const knownKeys = new Set(
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(ts|vue)$/.test(file) && !file.startsWith('platform'))
    .map((file) => readFileSync(`src/${file}`, 'utf8'))
    .flatMap((code) => READINGS.flatMap((reading) => [...code.matchAll(reading)]))
    .flatMap(([, names]) => names.split(',').flatMap((name) => name.match(/\w+/) ?? [])),
)

/** Breaks whoever decodes it a second time or reads it as JSON. */
const BROKEN = '{"a":[%E0%A4%A'
/** Runs where it is drawn as HTML, and where it is followed as an address. */
const MARKUP = `javascript:alert(1)//'"><img src onerror=alert(1)>`
/** Looks like a service of ours. Browsers refuse this port at once, so nothing waits for it. */
const ABROAD = 'https://abroad.example:9/tarn-manage/velmo-app/queryForDetail'

/** The sensible query comes first. */
export function variantsOf(query: Query): Variant[] {
  const keys = [...knownKeys, ...Object.keys(query)]
  const everyKey = (value: string) => Object.fromEntries(keys.map((key) => [key, value]))
  const whereItHasOne: Variant[] = [
    { name: 'no query', query: {} },
    { name: 'markup beside the sensible query', query: { ...everyKey(MARKUP), ...query } },
  ]
  return [
    { name: 'sensible query', query },
    ...(Object.keys(query).length ? whereItHasOne : []),
    { name: 'broken escapes and JSON in every key', query: everyKey(BROKEN) },
    { name: 'markup in every key', query: everyKey(MARKUP) },
    { name: 'a foreign address in every key', query: everyKey(ABROAD) },
    { name: 'services refuse', query, services: 'refusing' },
    { name: 'services unreachable', query, services: 'unreachable' },
    { name: 'services answer null', query, services: 'null' },
  ]
}
