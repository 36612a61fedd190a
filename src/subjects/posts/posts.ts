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

/**
 * Opens a post of a list. The player of a short video is handed the other videos of that list, and
 * told by `query` which list it is.
 */
export function openPost(item: UgcFeedItem, shown: VideoHandOff, query?: Record<string, unknown>) {
  const { id, kind, createUser } = postOf(item)
  if (kind === 'strategy') return open('/pages/indexPKG/strategyDetail/main', { id, createUser })
  if (kind !== 'shortvideo') return
  const list = shown.list.filter((one) => postOf(one).kind === kind)
  storage.set('myVideoList', { ...shown, list })
  return open('/pages/ugcPKG/shortVideo/main', {
    videoIndex: list.findIndex((one) => one.id === id),
    createUser,
    urlType: 'myshortvideo',
    ...query,
  })
}
