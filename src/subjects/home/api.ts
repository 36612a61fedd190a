// The feed of the home tab, and the picture over it.

import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** One entry of the feed "发现". */
export interface DiscoveryItem {
  id: string
  /** What the content router calls its kind, or "others". */
  src_type: string
  /** The kind of "others". */
  subType?: string
  srcId: string
  /** Author of a short video. */
  create_user?: string
  name: string
  /** An address, or the JSON text of a list of them. */
  coverUrl?: string
  city_name?: string
  avatar?: string
  publishName?: string
  liked?: number
  thumbs_up_num?: number
}

/** The picture that a city shows over its home tab. */
export interface HomePopup {
  popupImg?: string
  type?: string
  srcId?: string
}

export interface FeedQuery {
  /** Orders the feed; the app draws a new one for each start. */
  index: number
  areaCode: string
  latitude: null
  longitude: null
  velmoUser: string
}

export const feedPage = reading<FeedQuery & PageRequest, Paged<DiscoveryItem>>(
  'BASE_URL',
  '/discovery/queryForPage',
)
export const feedPinned = reading<FeedQuery & PageRequest, Paged<DiscoveryItem>>(
  'BASE_URL',
  '/discovery/queryForPageWithTop',
)
export const feedRecommended = reading<FeedQuery & { mbUserId: string }, DiscoveryItem[]>(
  'BASE_URL',
  '/discovery/queryForPageMbUserRecommend',
)

export const homePopup = reading<{ areaCode: string }, HomePopup>(
  'BASE_URL',
  '/home-popup/selectOne',
)
