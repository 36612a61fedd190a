import { noting } from '../../utils/endpoint'
import type { DetailRequest, VideoRecord } from '../content/records.api'

/** The `createSource` of what was taken from the outside public-culture platform. */
export const FROM_CULTURE_PLATFORM = 2

/** A video that the platform itself has published. */
export interface OfficialVideo extends VideoRecord {
  playNumber?: number
  /** Rich text. */
  description?: string
  createSource?: number
  isLiked?: number
  thumbsUpNum?: number
  commentNum?: number
}

export const countPlay = noting<DetailRequest>('SCENIC_API', '/biz-video/addPlayNumber')
