import { storage } from '@/platform/storage'
import { open } from '@/utils/open'
import type { UgcFeedItem } from './api'

/** A post under one set of names, whichever list it came from. */
export const postOf = (item: UgcFeedItem) => ({
  id: item.id,
  kind: item.src_type ?? item.srcType,
  name: item.name,
  cover: item.indexPic || item.coverUrl,
  coverUrl: item.coverUrl,
  avatar: item.avatar,
  publishName: item.publishName,
  publisherId: item.publisherId,
  createUser: item.create_user ?? item.createUser,
  isLiked: Number(item.isLiked) === 1,
  thumbsUpNum: Number(item.thumbs_up_num ?? item.thumbsUpNum) || 0,
})

export type Post = ReturnType<typeof postOf>

/** What a list leaves for the player, under the storage key `myVideoList`. */
export interface VideoHandOff {
  list: UgcFeedItem[]
  /** The list's next page. */
  pageNo: number
  total: number
}

type PlayerQuery = Record<string, unknown>

/** Opens the player on one of the videos of a list; `query` says which list it is. */
export function openVideo(item: UgcFeedItem, videos: VideoHandOff, query?: PlayerQuery) {
  const { id, createUser } = postOf(item)
  const place = videos.list.findIndex((one) => one.id === id)
  storage.set('myVideoList', place < 0 ? { ...videos, list: [item, ...videos.list] } : videos)
  return open('/pages/ugcPKG/shortVideo/main', {
    videoIndex: Math.max(place, 0),
    createUser,
    urlType: 'myshortvideo',
    ...query,
  })
}

/** Opens a post of a list; the player of a short video is handed the other videos of that list. */
export function openPost(item: UgcFeedItem, shown: VideoHandOff, query?: PlayerQuery) {
  const { id, kind, createUser } = postOf(item)
  if (kind === 'strategy') return open('/pages/indexPKG/strategyDetail/main', { id, createUser })
  if (kind !== 'shortvideo') return
  const list = shown.list.filter((one) => postOf(one).kind === kind)
  return openVideo(item, { ...shown, list }, query)
}
