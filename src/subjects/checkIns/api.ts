import { changing, type Paged, reading } from '../../utils/endpoint'
import type { Audited } from '../audit/api'

interface Located {
  location: { latitude: number; longitude: number }
}

export interface ClockInRecord extends Audited {
  id: string
  content: string
  /** The address of its place. */
  location: string
  latitude: number | string
  longitude: number | string
  /** Photos. */
  img?: string[]
  /** The author's avatar. */
  image?: string
  nickname?: string
  createTime?: string
  isLiked?: number
  thumbsUpNum?: number
  /** Metres; of a recommendation. */
  distance?: number | string | null
  /** The place as a map names it; of a single record. */
  name?: string
  address?: string
}

export interface ClockInForm
  extends Pick<
    ClockInRecord,
    'content' | 'location' | 'latitude' | 'longitude' | 'image' | 'nickname'
  > {
  /** Made in the app. */
  dataSource: 2
  img: string[]
  createUser?: string
  phone?: string
  areaCode: string
}

/** The user whose check-ins are meant, or whose likes are marked. */
interface Asked {
  createUser?: string
}

export const recommendOrder = { distance: 1, likes: 2 } as const

export const clockInPoints = reading<Located, ClockInRecord[]>('SCENIC_API', '/clockIn/point')

export const clockInNow = changing<ClockInForm>('SCENIC_API', '/clockIn/clockInNow')

export const recommendedClockIns = reading<
  Located & Asked & { pageNo: number; type: number },
  Paged<ClockInRecord>
>('SCENIC_API', '/clockIn/recommend')

export const clockInDetails = reading<Asked & { id: string }, ClockInRecord>(
  'SCENIC_API',
  '/clockIn/details',
)

/** Places and photos; nothing for a user who has never checked in. */
export const clockInStatistics = reading<Asked, { areaNum?: number; imageNum?: number }>(
  'SCENIC_API',
  '/clockIn/statistics',
)

export const ownClockIns = reading<Asked & { pageNo: number }, Paged<ClockInRecord>>(
  'SCENIC_API',
  '/clockIn/record',
)

/** The newest verdict stands first. */
export const clockInAudits = reading<{ id: string }, Pick<Audited, 'auditOpinion'>[]>(
  'SCENIC_API',
  '/clockIn/auditRecord',
)
