import dayjs from 'dayjs'
import { type SceneKind, type SceneOptions, scene } from '../images'
import { type Random, random } from '../images/random'
import { cities, type SampleCity } from './cities'
import { image } from './images'
import { type Label, labelsOf } from './labels'

interface KindTraits {
  /** The first figures of its ids. */
  code: number
  scene: SceneKind
  /** What configured jumps, the search and the discovery feed call it. */
  jump: string
}

const traits = (code: number, scene: SceneKind, jump: string): KindTraits => ({ code, scene, jump })

/** The kinds of things in the province. */
export const kinds = {
  scenic: traits(11, 'scenic', 'scenic'),
  hotel: traits(12, 'hotel', 'hotel'),
  delicious: traits(13, 'food', 'delicious_food'),
  business: traits(14, 'shop', 'food'),
  recreation: traits(15, 'shop', 'entertainment'),
  mall: traits(16, 'shop', 'shopping'),
  traffic: traits(17, 'station', 'traffic'),
  travel: traits(18, 'shop', 'travel_agency'),
  park: traits(19, 'park', 'park'),
  exit: traits(20, 'scenic', 'inout'),
  revolution: traits(21, 'relic', 'revolutionrelic'),
  culture: traits(22, 'culture', 'culturecontent'),
  course: traits(23, 'course', 'course'),
  strategy: traits(24, 'scenic', 'strategy'),
  tour: traits(25, 'route', 'selfguideroute'),
  news: traits(26, 'news', 'news'),
  notice: traits(27, 'news', 'news_info'),
  local: traits(28, 'activity', 'activity'),
  video: traits(29, 'video', 'video'),
  ugcvideo: traits(30, 'video', 'shortvideo'),
  media: traits(31, 'live', 'streammedia'),
  store: traits(32, 'shop', 'merchant'),
  goods: traits(33, 'goods', 'product'),
  person: traits(34, 'person', ''),
  heritage: traits(61, 'culture', 'heritageproject'),
  inheritor: traits(62, 'person', 'heritageinheritor'),
  toilet: traits(45, 'toilet', ''),
  country: traits(46, 'village', 'country'),
}
export type Kind = keyof typeof kinds

/** What everything in the province has in common, whatever a service adds for its own cards. */
export interface Entry {
  kind: Kind
  id: string
  name: string
  areaCode: string
  areaName: string
  countyName: string
  address: string
  latitude: number
  longitude: number
  phone: string
  labels: Label[]
  /** A sentence or two for the visitor. */
  intro: string
  cover: string
  createTime: string
  /** Orders the recommended lists; the first of each city are the most famous. */
  heat: number
  thumbsUpNum: number
  collectionNum: number
}

export type Row<Column extends string> = Record<Column, string> & {
  city: SampleCity
  /** Place among the rows of its city. */
  rank: number
}

/** Reads a hand-written table: "# 城市" names the city of the rows below it, "|" parts the cells. */
export function table<const Column extends string>(columns: readonly Column[], text: string) {
  const rows: Row<Column>[] = []
  let city = cities[0] as SampleCity
  let rank = 0
  for (const line of text.trim().split('\n')) {
    if (line.startsWith('#')) {
      const name = line.slice(1).trim()
      const named = cities.find((one) => one.name === name)
      if (!named) throw new Error(`No city is called ${name}`)
      city = named
      rank = 0
      continue
    }
    const cells = line.split('|').map((cell) => cell.trim())
    if (cells.length !== columns.length) throw new Error(`${columns.length} cells needed: ${line}`)
    const record = Object.fromEntries(columns.map((column, index) => [column, cells[index]]))
    rows.push({ ...(record as Record<Column, string>), city, rank: rank++ })
  }
  return rows
}

/** The id of what has this name: it never changes when rows are added. */
export const idOf = (kind: Kind, name: string) =>
  `${kinds[kind].code}${String(Math.floor(random(`${kind}/${name}`)() * 1e7)).padStart(7, '0')}`

export const words = (cell: string) => cell.split(' ').filter(Boolean)

/** "YYYY-MM-DD HH:mm:ss" of a moment so many days from now. */
export const inDays = (days: number, time = '') => {
  const day = dayjs().add(days, 'day')
  return time ? `${day.format('YYYY-MM-DD')} ${time}` : day.format('YYYY-MM-DD HH:mm:ss')
}

/** The same for what has happened already, at the latest just now. */
export const daysAgo = (days: number, time: string) => [inDays(-days, time), inDays(0)].sort()[0]

interface Seed {
  name: string
  city: SampleCity
  rank: number
  labels?: string
  intro?: string
  /** What its picture must show. */
  subject?: string
}

interface Options {
  /** The type that its labels are listed under. */
  labelType?: string
  /** Stands beside this place. */
  beside?: Entry
}

/** An entry, with its own source of chance for whatever else the builder of the kind adds. */
export function entry(
  kind: Kind,
  { name, city, rank, labels = '', intro = '', subject }: Seed,
  { labelType = kind, beside }: Options = {},
): [Entry, Random] {
  const rnd = random(`${kind}:${name}`)
  const centre = beside ?? city
  const reach = beside ? 0.004 : 0.09
  const place = {
    latitude: centre.latitude + rnd.between(-reach, reach),
    longitude: centre.longitude + rnd.between(-reach, reach),
  }
  const thumbsUpNum = Math.round(12 + 4800 * rnd() ** 3)
  const id = idOf(kind, name)
  const data: Entry = {
    kind,
    id,
    name,
    areaCode: city.areaCode,
    areaName: city.name,
    countyName: beside?.countyName ?? rnd.pick(city.districts),
    address: beside?.address ?? `${rnd.pick(city.streets)}${rnd.whole(1, 260)}号`,
    latitude: Number(place.latitude.toFixed(6)),
    longitude: Number(place.longitude.toFixed(6)),
    // No place has this area code, so that nobody's telephone rings.
    phone: `0500-${rnd.whole(2000000, 8999999)}`,
    labels: labelsOf(labelType, words(labels)),
    intro,
    cover: picture(kinds[kind].scene, id, { subject }),
    createTime: inDays(
      -rnd.whole(1, 200),
      `${rnd.whole(10, 19)}:${rnd.whole(10, 59)}:${rnd.whole(10, 59)}`,
    ),
    heat: 1000 - rank * 120 + rnd.whole(0, 110),
    thumbsUpNum,
    collectionNum: Math.round(thumbsUpNum * rnd.between(0.2, 0.6)),
  }
  return [data, rnd]
}

/** The address of the drawn picture of a thing. */
export const picture = (kind: SceneKind, id: string, options?: SceneOptions) =>
  image(scene(kind, id, options))

/** Several pictures of one thing, its cover first. */
export const album = (kind: SceneKind, id: string, count = 3) =>
  Array.from({ length: count }, (_, index) => picture(kind, index ? `${id}-${index}` : id))

/** A picture of a place; `view` is its landscape and the light that becomes it: "scenic/coast dawn". */
export function viewOf({ view }: { view: string }, id: string, options?: SceneOptions) {
  const [landscape = '', time] = view.split(' ') as [string, SceneOptions['time']]
  const [kind, subject] = landscape.split('/') as [SceneKind, string?]
  return picture(kind, id, { time, subject, ...options })
}
