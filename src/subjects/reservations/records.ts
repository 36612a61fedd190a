import { momentOf } from '@/utils/time'
import type { AppointRecord } from './api'

const reservationRecordStates = [
  { statusCode: -1, color: 'var(--warning)', text: '未到入园时间' },
  { statusCode: 0, color: '#0c51cc', text: '等待进入景区' },
  { statusCode: 1, color: 'var(--accent-strong)', text: '已入园' },
  { statusCode: 2, color: 'var(--text-third)', text: '已取消预约' },
  { statusCode: 3, color: 'var(--danger)', text: '已过期' },
  { statusCode: 4, color: 'var(--text-third)', text: '行程已结束' },
]

type Stated = Pick<AppointRecord, 'recordStatus'>

export const stateOf = ({ recordStatus }: Stated) =>
  reservationRecordStates.find(({ statusCode }) => String(statusCode) === String(recordStatus))

/** Nobody has entered yet, and still may. */
export const isAhead = (record: Stated) => (stateOf(record)?.statusCode ?? 1) < 1

/** Its session has begun, and it does not say so yet. */
export const isDue = (record: AppointRecord, now: number) =>
  stateOf(record)?.statusCode === -1 &&
  momentOf(`${record.reservationDate} ${record.beginTime}`) <= now

export const isCancelled = (record: Stated) => stateOf(record)?.statusCode === 2

export const entryTime = ({ reservationDate, beginTime, endTime }: AppointRecord) =>
  [reservationDate, beginTime && endTime && `${beginTime}至${endTime}`].filter(Boolean).join(' ')
