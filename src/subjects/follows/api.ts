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

/** The `suerce` of a post by the platform's own publisher; any other is an app user's. */
export const DEFAULT_PUBLISHER = 1

export interface AuthorSource {
  channelId?: string
  suerce?: number
}

/** The channel of a post's author; "S" names a guide, "V" a short video. */
export const authorSource = reading<{ id: string; bizType: 'S' | 'V' }, AuthorSource>(
  'SCENIC_API',
  '/shortVideo/getCreateUserSource',
)

/** Somebody whom the user follows, or a fan. */
export interface FollowRow {
  userId: string
  nick?: string
  avatar?: string
  subscribeTime?: string
  beConcernedChannelId?: string
  /** Whether the user follows this person. */
  subscribed?: boolean
}

export const followLists = reading<
  { nickName: string },
  { subscribedUsers?: FollowRow[] | null; fansUsers?: FollowRow[] | null }
>('BASE_URL', '/auth/subscribedUserList')
