import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export const messageType = { system: 0, comment: 1, like: 8, collect: 9, follow: 10 } as const

/** What the platform tells a user. The "other" user is the one who acted. */
export interface UserMessage {
  id: string
  type: number
  /** Of a system message: a `reasonType`; anything else is a plain notice. */
  subType?: number
  /** A notice's headline, the name of an audited work, or what the other user did. */
  title?: string
  /** A notice's text, or an `AuditResult` as JSON. */
  message?: string
  picUrl?: string
  /** The audited work, or the other user's comment. */
  dataId?: string
  /** The recipient. */
  userId?: string
  otherUserId?: string
  otherUserName?: string
  otherUserAvatar?: string
  /** The other user's channel. */
  channelId?: string
  /** Whether the recipient follows the other user. */
  subscribed?: boolean
  /** 1: read. */
  done?: number
  createTime?: string
  /** What the other user wrote. */
  replyComment?: string
  /** The recipient's own comment, where it was that which was answered. */
  comment?: string
}

export const messagePage = reading<
  PageRequest & { type: readonly number[]; userId?: string; channelId: string },
  Paged<UserMessage>
>('SCENIC_API', '/user-message/queryForPage')

export const messageCount = reading<PageRequest & { done: 0 | 1; userId: string }, number>(
  'SCENIC_API',
  '/user-message/queryCount',
)

export const confirmMessage = changing<{ id: string }>('SCENIC_API', '/user-message/confirmMessage')
