import type { Jump } from '../targets/api'

export interface Service extends Jump {
  name: string
  icon?: string
}

/** What the my-centre shows, as the server configures it. A part that is missing is not shown. */
export interface MyConfig {
  member?: { show?: boolean }
  service?: { show?: boolean }
  serviceList?: Service[]
  banner?: { show?: boolean; img?: string; jump?: Jump }
  collection?: { show?: boolean }
}

export interface FollowCounts {
  subscribedCount?: number
  fansCount?: number
  /** Likes and favourites received. */
  likedCount?: number
  /** Whether the viewer follows this person. */
  subscribed?: boolean
}
