import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { Audited, OwnWorks } from '../audit/api'

/** The kinds of item that can be commented on. */
export const commentBusinessType = {
  /** A comment needs a rating. */
  rated: 1,
  strategy: 2,
  video: 3,
  shortVideo: 4,
  entertainment: 5,
  shopping: 6,
  restaurant: 7,
  foodShop: 8,
} as const

export interface CommentRecord {
  id: string
  content?: string
  evaluateUserNickName?: string
  evaluateUserAvatar?: string
  evaluateTime?: string
  liked?: number
  likeCount?: number | string
}

export interface CommentNode {
  id: string
  parentId?: string
  content: CommentRecord
  /** What answers it, to any depth. */
  children?: CommentNode[] | null
}

interface CommentTreeRequest extends PageRequest {
  businessType: number | string
  businessId: string
  /** 2: approved ones only. */
  auditStatus: 2
  velmoUser?: string
}

export interface NewComment {
  businessType: number | string
  businessId: string
  businessName?: string
  createUser?: string
  evaluateUser?: string
  coverImg: string
  evaluateUserName?: string
  evaluateUserNickName?: string
  evaluateUserAvatar?: string
  evaluateUserPhone?: string
  content: string
  /** Empty unless it answers a comment. */
  parentId: string
  level: number
  areaCodeList: string[]
}

export const commentTree = reading<CommentTreeRequest, Paged<CommentNode>>(
  'SCENIC_API',
  '/app/comment/queryForAppBusinessTreeNodePage',
)
export const createComment = changing<NewComment>('SCENIC_API', '/app/comment/create')

/** A comment as its author sees it. */
export interface OwnComment extends CommentRecord, Audited {
  businessType?: number | string
  businessId?: string
  businessName?: string
}

export const ownComments = reading<OwnWorks & { evaluateUser?: string }, Paged<OwnComment>>(
  'SCENIC_API',
  '/app/comment/queryForPage',
)
export const commentDetail = reading<{ id?: string }, OwnComment>(
  'SCENIC_API',
  '/app/comment/queryForId',
)
