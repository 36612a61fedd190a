import { type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { ContentRequest } from '../content/records.api'

/** A notice of the platform, or of a single spot: the same under other names. */
export interface NoticeRecord {
  id?: string
  name?: string
  /** Only notices of a spot have these two. */
  noticeId?: string
  title?: string
  createTime: string
  publisher?: string
  publishUserName?: string
}

export interface NoticeQuery extends ContentRequest {
  /** 1: urgent, 0: the others. */
  type?: 0 | 1
  /** Only those in force. */
  effect?: boolean
  /** Also those of the whole province. */
  needProvince?: boolean
}

export const noticePage = reading<NoticeQuery, Paged<NoticeRecord>>(
  'BASE_URL',
  '/news-info/queryForPage',
)
export const noticeList = reading<NoticeQuery, NoticeRecord[]>(
  'BASE_URL',
  '/news-info/queryForList',
)
export const noticeDetail = reading<{ id: string }, NoticeRecord & { text: string }>(
  'BASE_URL',
  '/news-info/queryForDetail',
)

export const spotNoticePage = reading<
  PageRequest & { scenicId: string; status: 1 },
  Paged<NoticeRecord>
>('SCENIC_API', '/notice/list')
export const latestSpotNotices = reading<
  { scenicId: string; status: 1; limit: number },
  NoticeRecord[]
>('SCENIC_API', '/notice/latestList')
export const spotNoticeDetail = reading<{ id: string }, NoticeRecord & { content: string }>(
  'SCENIC_API',
  '/notice/:id',
  { method: 'GET' },
)
