import { onBeforeMount, watch } from 'vue'
import { onEvent } from '@/platform/events'
import { nextPaint } from '@/platform/frames'
import { onHide, onPullDownRefresh, onShow, usePage } from '@/platform/lifecycle'
import { isSame } from './ids'
import { onLoginChange } from './loginChange'
import { onRecordChange } from './recordChange'
import { onRetry } from './retry'
import { today } from './today'

/** When a record or a list is asked for, besides at once. */
export interface Occasions {
  /** The query. When it changes, what is shown is dropped and asked for anew. */
  query?: () => unknown
  /**
   * Asks again, in place, each time that the visitor returns to the page: for what changes without
   * them, such as a state, a stock or a balance. What they change themselves, by a `changing` call, is
   * asked for anyway.
   */
  refreshOnReturn?: boolean
  /** The same when a new day begins. */
  daily?: boolean
  /** It is the visitor's own: it leaves the screen with their login. */
  personal?: boolean
  /** It says what the viewer has liked or follows: another login asks for it again. */
  marked?: boolean
  /** It is drawn by lot: asked for once, and again only where that has failed. */
  once?: boolean
  /** Not at once: the caller begins with `reload` or `restart`. */
  lazy?: boolean
  /**
   * The page can do without it. A tap waits for it a moment only, and it does not change what the page
   * says while that is being sent.
   */
  optional?: boolean
}

interface Asker {
  /** For something else from now on, which nothing stands in for. */
  restart: () => unknown
  /** For the same again. It stays in its place until the reply. */
  reload: () => unknown
  /** The same for the visitor, who waits for it. */
  refresh: () => unknown
  /** For what the last request has missed, if it has. */
  makeUp: () => unknown
  /** The ids of the records that are shown; undefined before any reply. */
  ids: () => unknown[] | undefined
  /** Takes a record that was deleted or edited off the screen, where no reply would do so. */
  drop?: (id: string, isGone: boolean) => unknown
}

/** Asks on all occasions that records and lists have in common. */
export function useOccasions(
  { query, refreshOnReturn, daily, personal, marked, once, lazy, optional }: Occasions,
  { restart, reload, refresh, makeUp, ids, drop }: Asker,
) {
  const page = usePage()
  if (query)
    watch(
      () => JSON.stringify(query()),
      () => page.isAway || restart(),
    )
  if (daily) watch(today, () => page.isAway || reload())
  const rests = () => optional && (page.isOver || page.isBusy)
  let isStale = false
  function renew() {
    if (rests()) return
    if (isStale && !page.isOver) reload()
    isStale = false
  }
  if (refreshOnReturn)
    onHide(() => {
      isStale = true
    })
  onEvent('changed', (by) => {
    // What the visitor is writing is not taken from under their hands.
    if (once || by === page || page.isWritten || !ids()) return
    isStale = true
    if (page.isShown) renew()
  })
  onShow(renew)
  onRetry(() => rests() || makeUp())
  onPullDownRefresh((byHand) => (byHand ? refresh() : reload()))
  onLoginChange((hasEnded) => {
    if (hasEnded && personal) restart()
    else if (marked && ids()) reload()
    else makeUp()
  })
  onRecordChange((id, isGone) => {
    if (!ids()?.some((one) => isSame(one, id))) return
    drop?.(id, isGone)
    reload()
  })
  if (lazy) return
  // Once the rest of the component is set up, which the request may read, and before it is drawn.
  // What only adds to a page's first content does not hold that up.
  onBeforeMount(() => {
    if (page.isAboutToShow) nextPaint().then(restart)
    else restart()
  })
}
