/*
 * Turns place records whose fields differ by kind into one card shape. `kinds` holds the field
 * aliases, the page and the query details of each type; `toPlaceCard` takes its entry from there
 * and reads the record through the aliases. `isPlaceType` asks the same table, so a type added to
 * it is recognised at once. A type that comes as a plain string has to pass `isPlaceType` first,
 * because `toPlaceCard` destructures the entry without a check.
 */
import type { Route } from '@/platform/routes'
import type { PlaceRecord, PlaceType } from '@/subjects/content/api'

type Field = 'name' | 'imgUrl' | 'imgsUrl' | 'areaName' | 'businessTime' | 'startTime' | 'endTime'

interface PlaceKind {
  /** Fields that the records of this kind call by another name. */
  fields: Partial<Record<Field, keyof PlaceRecord>>
  page: Route
  /** The kind as the place page calls it. */
  dataType?: string
  /** What the page finds the place by. */
  key?: 'storeId'
}

const place = '/pages/indexPKG/commonDetail/main'
const store = { name: 'storeName', imgUrl: 'coverPath', imgsUrl: 'detailPath' } as const
const gate = { name: 'cnName', imgsUrl: 'image', areaName: 'countyName' } as const

const kinds: Record<PlaceType, PlaceKind> = {
  business: { fields: store, page: place, dataType: 'food', key: 'storeId' },
  recreation: { fields: store, page: place, dataType: 'entertainment' },
  mall: { fields: store, page: place, dataType: 'shopping' },
  traffic: {
    fields: {
      imgUrl: 'indexImage',
      imgsUrl: 'image',
      areaName: 'countyName',
      startTime: 'businessStartTime',
      endTime: 'businessEndTime',
    },
    page: '/pages/indexPKG/trafficDetail/main',
  },
  travel: {
    fields: { imgUrl: 'indexImg', imgsUrl: 'detailImgs' },
    page: '/pages/indexPKG/travelDetail/main',
  },
  park: { fields: gate, page: place, dataType: 'park' },
  exit: { fields: gate, page: place, dataType: 'exit' },
  revolution: {
    fields: {
      name: 'cnName',
      imgsUrl: 'images',
      areaName: 'countyName',
      businessTime: 'openTime',
    },
    page: place,
    dataType: 'revolution',
  },
}

export interface PlaceCard extends Pick<PlaceRecord, 'id' | 'distance' | 'perCapitaPrice'> {
  name: string
  cover?: string
  labels?: string[]
  /** Area and address; empty where the address is not known. */
  address: string
  hours: string
  page: Route
  query: Record<string, unknown>
}

/**
 * `Object.hasOwn` keeps out inherited names such as "toString", which the `in` operator would
 * accept.
 */
export const isPlaceType = (type = ''): type is PlaceType => Object.hasOwn(kinds, type)

/** Reads a place of any kind; what a record carries under the common name goes first. */
export function toPlaceCard(record: PlaceRecord, type: PlaceType): PlaceCard {
  const { fields, page, dataType, key = 'id' } = kinds[type]
  // Any falsy value falls through to the alias, and if that is falsy too the result is undefined,
  // which the `??` defaults below rely on. A mall with both `name` and `storeName` keeps its
  // `name`. The type `T` is only asserted, not checked at run time.
  const read = <T>(field: Field) =>
    (record[field] || (fields[field] && record[fields[field]]) || undefined) as T | undefined

  // Hours are put together only from both ends: 06:00 and 23:00 give "06:00-23:00", while one of
  // them alone gives an empty text.
  const [start, end] = [read<string>('startTime'), read<string>('endTime')]
  const { id, address, distance, perCapitaPrice, labelList } = record
  return {
    id,
    name: read('name') ?? '',
    cover: read('imgUrl') ?? read<string[]>('imgsUrl')?.[0],
    labels: labelList?.map(({ labelName }) => labelName),
    address: address ? `${read('areaName') ?? ''}${address}` : '',
    hours: read('businessTime') ?? (start && end ? `${start}-${end}` : ''),
    distance,
    perCapitaPrice,
    page,
    query: { id: record[key], dataType },
  }
}
