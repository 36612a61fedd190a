import { nextTick, proxyRefs, type Ref, ref, shallowRef, watch } from 'vue'
import { nextPaint } from '@/platform/frames'
import { onReachBottom, usePage } from '@/platform/lifecycle'
import { isNearEnd } from '@/platform/page'
import type { Paged, PageRequest } from './endpoint'
import { lacksLogin, reportIfBug } from './failure'
import { isSame } from './ids'
import { useLatest } from './latest'
import { type Occasions, useOccasions } from './occasions'
import { useReason } from './reason'
import { type Book, settleSeen } from './tries'

interface Options<T, Query> extends Omit<Occasions, 'query' | 'marked'> {
  /**
   * What the visitor has chosen to see. `load` gets it from here, so that no row outlives its query:
   * when that changes, the list starts again, empty.
   */
  query?: () => Query
  pageSize?: number
  /** What tells one row from another; rows that moved between two pages show once. */
  key?: (row: T) => unknown
  /** The id of the record that a row shows, where it is not the row's own. */
  idOf?: (row: T) => unknown
  /**
   * The service deals its rows anew each time, as those of a feed: asked again, it keeps those that
   * are shown, and goes on after them.
   */
  dealt?: boolean
  /** The visitor's own things, which it lists. */
  book?: Book<unknown>
  /** Nobody needs to know why it was refused, unless they have asked for it by a `refresh`. */
  quiet?: boolean
  /** Whether the end of the page loads more. A list that does not grow comes as one large page. */
  grows?: () => boolean
  /** A list behind another tab keeps its rows, and asks for no more. */
  isShown?: () => boolean
  /** What scrolls in place of the page, as in a popup. */
  scroller?: Readonly<Ref<HTMLElement | null>>
}

/** Size of the only page of a list that does not grow. */
const WHOLE = 100

/** A page of a service that tells no total: there may be more until one comes short. */
export const uncounted = <T>(
  rows: T[] | null | undefined,
  { pageSize }: PageRequest,
): Partial<Paged<T>> => ({
  records: rows ?? [],
  total: (rows?.length ?? 0) < pageSize ? undefined : Number.POSITIVE_INFINITY,
})

