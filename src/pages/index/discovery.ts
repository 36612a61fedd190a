import { ref, watch } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { parseJson } from '@/platform/query'
import { soon } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import type { DiscoveryItem } from '@/subjects/home/api'
import { type FeedQuery, feedPage, feedPinned, feedRecommended } from '@/subjects/home/api'
import { ask } from '@/utils/ask'
import type { PageRequest } from '@/utils/endpoint'
import { open } from '@/utils/open'
import { usePagedList } from '@/utils/pagedList'
import { $routeDrop } from '@/utils/routeDrop'
import { onTabReturn } from '@/utils/tabItemClick'

/** A feed that holds more ends. */
const FULL = 200
/** The service does not count the feed: it ends with a page that brings nothing new. */
const MORE = 999

/** Each entry once, at its first place. */
function withoutRepeats(items: DiscoveryItem[]) {
  const seen = new Set<string>()
  return items.filter(({ id }) => !seen.has(String(id)) && seen.add(String(id)))
}

/** The address of the cover; some entries carry a list of them as JSON text. */
export const coverOf = ({ coverUrl }: DiscoveryItem) =>
  coverUrl?.startsWith('[') ? parseJson<string[]>(coverUrl)?.[0] : coverUrl

const idOf = ({ id, srcId, src_type }: DiscoveryItem) => (src_type === 'shortvideo' ? id : srcId)

export function openItem(item: DiscoveryItem) {
  const { src_type: type, subType, create_user: createUser } = item
  const id = idOf(item)
  if (type !== 'shortvideo') return $routeDrop(type === 'others' ? subType : type, { id })
  return open('/pages/ugcPKG/shortVideo/main', { id, createUser, urlType: type })
}

/** The feed "发现" of the chosen city: pinned entries, recommended ones, then page after page. */
export function useDiscovery(isDue = ref(true)) {
  const store = useMainStore()
  const page = usePage()
  /** Orders the feed; drawn anew at each beginning. */
  let index = 1

  const query = (): FeedQuery => ({
    index,
    latitude: null,
    longitude: null,
    velmoUser: store.userInfo.id ?? '',
    areaCode: store.city.areaCode ?? '',
  })
  const askPage = async (call: typeof feedPage, more: PageRequest & Partial<FeedQuery>) =>
    (await ask(call, { ...query(), ...more }))?.records ?? []

  /** A start without them is a start all the same. */
  const pinned = () => askPage(feedPinned, { index: 1, pageNo: 1, pageSize: 99 }).catch(() => [])
  const recommended = () => {
    const mbUserId = store.userInfo.memberInfo?.id ?? ''
    return ask(feedRecommended, { ...query(), mbUserId }).catch(() => [])
  }

  const feed = usePagedList<DiscoveryItem>(
    async ({ pageNo, pageSize }) => {
      if (pageNo === 1) {
        const head = [pinned(), recommended()].map((reply) => ({ reply, inTime: soon(reply) }))
        const records = await askPage(feedPage, { pageNo, pageSize })
        // On a weak signal they are late, and yet come together with the feed.
        const found = await Promise.all(
          head.map(async ({ reply, inTime }) => (await inTime) ?? soon(reply, 1000)),
        )
        const first = found.flatMap((items) => items ?? [])
        return { records: withoutRepeats([...first, ...records]), total: MORE }
      }
      const records = withoutRepeats(await askPage(feedPage, { pageNo, pageSize }))
      const shown: Set<string> = new Set(feed.list.map(({ id }) => String(id)))
      const news = records.filter(({ id }) => !shown.has(String(id)))
      const goesOn = news.length > 0 && shown.size + news.length <= FULL
      return { records, total: goesOn ? MORE : 0 }
    },
    { lazy: true, idOf, dealt: true, quiet: true },
  )

  function deal(begin: () => unknown) {
    index = Math.ceil(Math.random() * 20)
    begin()
  }
  watch(
    () => isDue.value && store.city.areaCode,
    (areaCode) => areaCode && deal(feed.restart),
    { immediate: true },
  )
  // A visitor in the middle of the feed finds it as it was.
  const isAtHead = () => page.scrollTop.value <= (page.element?.clientHeight ?? 0)
  onTabReturn(() => isAtHead() && deal(feed.begin))

  return feed
}
