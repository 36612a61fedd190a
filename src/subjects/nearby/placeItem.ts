import type { NearbyRecord } from './api'

/** What a card and a marker show of a place, whatever its kind. */
interface Display {
  title?: string
  subTitle?: string
  address?: string
  startTime?: string
  endTime?: string
  coverUrl?: string
  imgsUrl?: string[]
  tag?: string
  phone?: string
  /** 1 underground, 2 on the ground, any other but 0 at the roadside. */
  parkType?: number | string
}

export type PlaceItem = Display & NearbyRecord

/** For each field that is shown, the name that the records of one kind have for it. */
export type FieldMap = Partial<Record<keyof Display, string>>

/** What a record carries under the common name goes first. */
export function toPlaceItem(record: NearbyRecord, fields: FieldMap): PlaceItem {
  const values: Record<string, unknown> = { ...record }
  for (const [field, source] of Object.entries(fields)) values[field] ??= values[source]
  return { ...values, id: record.id }
}

export function parkTypeText({ parkType }: Display) {
  const type = Number(parkType)
  if (!type) return ''
  return type === 1 ? '地下停车场' : type === 2 ? '地面停车场' : '路边停车场'
}

export const hoursText = ({ startTime, endTime }: Display) =>
  [startTime, endTime && `~ ${endTime}`].filter(Boolean).join(' ')
