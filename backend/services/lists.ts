import type { AreaRecord, ContentRequest, DetailRequest } from '../../src/subjects/content/api'
import type { Paged } from '../../src/utils/endpoint'
import { type Call, paged } from '../service'
import { personal } from '../state/collections'
import { cities } from '../world/cities'
import type { Entry } from '../world/entry'
import { storyOf } from '../world/stories'

/** An entry and how many metres it lies from the visitor, if the visitor's position is known. */
export type Found<T> = T & { distance?: number; showLocation?: boolean }

export type Order<T> = (a: Found<T>, b: Found<T>) => number

export const orders = {
  best: (a: Entry, b: Entry) => b.heat - a.heat,
  near: (a: Found<Entry>, b: Found<Entry>) => (a.distance ?? 0) - (b.distance ?? 0),
  newest: (a: Entry, b: Entry) => b.createTime.localeCompare(a.createTime),
  oldest: (a: Entry, b: Entry) => a.createTime.localeCompare(b.createTime),
}

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== ''
const given = (...values: unknown[]) => values.flat().filter(isGiven).map(String)

/** "370100000000" as "3701": what the codes of all areas inside begin with. */
export const areaPrefix = (code: string) => code.replace(/(00)+$/, '')

const RADIAN = Math.PI / 180
export function metresBetween(
  a: { latitude: number; longitude: number },
  b: { latitude: number; longitude: number },
) {
  const x =
    (b.longitude - a.longitude) * RADIAN * Math.cos(((a.latitude + b.latitude) / 2) * RADIAN)
  const y = (b.latitude - a.latitude) * RADIAN
  return Math.round(6_371_000 * Math.hypot(x, y))
}

/** How far the surroundings of a scenic spot reach, in metres. */
const SURROUNDINGS = 50_000

/** A query that names a point and no page means all in its surroundings. */
export const isAround = (row: Entry, { latitude, longitude, pageNo }: ContentRequest) =>
  pageNo !== undefined ||
  !latitude ||
  !longitude ||
  metresBetween({ latitude, longitude }, row) <= SURROUNDINGS

function positionOf(query: ContentRequest) {
  const [latitude] = given(query.currentLatitude, query.latitude)
  const [longitude] = given(query.currentLongitude, query.longitude)
  return latitude && longitude
    ? { latitude: Number(latitude), longitude: Number(longitude) }
    : undefined
}

/** A list for a map names a centre and no page; the places nearest to that come first. */
function mapOrder({ latitude, longitude, pageNo, pageSize }: ContentRequest) {
  if (!latitude || !longitude || pageNo || !pageSize) return undefined
  const away = (row: Entry) => metresBetween({ latitude, longitude }, row)
  return (a: Entry, b: Entry) => away(a) - away(b)
}

const textOf = ({ name, areaName, countyName, labels }: Entry) =>
  [name, areaName, countyName, ...labels.map((label) => label.name)].join(' ').toLowerCase()

/** All words of the text occur in the name, the place or the labels. */
const mentions = (entry: Entry, text: string) =>
  text
    .toLowerCase()
    .split(/\s+/)
    .every((word) => textOf(entry).includes(word))

export interface SelectOptions<T, Query = ContentRequest> {
  /** What each sort code means. */
  sorts?: Record<string, Order<T>>
  /** The order of a query that asks for none. */
  usual?: Order<T>
  /** An order asked for in other ways than by a sort code. */
  asked?: (query: Query) => Order<T> | undefined
  /** Answers the wishes that only this kind knows. */
  keep?: (row: Found<T>, query: Query) => boolean
}

/** The rows that a query asks for, in the order that it asks for. */
export function select<T extends Entry, Query extends ContentRequest = ContentRequest>(
  rows: readonly T[],
  query: Query,
  { sorts = {}, usual = orders.best, asked, keep = () => true }: SelectOptions<T, Query> = {},
): Found<T>[] {
  const ids = given(query.ids, query.idList, query.productIds, query.storeIds, query.subMchIds)
  const labels = given(query.labelIds, query.labelList, query.backCategoryIdList)
  const areas = given(
    query.areaCode,
    query.areaCodes,
    query.areaCodeList,
    query.placeCode,
    query.areaId,
    cities.find(({ id }) => id === String(query.cityCode))?.areaCode ?? query.cityCode,
  )
  const tops = given(query.topIds)
  const [text = ''] = given(
    query.name,
    query.scenicName,
    query.storeName,
    query.courseTitle,
    query.cnName,
    query.countryName,
    query.title,
    query.keyword,
    query.key,
  )
  const position = positionOf(query)

  const found = rows
    .filter(
      (row) =>
        (!ids.length || ids.includes(row.id)) &&
        (!labels.length || row.labels.some((label) => labels.includes(label.id))) &&
        (!areas.length || areas.some((code) => row.areaCode.startsWith(areaPrefix(code)))) &&
        (!text || mentions(row, text)),
    )
    .map(
      (row): Found<T> =>
        position ? { ...row, distance: metresBetween(position, row), showLocation: true } : row,
    )
    .filter((row) => keep(row, query))
    .sort(usual)

  const order = asked?.(query) ?? sorts[String(query.sortType)] ?? mapOrder(query)
  const keepsIds = ids.length > 0 && (query.orderIds || query.orderIdsList || !order)
  if (keepsIds) found.sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id))
  else if (order) found.sort(order)

  const place = (row: T) => (tops.includes(row.id) ? tops.indexOf(row.id) : tops.length)
  return tops.length ? found.sort((a, b) => place(a) - place(b)) : found
}

/** A list service over some rows; the counts and flags are those of now and of the user. */
export function listOf<T extends Entry, Query extends ContentRequest = ContentRequest>(
  source: readonly T[] | (() => readonly T[]),
  options: SelectOptions<T, Query> = {},
) {
  const rows = () => (typeof source === 'function' ? source() : source)
  const find = (query: Query) => select(rows(), query, options)
  return {
    all: (query: Query, { user }: Call) => find(query).map((row) => personal(row, user)),
    page(query: Query, { user }: Call) {
      const { records, total } = paged(find(query), query, 100)
      return { records: records.map((row) => personal(row, user)), total }
    },
    /** One record, with its story as rich text. */
    detail({ id }: DetailRequest, { user }: Call) {
      const row = rows().find((one) => one.id === String(id))
      return row && { ...personal(row, user), description: storyOf(row) }
    },
    /** The areas in which the query finds anything. */
    areas(query: Query): AreaRecord[] {
      const codes = new Set(find(query).map((row) => row.areaCode))
      return cities
        .filter((city) => codes.has(city.areaCode))
        .map(({ name, areaCode }) => ({ areaName: name, areaCode }))
    },
  }
}

/** A page whose records are told in another way. */
export const retold = <T, Told>({ records, total }: Paged<T>, tell: (record: T) => Told) => ({
  records: records.map(tell),
  total,
})
