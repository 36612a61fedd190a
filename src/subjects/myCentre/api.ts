export interface FollowCounts {
  subscribedCount?: number
  fansCount?: number
  /** Likes and favourites received. */
  likedCount?: number
  /** Whether the viewer follows this person. */
  subscribed?: boolean
}
