import { type Paged, reading } from '../../utils/endpoint'
import type { VideoRecord } from '../content/records.api'

export const liveStatus = { ahead: 0, running: 1, replay: 2 } as const

/** What is shown: the scenery of a spot, or something that takes place there. */
export const liveType = { scenic: 1, activity: 2 } as const

export interface LiveVideo extends VideoRecord {
  title?: string
  subTitle?: string
  liveStatus?: number
  liveEndTime?: string
  /** 1: featured. */
  recommend?: number
  /** 2: it stands for a stream-media item. */
  createSource?: number
  liked?: number
}

export interface LiveFilter {
  scenicId: string
  status: 1
  title?: string
  type?: number
}

export const spotLives = reading<LiveFilter, LiveVideo[]>('BASE_URL', '/app/video/queryForList')

export const livePage = reading<LiveFilter & { pageNo: number }, Paged<LiveVideo>>(
  'BASE_URL',
  '/app/video/queryForPage',
)

export const liveDetail = reading<{ id: string }, LiveVideo>('BASE_URL', '/app/video/queryById')
