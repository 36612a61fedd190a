// What guides and short videos have in common: they are posts, and carry topics.

import { type PageRequest, reading } from '../../utils/endpoint'
import type { LabelRecord } from '../content/records.api'

/** A post in a list. Feeds name some fields in snake case, the lists of works in camel case. */
export interface UgcFeedItem {
  id: string
  /** "strategy" or "shortvideo". */
  src_type?: string
  srcType?: string
  name?: string
  indexPic?: string
  coverUrl?: string
  avatar?: string
  publishName?: string
  publisherId?: string
  create_user?: string
  createUser?: string
  thumbs_up_num?: number
  thumbsUpNum?: number
  isLiked?: number | boolean
  subscribed?: boolean
  beConcernedChannelId?: string
}

export const topicPosts = reading<
  PageRequest & { labelId?: string; velmoUser: string },
  UgcFeedItem[]
>('BASE_URL', '/search/searchLabelRelationData')

export interface LabelTree extends LabelRecord {
  children?: LabelRecord[]
}

/** Labels and topics by their ids, as the children of one root. */
export const labelTree = reading<{ labelIds?: readonly string[] }, LabelTree[]>(
  'SCENIC_API',
  '/biz-label/queryBizLabelTree',
)
