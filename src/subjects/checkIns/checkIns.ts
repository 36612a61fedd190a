import { pointOf } from '@/platform/map/point'
import type { MapMarker, Point } from '@/platform/map/types'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { km } from '@/utils/filters'
import type { Book } from '@/utils/tries'
import { type ClockInRecord, ownClockIns } from './api'

export const checkInPicture = (name: string) => `${processEnv.IMG_URL}/playToolsPKG/dk-${name}.png`

/** Nothing where the distance is not known. */
export function distanceText(distance: ClockInRecord['distance']) {
  const metres = Number.parseFloat(String(distance))
  if (!(metres >= 0)) return ''
  return `${metres < 10 ? '您在' : '距您'}${km(metres)}`
}

const LABEL_LENGTH = 10

function labelOf(content = '') {
  const characters = [...content]
  return characters.length > LABEL_LENGTH
    ? `${characters.slice(0, LABEL_LENGTH).join('')}…`
    : content
}

const PIN = { id: 'visitor', icon: './static/icon/pin.png', width: 18, height: 30, raised: true }

/** The visitor's pin has no record, and takes no tap. */
export type CheckInMarker = MapMarker & { record?: ClockInRecord }

export function markersOf(records: readonly ClockInRecord[], visitor?: Point): CheckInMarker[] {
  const markers = records.flatMap((record): CheckInMarker[] => {
    const point = pointOf(record)
    const name = labelOf(record.content) || '打卡'
    return point
      ? [{ ...point, id: `record ${record.id}`, name, width: 50, height: 60, record }]
      : []
  })
  return visitor ? [...markers, { ...visitor, ...PIN }] : markers
}

export const checkInBook = {
  noun: '打卡',
  async list() {
    const { id: createUser } = useMainStore().userInfo
    return (await ask(ownClockIns, { createUser, pageNo: 1 }))?.records ?? []
  },
  idOf: ({ id }) => id,
  nameOf: ({ content, location }: Pick<ClockInRecord, 'content' | 'location'>) =>
    `${content}\n${location}`,
} satisfies Book<ClockInRecord>
