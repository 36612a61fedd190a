import { changing, reading } from '../../utils/endpoint'

export interface FollowRequest {
  /** The one who follows. */
  appUserId?: string
  otherUserName?: string
  otherUserAvatar?: string
  /** The one who is followed. */
  subscribedUserId: string
  beConcernedChannelId?: string
}

export const subscribe = changing<FollowRequest>('SCENIC_API', '/business/user-subscribe/subscribe')
export const cancelSubscribe = changing<FollowRequest>(
  'SCENIC_API',
  '/business/user-subscribe/cancelSubscribe',
)

/** The channel of a post's author; "S" names a guide, "V" a short video. */
export const authorSource = reading<{ id: string; bizType: 'S' | 'V' }, { channelId?: string }>(
  'SCENIC_API',
  '/shortVideo/getCreateUserSource',
)
