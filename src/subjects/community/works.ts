import { onEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import type { WorksFilter } from '@/subjects/content/api'
import { followCounts } from '@/subjects/creator/api'
import type { VideoHandOff } from '@/subjects/posts/posts'
import { ask } from '@/utils/ask'
import type { BodyOf } from '@/utils/endpoint'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { worksPage } from './api'

const PAGE_SIZE = 10

/** The posts on a home, and how far they have come, as the player is told. */
export function useWorks(filter: () => WorksFilter) {
  const store = useMainStore()
  const works = usePagedList(
    (page, wish) => ask(worksPage, { ...page, appUserId: store.userInfo.id, ...wish }),
    { pageSize: PAGE_SIZE, query: filter, refreshOnReturn: true },
  )
  const handOff = (): VideoHandOff => ({
    list: works.list,
    pageNo: Math.ceil(works.list.length / PAGE_SIZE) + 1,
    total: works.total,
  })
  return { works, handOff }
}

/** A person's follows, fans and likes; they are counted again after each like. */
export function useStatistics(person: BodyOf<typeof followCounts>) {
  const statistics = useLoad(() => ask(followCounts, person), { refreshOnReturn: true })
  onEvent('strategyThumbsUp', () => statistics.reload())
  onEvent('videoThumbsUp', () => statistics.reload())
  return statistics
}
