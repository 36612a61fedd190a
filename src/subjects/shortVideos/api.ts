import { changing, reading } from '../../utils/endpoint'
import type { Audited } from '../audit/api'
import type { DetailRequest, LabelRecord, VideoRecord } from '../content/records.api'

/** A short video that a user has published. Its lists are `contentCalls.ugcvideo`. */
export interface ShortVideoPost extends VideoRecord, Audited {
  videoUrl?: string
  publisherId?: string
  publishImg?: string
  /** Whether the visitor follows the publisher. */
  subscribed?: boolean
  /** The ids of its topics. */
  topicLabel?: string[]
  topicLabelVo?: LabelRecord[]
  locationName?: string
  latitude?: number | string
  longitude?: number | string
  areaCodeList?: string[]
  relationProductIds?: string[]
  /** The ids of spots, despite the name. */
  relationAreaCodeList?: string[]
  isLiked?: number | boolean
  thumbsUpNum?: number
  isCollection?: number
  collectionNum?: number
  commentNum?: number
  /** Its kind as an appeal names it. */
  itemType?: string
  /** The channels that may show it; only the detail has them. */
  channelIds?: string[]
}

export const shortVideoDetail = reading<DetailRequest & { createUser?: string }, ShortVideoPost>(
  'SCENIC_API',
  '/shortVideo/details',
)
export const deleteShortVideo = changing<DetailRequest>('SCENIC_API', '/shortVideo/delete')
