import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { Audited } from '../audit/api'
import type { ContentFilter, LabelRecord, StrategyRecord } from '../content/records.api'

export interface GuideSection {
  name: string
  content: string
  imgUrl?: string
}

/** A travel guide, whole. */
export interface StrategyPost extends StrategyRecord, Audited {
  img?: string[]
  /** `point` is the JSON of the picture's marker, "{}" for none. */
  imgTab?: { url: string; point?: string }[]
  /** Rich text. */
  detailProfile?: string
  sections?: GuideSection[]
  publisherId: string
  locationName?: string
  latitude?: number | string
  longitude?: number | string
  labelIds?: string[]
  /** Ids of its topics. */
  topicLabel?: string[]
  topicLabelVo?: LabelRecord[]
  /** 0: stopped. */
  status?: number
  areaCodeList?: string[]
  /** The channels that may show it: a list, or a text with commas. */
  channelIds?: string[] | string
  /** The visitor follows the author. */
  subscribed?: boolean
  isCollection?: number | boolean
  collectionNum?: number
  commentNum?: number
  updateTime?: string
}

export const guideDetail = reading<
  { id?: string; createUser?: string; velmoUser?: string },
  StrategyPost
>('SCENIC_API', '/strategy/details')

/** The operators' verdicts, the latest first. */
export const guideAudits = reading<{ id: string }, Pick<Audited, 'auditOpinion'>[]>(
  'SCENIC_API',
  '/strategy/auditRecord',
)

export const deleteGuide = changing<{ id: string; velmoUser?: string }>(
  'SCENIC_API',
  '/strategy/delete',
)

export const guideList = reading<ContentFilter, StrategyRecord[]>(
  'SCENIC_API',
  '/strategy/queryForList',
)

export const guidesOfClass = reading<
  PageRequest & { status: 1; classId: string; orderBy: string },
  Paged<StrategyRecord>
>('BASE_URL', '/strategy-classify/queryForPage')

export const guidesOfTheme = reading<
  PageRequest & { status: 1; routeId: string },
  Paged<StrategyRecord>
>('BASE_URL', '/route-theme-content/queryForStrategyPage')
