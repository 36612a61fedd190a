import { nextTick, proxyRefs, type Ref, ref, shallowRef } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { useOnTop } from '@/platform/onTop'
import { soon } from '@/platform/timers'
import { Told } from '@/platform/told'
import { lacksLogin, reportIfBug } from './failure'
import { useLatest } from './latest'
import { type Occasions, useOccasions } from './occasions'
import { useReason } from './reason'
import { type Book, settleSeen } from './tries'

export type LoadState = 'waiting' | 'shown' | 'gone' | 'failed'

interface Options<T> extends Occasions {
  /** Told of each record that comes; never of an outdated one, nor after the page has closed. */
  shown?: (data: T) => unknown
  /**
   * Told of the first only, and again once another one is asked for: for what belongs to the opening
   * of a page, such as an announcement or a counted view.
   */
  begun?: (data: T) => unknown
  /** Told likewise where the service has none. */
  gone?: () => unknown
  /** Nobody needs to know why it was refused, unless they have asked for it by a `refresh`. */
  quiet?: boolean
  /** The visitor's own things of which it is one or shows some. */
  book?: Book<unknown>
}

const idsOf = (data: unknown) => [data].flat().map((record) => (record as { id?: unknown })?.id)

/** What a request answers; nothing where there is none. */
type Found<T> = T | null | undefined

/** Whoever taps waits for all of a reply. */
const needed = <T>(reply: Promise<T>) => ({ reply, wait: () => reply as Promise<unknown> })

/** Whoever taps waits for it a moment, from now on. After that it counts as failed until it comes. */
function dispensable<T>(reply: Promise<T>) {
  let giveUp = () => {}
  const givenUp = new Promise<never>((_, reject) => {
    giveUp = reject
  })
  const moment = soon(reply).catch(() => {})
  return { reply: Promise.race([reply, givenUp]), wait: () => moment.then(giveUp) }
}

/** A record that a page shows. `load` answers null or undefined for one that is gone. */
export function useLoad<T>(load: () => Promise<Found<T>>, options: Options<T> = {}) {
  const data = shallowRef() as Ref<T | undefined>
  const state = ref<LoadState>('waiting')
  /** It failed for want of a login. */
  const needsLogin = ref(false)
  /** The visitor has seen some of it, be it for an earlier query. */
  const wasShown = ref(false)
  const newest = useLatest()
  const page = usePage()
  const { requests } = page
  const onTop = useOnTop()
  const reason = useReason(options.quiet)
  let isBegun = false
  /** The last request has failed: what is shown, if anything, may be out of date. */
  const isMissed = ref(false)

  /** Asks again. What is shown stays until the reply, and after a failure. */
  async function reload() {
    const isNewest = newest()
    if (data.value === undefined) state.value = 'waiting'
    let found: Found<T>
    let reply: Promise<Found<T>> | undefined
    let request: ReturnType<typeof needed<Found<T>>> | undefined
    try {
      reply = load()
      request = (options.optional ? dispensable : needed)(reply)
      requests.set(newest, request)
      found = await request.reply
    } catch (failure) {
      reportIfBug(failure)
      if (!isNewest()) return
      isMissed.value = true
      needsLogin.value = lacksLogin(failure)
      if (data.value === undefined) state.value = 'failed'
      reason.tell(failure)
      reply?.then(showLate(isNewest), () => {})
      return
    } finally {
      if (requests.get(newest) === request) requests.delete(newest)
    }
    if (isNewest()) await show(found ?? undefined)
  }

  /** What nobody waits for any more still counts, but changes nothing that is being sent. */
  const showLate = (isNewest: () => boolean) => async (found: Found<T>) => {
    await page.atRest()
    if (isNewest() && !page.isOver) await show(found ?? undefined)
  }

  async function show(found?: T) {
    isMissed.value = false
    reason.came()
    data.value = found
    state.value = found === undefined ? 'gone' : 'shown'
    if (found === undefined) {
      options.gone?.()
      return
    }
    wasShown.value = true
    if (options.book && page.isShown) settleSeen(options.book, [found].flat())
    options.shown?.(found)
    if (!options.begun || isBegun) return
    isBegun = true
    await onTop()
    options.begun(found)
  }

  /** Asks again for the visitor, who is told why it is refused. */
  function refresh() {
    reason.insist()
    return reload()
  }

  /** Asks for what shows another record from now on. */
  function restart() {
    data.value = undefined
    isBegun = false
    reason.begin()
    return reload()
  }

  useOccasions(options, {
    restart,
    reload,
    refresh,
    makeUp: () => isMissed.value && reload(),
    ids: () => (data.value === undefined ? undefined : idsOf(data.value)),
  })

  return proxyRefs({ data, state, needsLogin, wasShown, isMissed, reload, refresh, restart })
}

export type Load<T = unknown> = ReturnType<typeof useLoad<T>>

/**
 * Answers a wait for all that the page has asked for, so that what the visitor does next rests on
 * it. It rejects where some of that did not come, unless it is `optional`, and once the page is closed.
 */
export function useReplies() {
  const { requests } = usePage()
  const newest = useLatest()
  return async () => {
    const isOpen = newest()
    do {
      const replies = await Promise.allSettled([...requests.values()].map((one) => one.wait()))
      // What came may lead to another request.
      await nextTick()
      if (!isOpen()) throw new Told('the page is closed')
      if (replies.some(({ status }) => status === 'rejected')) throw { error: 'a reply is missing' }
    } while (requests.size)
  }
}
