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

const PAGE_SIZE = 10

/** A post that is also recommended shows twice. Both lists begin in the left column. */
const placed = (items: UgcFeedItem[] | null, list: string) =>
  (items ?? []).map((item, index) => ({
    id: `${list}/${item.id}`,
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
        velmoUser: store.userInfo.id ?? '',
      }
      const [recommended, plain] = await Promise.all([
        page.pageNo === 1
          ? ask(ugcRecommended, {
              ...request,
              pageSize: PAGE_SIZE,
              mbUserId: memberInfo?.id ?? '',
            })
          : null,
        ask(ugcFeed, request),
      ])
      return {
        records: [...placed(recommended, 'recommended'), ...placed(plain, 'plain')],
        total: (plain?.length ?? 0) < page.pageSize ? 0 : Number.POSITIVE_INFINITY,
      }
    },
    {
      query: wish,
      pageSize: PAGE_SIZE,
      isShown,
      dealt: true,
      idOf: ({ post }) => post.id,
    },
  )
}
