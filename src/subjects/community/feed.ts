import { useMainStore } from '@/store/main'
import type { UgcFeedItem } from '@/subjects/posts/api'
import { postOf } from '@/subjects/posts/posts'
import { ask } from '@/utils/ask'
import { usePagedList } from '@/utils/pagedList'
import { type UgcColumn, type UgcFeedRequest, ugcColumns, ugcFeed, ugcRecommended } from './api'

const RECOMMENDED: UgcColumn = { id: '', columnName: '推荐', columnContent: [] }

/** The columns in their order behind "推荐"; none at all where the operators have set none. */
export async function loadColumns() {
  const columns = (await ask(ugcColumns, { status: 1 })) ?? []
  columns.sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0))
  return columns.length ? [RECOMMENDED, ...columns] : []
}

/** A post may come in two replies, and shows twice; each reply begins in the left column. */
const placed = (items: UgcFeedItem[] | null, reply: number) =>
  (items ?? []).map((item, index) => ({
    id: `${reply}/${index}/${item.id}`,
    side: index % 2,
    post: postOf(item),
  }))

type Wish = Pick<UgcFeedRequest, 'resourceTags' | 'key' | 'areaCode'>

/** The community's feed: what is recommended to the visitor, then everything page by page. */
export function useFeed(wish: () => Wish, isShown: () => boolean) {
  const store = useMainStore()
  return usePagedList(
    async (page, query) => {
      const { memberInfo } = store.userInfo
      const request: UgcFeedRequest = {
        ...page,
        ...query,
        srcTypes: ['strategy', 'shortvideo'],
        userTags: memberInfo?.lableList ?? [],
        publishSource: 2,
      }
      const [recommended, plain] = await Promise.all([
        page.pageNo === 1
          ? ask(ugcRecommended, { ...request, mbUserId: memberInfo?.id ?? '' })
          : null,
        ask(ugcFeed, request),
      ])
      return {
        records: [...placed(recommended, 0), ...placed(plain, page.pageNo)],
        total: (plain?.length ?? 0) < page.pageSize ? 0 : Number.POSITIVE_INFINITY,
      }
    },
    {
      query: () => ({ ...wish(), velmoUser: store.userInfo.id ?? '' }),
      isShown,
      idOf: ({ post }) => post.id,
    },
  )
}
