import { nextTick, onBeforeMount, proxyRefs, type Ref, ref, shallowRef, watch } from 'vue'
import { onEvent } from '@/platform/events'
import { nextPaint } from '@/platform/frames'
import { onHide, onPullDownRefresh, onShow, usePage } from '@/platform/lifecycle'
import { reportIfBug } from './failure'
import { lacksLogin } from './http'
import { useLatest } from './latest'
import { onLoginChange } from './loginChange'
import { onRecordChange } from './recordChange'
import { onRetry } from './retry'
import { today } from './today'

/** When a record or a list is asked for, besides at once. */
export interface Occasions {
  /** The query. When it changes, what is shown is dropped and asked for anew. */
  watch?: () => unknown
  /** Asks again, in place, each time that the visitor returns to the page. */
  refreshOnReturn?: boolean
  /** The same when a new day begins. */
  daily?: boolean
  /** Not at once: the caller begins with `reload` or `restart`. */
  lazy?: boolean
}

export function useOccasions(
  { watch: query, refreshOnReturn, daily, lazy }: Occasions,
  restart: () => unknown,
  refresh: () => unknown,
) {
  const page = usePage()
  if (query)
    watch(
      () => JSON.stringify(query()),
      () => page.isAway || restart(),
    )
  if (daily) watch(today, () => page.isAway || refresh())
  if (refreshOnReturn) {
    let wasAway = false
    onHide(() => {
      wasAway = true
    })
    onShow(() => wasAway && !page.isOver && refresh())
  }
  if (lazy) return
  // Once the rest of the component is set up, which the request may read, and before it is drawn.
  // What only adds to a page's first content does not hold that up.
  onBeforeMount(() => {
    if (page.isAboutToShow) nextPaint().then(restart)
    else restart()
  })
}

export type LoadState = 'waiting' | 'shown' | 'gone' | 'failed'

interface Options<T> extends Occasions {
  /** Told of each record that comes; never of an outdated one, nor after the page has closed. */
  shown?: (data: T) => unknown
  /** Told likewise where the service has none. */
  gone?: () => unknown
  /** The record is the user's own: it leaves the screen with the login. */
  personal?: boolean
  /** It says what the viewer has liked or follows: another login asks for it again. */
  marked?: boolean
}

/** A record that a page shows. `load` answers null or undefined for one that is gone. */
export function useLoad<T>(load: () => Promise<T | null | undefined>, options: Options<T> = {}) {
  const data = shallowRef() as Ref<T | undefined>
  const state = ref<LoadState>('waiting')
  /** It failed for want of a login. */
  const needsLogin = ref(false)
  const newest = useLatest()
  const { requests } = usePage()
  let isMissed = false

  /** Asks again. What is shown stays until the reply, and after a failure. */
  async function reload() {
    const isNewest = newest()
    if (data.value === undefined) state.value = 'waiting'
    let found: T | undefined
    let reply: ReturnType<typeof load> | undefined
    try {
      reply = load()
      requests.set(newest, reply)
      found = (await reply) ?? undefined
    } catch (failure) {
      reportIfBug(failure)
      if (!isNewest()) return
      isMissed = true
      needsLogin.value = lacksLogin(failure)
      if (data.value === undefined) state.value = 'failed'
      return
    } finally {
      if (requests.get(newest) === reply) requests.delete(newest)
    }
    if (!isNewest()) return
    isMissed = false
    data.value = found
    state.value = found === undefined ? 'gone' : 'shown'
    if (found === undefined) options.gone?.()
    else options.shown?.(found)
  }

  /** The same for what shows another record from now on. */
  function restart() {
    data.value = undefined
    return reload()
  }

  useOccasions(options, restart, reload)
  onEvent('isConnected', () => isMissed && reload())
  onLoginChange((hasEnded) => {
    if (hasEnded && options.personal) restart()
    else if (isMissed && needsLogin.value) reload()
    else if (options.marked && data.value !== undefined) reload()
  })
  onRecordChange((id) => {
    const records = [data.value].flat() as ({ id?: unknown } | undefined)[]
    if (records.some((record) => record?.id === id)) reload()
  })
  onRetry(() => state.value === 'failed' && reload())
  onPullDownRefresh(() => reload())

  return proxyRefs({ data, state, needsLogin, reload, restart })
}

export type Load<T = unknown> = ReturnType<typeof useLoad<T>>

/**
 * Answers a wait for all that the page has asked for, so that what the visitor does next rests on
 * it. It rejects where some of that did not come, and never ends once the page is closed.
 */
export function useReplies() {
  const { requests } = usePage()
  const newest = useLatest()
  return async () => {
    const isOpen = newest()
    do {
      const replies = await Promise.allSettled(requests.values())
      // What came may lead to another request.
      await nextTick()
      if (!isOpen()) return new Promise<never>(() => {})
      if (replies.some(({ status }) => status === 'rejected')) throw new Error()
    } while (requests.size)
  }
}
