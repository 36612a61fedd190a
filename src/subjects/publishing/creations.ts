import { emitEvent } from '@/platform/events'
import { back, type Page, pageBelow } from '@/platform/pageStack'
import type { Route } from '@/platform/routes'
import type { OwnWorks } from '@/subjects/audit/api'
import { newestWorks } from '@/subjects/audit/audit'
import type { OwnComment } from '@/subjects/comments/api'
import { commentBook, loadOwnComments } from '@/subjects/comments/comments'
import { contentCalls } from '@/subjects/content/api'
import { ask } from '@/utils/ask'
import type { Paged } from '@/utils/endpoint'
import { openInstead } from '@/utils/open'
import type { Book } from '@/utils/tries'

declare module '@/platform/events' {
  interface GlobalEvents {
    postPublished: [tabIndex: number]
  }
}

/** A guide, a short video or a comment in the lists of its author. */
export interface Creation extends OwnComment {
  name?: string
  indexImg?: string
  updateTime?: string
}

type Known = Pick<Creation, 'name' | 'indexImg'>

interface CreationTab {
  name: string
  load(query: OwnWorks): Promise<Paged<Creation> | null>
  book: Book<Creation> & { nameOf(post: Known): string }
  /** How posts are shown, opened and added; comments have none of it. */
  posts?: { type: 'strategy' | 'video'; imgH: number; detail: Route; add: string }
}

const postBook = (noun: string, load: CreationTab['load']) => ({
  noun,
  list: () => newestWorks(load),
  idOf: ({ id }: Creation) => id,
  nameOf: ({ name, indexImg }: Known) => [name, indexImg].join(),
  textOf: ({ name }: Creation) => name ?? '',
})

const loadGuides = (query: OwnWorks) => ask(contentCalls.strategy.page, query)
const loadVideos = (query: OwnWorks) => ask(contentCalls.ugcvideo.page, query)

export const creationTabs: CreationTab[] = [
  {
    name: '攻略',
    load: loadGuides,
    book: postBook('攻略', loadGuides),
    posts: {
      type: 'strategy',
      imgH: 180,
      detail: '/pages/indexPKG/strategyDetail/main',
      add: '新增攻略',
    },
  },
  {
    name: '短视频',
    load: loadVideos,
    book: postBook('短视频', loadVideos),
    posts: { type: 'video', imgH: 120, detail: '/pages/ugcPKG/shortVideo/main', add: '新增视频' },
  },
  { name: '评论', load: loadOwnComments, book: commentBook },
]

const CREATIONS = '/pages/myPKG/myCreate/main'

/** Leaves an editor for "我的创作": for the one that it was opened from, or else a new one. */
export async function showCreations(editor: Page, tabIndex = 0) {
  let steps = 1
  let below = pageBelow(editor)
  for (; below && below.path !== CREATIONS; below = pageBelow(below)) steps++
  if (!below) return openInstead(CREATIONS, { tabIndex })
  emitEvent('postPublished', tabIndex)
  await back(steps)
}
