import { changing, noting, type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** The kinds of item, as the collection service counts them. Some codes serve two kinds. */
export const collectionType = {
  comment: 0,
  shortVideo: 1,
  strategy: 2,
  tourGuide: 2,
  checkIn: 3,
  scenic: 4,
  ruralSpot: 4,
  culture: 5,
  delicacy: 6,
  entertainment: 7,
  shopping: 8,
  video: 9,
  live: 9,
  restaurant: 10,
  heritageProject: 14,
  inheritor: 15,
  news: 16,
  route: 16,
  heritageExpert: 17,
  activity: 18,
  product: 18,
  relic: 19,
} as const

export type CollectionType = (typeof collectionType)[keyof typeof collectionType]

export interface CollectionItem {
  type: CollectionType
  sourceId: string
  /** Absent without a login. */
  velmoUser?: string
}

/** What the message to a post's author is made of. */
export interface AuthorNotice {
  otherUserName?: string
  otherUserAvatar?: string
  picUrl?: string
  publisherId?: string
  createUser?: string
}

export interface CollectionToggle extends CollectionItem, AuthorNotice {
  status: 0 | 1
}

export interface CollectionStateRequest extends CollectionItem {
  collected: 1
}

export interface CollectionState {
  liked?: number | boolean
  thumbsUpNum?: number
}

export interface CollectionTotals {
  scenicTotal?: number
  strategyTotal?: number
  /** Asked of one scenic spot: above 0 where the user has collected it. */
  commentTotal?: number
}

export interface Favourite {
  id: string
  indexImg?: string
  title?: string
  profile?: string
}

interface FavouritesRequest extends PageRequest {
  type: CollectionType
  ascs: ['create_time']
  status: 1
  createUser?: string
  velmoUser?: string
}

export const setLike = noting<CollectionToggle>('SCENIC_API', '/collection/like')
export const setCollect = changing<CollectionToggle>('SCENIC_API', '/collection/collect')
export const countWatch = noting<CollectionToggle>('SCENIC_API', '/collection/watch')
export const countShare = noting<CollectionToggle>('SCENIC_API', '/collection/share')
export const likeState = reading<CollectionStateRequest, CollectionState>(
  'SCENIC_API',
  '/collection/getUserLike',
)
export const collectionTotals = reading<
  CollectionStateRequest | { velmoUser?: string },
  CollectionTotals
>('SCENIC_API', '/collection/getCollectionTotal')
export const favouritePage = reading<FavouritesRequest, Paged<Favourite>>(
  'SCENIC_API',
  '/collection/getCollectionPage',
)

// Likes of products and news are kept by the main app service.
export const setAppLike = noting<CollectionToggle>('BASE_URL', '/collection/like')
export const appLikeState = reading<CollectionStateRequest, CollectionState>(
  'BASE_URL',
  '/collection/getUserLike',
)
