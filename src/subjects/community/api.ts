// The community: its feed, and the homes of those who publish in it.

import { type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { WorksFilter } from '../content/records.api'
import type { UserInfo, UserProfile } from '../member/api'
import type { UgcFeedItem } from '../posts/api'

/** A group of topics that narrows the feed. */
export interface UgcColumn {
  id: string
  columnName: string
  /** Tags of resources; the feed is asked with them as they are. */
  columnContent?: readonly unknown[] | null
  sort?: number
}

export interface UgcFeedRequest extends PageRequest {
  srcTypes: readonly string[]
  /** The interests of the member. */
  userTags: readonly unknown[]
  resourceTags: readonly unknown[]
  key: string
  areaCode?: string
  /** 2: published by users. */
  publishSource: 2
  velmoUser: string
}

/** What anybody may know of a person. */
export interface PublicProfile
  extends Omit<UserProfile, 'birthday'>,
    Pick<UserInfo, 'age' | 'constellation' | 'lastLoginIp' | 'phone'> {
  /** The platform's own publisher has this in place of a `nick`. */
  name?: string
}

interface ProfileRequest {
  id: string
  /** The viewer. */
  appUserId?: string
}

export const ugcColumns = reading<{ status: 1 }, UgcColumn[]>(
  'SCENIC_API',
  '/ugcColumn/queryForList',
)
export const ugcRecommended = reading<UgcFeedRequest & { mbUserId: string }, UgcFeedItem[]>(
  'BASE_URL',
  '/search/searchUgcIndexDataRecom',
)
export const ugcFeed = reading<UgcFeedRequest, UgcFeedItem[]>(
  'BASE_URL',
  '/search/searchUgcIndexData',
)

export const worksPage = reading<
  PageRequest & WorksFilter & { appUserId?: string },
  Paged<UgcFeedItem>
>('SCENIC_API', '/ugc/queryForPage')

export const userProfile = reading<ProfileRequest, PublicProfile>(
  'BASE_URL',
  '/auth/getAppUserByUserId',
)
export const defaultPublisherProfile = reading<ProfileRequest, PublicProfile>(
  'SCENIC_API',
  '/business/user-subscribe/queryDefaultPublisher',
)