/** A list that grows as its page is scrolled. `load` asks for one page of the present query. */
export function usePagedList<T, Query = undefined>(
  load: (page: PageRequest, query: Query) => Promise<Partial<Paged<T>> | null | undefined>,
  {
    query = () => undefined as Query,
    pageSize = 10,
    idOf = (row) => (row as { id?: unknown }).id,
    key = (row) => (row as { id?: unknown }).id,
    grows = () => true,
    isShown = () => true,
    dealt,
    book,
    quiet,
    scroller,
    ...occasions
  }: Options<T, Query> = {},
) {
  const page = usePage()
  const list = shallowRef<T[]>([])
  const total = ref(0)
  /** A request is under way. */
  const loading = ref(false)
  /** The last request failed; scrolling on, `loadMore` or the network's return repeats it. */
  const failed = ref(false)
  /** It failed for want of a login. */
  const needsLogin = ref(false)
  /** At least one page has arrived for the present query. */
  const loaded = ref(false)
  /** The visitor has seen some of its rows, be it for an earlier query. */
  const wasShown = ref(false)

  const isAtEnd = () => (scroller ? isNearEnd(scroller.value) : page.isNearEnd())
  const newest = useLatest()
  const reason = useReason(quiet)
  let pageNo = 0
  /** So many rows have come, those included that came twice. */
  let received = 0
  let ended = false
  let missed: Parameters<typeof request> = [1]

  function empty() {
    list.value = []
    total.value = 0
    loaded.value = false
  }

  /** So many pages of the present query, from one on. */
  const fetchPages = (number: number, pages: number) =>
    Promise.all(
      Array.from({ length: pages }, (_, index) =>
        load({ pageNo: number + index, pageSize }, query()),
      ),
    )

  /** Rows that moved from one page to the next come twice. */
  function join(known: T[], more: T[]) {
    const keys = new Set(known.map(key))
    return [...known, ...more.filter((row) => key(row) === undefined || !keys.has(key(row)))]
  }

  /** With `keeps`, what is shown stays as it is, but for what the service now says of each row. */
  async function request(number: number, pages = 1, keeps = false) {
    const isNewest = newest()
    loading.value = true
    const isWhole = !grows()
    try {
      const replies = await (isWhole
        ? Promise.all([load({ pageNo: 1, pageSize: WHOLE }, query())])
        : fetchPages(number, pages))
      if (!isNewest()) return
      const parts = replies.map((reply) => reply?.records ?? [])
      if (keeps) {
        const known = new Map(parts.flat().map((row) => [key(row), row]))
        list.value = list.value.map((row) => known.get(key(row)) ?? row)
      } else {
        list.value = parts.reduce(join, number > 1 ? list.value : [])
        total.value = replies.at(-1)?.total ?? list.value.length
        pageNo = number + pages - 1
        received = parts.flat().length + (number > 1 ? received : 0)
        ended =
          isWhole || !parts.at(-1)?.length || Math.min(received, pageNo * pageSize) >= total.value
        // The list end compares what is shown with the total.
        if (ended) total.value = list.value.length
      }
      failed.value = false
      reason.came()
      loaded.value = true
      wasShown.value ||= list.value.length > 0
      if (book && page.isShown) settleSeen(book, parts.flat())
    } catch (failure) {
      reportIfBug(failure)
      if (!isNewest()) return
      failed.value = true
      needsLogin.value = lacksLogin(failure)
      reason.tell(failure)
      // What a user's own list showed goes with the login.
      if (needsLogin.value) empty()
      missed = needsLogin.value ? [1] : [number, pages, keeps]
    } finally {
      if (isNewest()) loading.value = false
    }
    await (page.isAboutToShow ? nextPaint() : nextTick())
    if (isNewest() && !failed.value && !ended && isAtEnd()) await loadMore()
  }

  /** Asks for the next page unless a request runs or everything is shown. */
  async function loadMore() {
    if (loading.value || !isShown() || (ended && !failed.value)) return
    reason.begin()
    await (failed.value ? request(...missed) : request(pageNo + 1))
  }

  /** Begins anew; what is shown stays in its place until the reply. */
  const begin = () => request(1)

  /** The same with an empty list, for what shows other rows from now on. */
  function restart() {
    const hadRows = list.value.length > 0
    empty()
    // The page, short by its rows, is scrolled back once it is measured: before a quick reply fills it.
    if (hadRows) nextTick().then(() => page.element?.scrollTop)
    pageNo = 0
    ended = false
    reason.begin()
    return begin()
  }

  /** Asks again for everything that is shown, and leaves it in its place until then. */
  const reload = () => request(1, Math.max(pageNo, 1), dealt && list.value.length > 0)

  /** The same for the visitor, who is told why it is refused. */
  function refresh() {
    reason.insist()
    return reload()
  }

  /** A post that was edited waits for its review, and is in no feed meanwhile. */
  function drop(id: string, isGone: boolean) {
    if (!isGone && !dealt) return
    const others = list.value.filter((row) => !isSame(idOf(row), id))
    total.value -= list.value.length - others.length
    list.value = others
  }

  // The marks of its rows are those of whoever looks.
  useOccasions(
    { ...occasions, query, marked: true },
    {
      restart,
      reload,
      refresh,
      makeUp: () => failed.value && loadMore(),
      ids: () => (loaded.value ? list.value.map(idOf) : undefined),
      drop,
    },
  )
  if (scroller) {
    const follow = () => !failed.value && isAtEnd() && loadMore()
    watch(scroller, (element) => element?.addEventListener('scroll', follow, { passive: true }))
  } else {
    // The button of a failed empty list would flee from whoever scrolls to it.
    onReachBottom(() => (list.value.length || !failed.value) && loadMore())
  }

  /** Changes the rows that are shown, as after a like. */
  function update(change: (row: T) => T) {
    list.value = list.value.map(change)
  }

  return proxyRefs({
    list,
    total,
    loading,
    failed,
    needsLogin,
    loaded,
    wasShown,
    reload,
    refresh,
    begin,
    restart,
    loadMore,
    update,
  })
}

export type PagedList<T = unknown> = ReturnType<typeof usePagedList<T>>
