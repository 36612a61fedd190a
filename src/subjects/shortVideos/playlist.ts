import type { Ref } from 'vue'
import { usePage } from '@/platform/lifecycle'
import type { PageQuery } from '@/platform/page'
import { remember } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { type ContentFilter, contentCalls } from '@/subjects/content/api'
import type { VideoHandOff } from '@/subjects/posts/posts'
import { ask } from '@/utils/ask'
import type { PageRequest } from '@/utils/endpoint'
import { isSame } from '@/utils/ids'
import { usePagedList } from '@/utils/pagedList'
import { onRecordChange } from '@/utils/recordChange'
import { type ShortVideoPost, shortVideoDetail } from './api'

export interface PlayItem extends ShortVideoPost {
  /** The cover of a video that was loaded by its id, whose requests carry none. */
  poster?: string
}

interface Plan {
  /** The video to start at. */
  startId?: string
  /** The list that is swiped through; without one there is only that video. */
  filter?: ContentFilter
  /** Pages that the first request fetches at once. */
  pages: number
  /** The video keeps its place in the list, if it has one. */
  inPlace?: boolean
}

function handedOver({
  videoIndex,
  createUser,
  publisherId,
  tabType,
  auditStatus,
}: PageQuery): Plan {
  const { list, pageNo } = storage.get<Partial<VideoHandOff>>('myVideoList') ?? {}
  const filters: Record<string, ContentFilter> = {
    1: { publisherId },
    2: { collected: 1 },
    3: { liked: 1 },
    4: { auditStatus, status: 1 },
  }
  return {
    startId: list?.[Number(videoIndex ?? 0)]?.id,
    filter: { createUser, ...filters[tabType] },
    pages: Math.max(1, Math.floor(Number(pageNo)) || 1),
    inPlace: true,
  }
}

function planOf(query: PageQuery): Plan {
  const { id, urlType } = query
  if (urlType === 'myshortvideo') return handedOver(query)
  return { startId: id, filter: id && urlType !== 'shortvideo' ? undefined : {}, pages: 1 }
}

interface Options {
  /** The pager; its end loads more. */
  scroller: Readonly<Ref<HTMLElement | null>>
  /** Told where the video that was asked for belongs to another channel. */
  foreign: () => unknown
}

/** The videos that the player's query asks for. The list is empty if the one to start at is gone. */
export function usePlaylist(query: PageQuery, { scroller, foreign }: Options) {
  const store = useMainStore()
  const page = usePage()
  // What was handed over is another player's by the time that this one is loaded anew.
  const plan = (page.kept as Plan | undefined) ?? planOf(query)
  const { startId, filter, pages, inPlace } = plan
  /** The video that is shown also where the list lacks it: in the place that it has, or else first. */
  let keptId = startId

  async function single(id: string): Promise<PlayItem | undefined> {
    const video = await ask(shortVideoDetail, {
      id,
      createUser: query.createUser ?? '',
      velmoUser: store.userInfo.id ?? '',
    })
    if (video?.channelIds?.includes(processEnv.SOURCE))
      return { ...video, poster: video.indexImg, indexImg: '' }
    if (video) foreign()
  }

  async function listed(page: PageRequest) {
    const velmoUser = store.userInfo.id
    const reply =
      filter && (await ask(contentCalls.ugcvideo.page, { ...page, velmoUser, ...filter }))
    const hasMore = page.pageNo * page.pageSize < (reply?.total ?? 0)
    return { records: reply?.records ?? [], total: hasMore ? Number.POSITIVE_INFINITY : 0 }
  }

  async function opening(pageSize: number) {
    const whole = { pageNo: 1, pageSize: pages * pageSize }
    const known = inPlace || !keptId ? await listed(whole) : undefined
    if (!keptId || known?.records.some(({ id }) => isSame(id, keptId))) return known
    const [kept, { records, total }] = await Promise.all([single(keptId), known ?? listed(whole)])
    if (!kept) return undefined
    const isIt = ({ id }: PlayItem) => isSame(id, kept.id)
    const others = records.filter((video) => !isIt(video))
    others.splice(Math.max(videos.list.findIndex(isIt), 0), 0, kept)
    return { records: others, total }
  }

  // A video that was edited waits for its review, and is in no list meanwhile.
  onRecordChange((id, isGone) => {
    if (!isGone && videos.list.some((video) => isSame(video.id, id))) keptId = id
    else if (isSame(id, keptId)) keptId = undefined
  })
  const videos = usePagedList<PlayItem>(
    ({ pageNo, pageSize }) =>
      pageNo === 1 ? opening(pageSize) : listed({ pageNo: pages + pageNo - 1, pageSize }),
    { scroller },
  )

  /** Leaves word of the video that is on the screen, for a reload. */
  const keepPlace = (startId: string) => remember(page, { kept: { ...plan, startId } })

  return { videos, startId, keepPlace }
}
