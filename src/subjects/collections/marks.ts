import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { showToast } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { nextPaint } from '@/platform/frames'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask, tell } from '@/utils/ask'
import { reportIfBug } from '@/utils/failure'
import { $goLogin, leadsToLogin } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import {
  type AuthorNotice,
  appLikeState,
  type CollectionState,
  type CollectionStateRequest,
  type CollectionToggle,
  type CollectionType,
  collectionTotals,
  countShare,
  countWatch,
  likeState,
  setAppLike,
  setCollect,
  setLike,
} from './api'
import { keepLike } from './givenLikes'

interface ThumbsUp {
  id: string
  liked: 0 | 1
  thumbsUpNum: number
}

declare module '@/platform/events' {
  interface GlobalEvents {
    strategyThumbsUp: [ThumbsUp]
    videoThumbsUp: [ThumbsUp]
  }
}

/** An item with its flag and count, as its own record has them. */
export interface MarkTarget {
  type: CollectionType
  sourceId: string
  active?: number | string | boolean | null
  count?: number | string | null
}

export interface MarkState {
  active: boolean
  count: number
}

export const stateOf = ({ active, count }: Pick<MarkTarget, 'active' | 'count'> = {}) => ({
  active: Number(active) === 1,
  count: Number(count) || 0,
})

export const flipped = ({ active, count }: MarkState): MarkState => ({
  active: !active,
  count: Math.max(0, count + (active ? -1 : 1)),
})

interface Options {
  /** Shows the new state at the tap, and takes it back if the service refuses. */
  switchFirst?: boolean
  /** Says "点赞成功" or "收藏成功" when it was switched on. */
  toast?: boolean
  /** For records that lack the flag: the service is asked for it with each record that comes. */
  asks?: 'loggedIn' | 'always'
  /** Without a login the visitor is asked for one; otherwise the service's refusal tells. */
  needsLogin?: boolean
  /** What a post's like carries besides. */
  extra?: () => AuthorNotice
  after?: (state: MarkState, sourceId: string) => unknown
}

interface Wire {
  send(body: CollectionToggle): Promise<unknown>
  read(body: CollectionStateRequest): Promise<CollectionState | null>
  done: string
  /** Told of each change that the service has taken. */
  keep?: typeof keepLike
}

function useMark(item: () => MarkTarget | undefined, wire: Wire, options: Options) {
  const { switchFirst, toast, asks, needsLogin, extra, after } = options
  const store = useMainStore()
  const target = computed(item)
  const state = shallowRef(stateOf())
  const newest = useLatest()

  function follow(found: MarkTarget | undefined, before?: MarkTarget) {
    newest()
    if (!asks || found?.sourceId !== before?.sourceId) state.value = stateOf(found)
    if (found && (asks === 'always' || (asks && store.token))) readState(found)
  }
  async function readState({ type, sourceId, count }: MarkTarget) {
    const isNewest = newest()
    // The item itself comes first.
    await nextPaint()
    if (!isNewest()) return
    try {
      const reply = await wire.read({ sourceId, velmoUser: store.userInfo.id, collected: 1, type })
      if (reply && isNewest())
        state.value = stateOf({ active: reply.liked, count: reply.thumbsUpNum ?? count })
    } catch (failure) {
      reportIfBug(failure)
      if (isNewest()) leadsToLogin(failure)
    }
  }
  watch(target, follow, { immediate: true })
  /** The login with which the flag came has ended. */
  const isOrphaned = shallowRef(false)
  watch(
    () => store.token,
    (token) => {
      isOrphaned.value = !token
      // Who logs in on top of the page may have marked the item before.
      if (token && target.value) readState(target.value)
    },
  )

  const change = useAction(async ({ type, sourceId }: MarkTarget) => {
    newest()
    const before = state.value
    const next = switchFirst && !store.token ? before : flipped(before)
    const show = (shown: MarkState) => {
      if (target.value?.sourceId === sourceId) state.value = shown
    }
    if (switchFirst) show(next)
    try {
      const status = next.active ? 1 : 0
      await wire.send({ type, sourceId, status, velmoUser: store.userInfo.id, ...extra?.() })
    } catch (failure) {
      show(before)
      throw failure
    }
    if (next === before) return
    show(next)
    wire.keep?.({ type, sourceId }, next)
    if (toast && next.active) showToast(wire.done)
    after?.(next, sourceId)
  })

  async function toggle() {
    if (needsLogin && !store.token) await $goLogin().catch(() => {})
    else if (target.value) await change(target.value)
  }

  return proxyRefs({
    active: computed(() => state.value.active && !isOrphaned.value),
    count: computed(() => state.value.count),
    toggle,
  })
}

export type Mark = ReturnType<typeof useMark>

interface LikeOptions extends Options {
  /** Products and news: the main app service keeps their likes. */
  ofApp?: boolean
  /** The event that tells open lists of a change. */
  event?: 'strategyThumbsUp' | 'videoThumbsUp'
}

/** The like of an item. `item` answers undefined until its record is there. */
export const useLike = (
  item: () => MarkTarget | undefined,
  { ofApp, event, after, ...options }: LikeOptions = {},
) =>
  useMark(
    item,
    {
      send: (body) => ask(ofApp ? setAppLike : setLike, body),
      read: (body) => ask(ofApp ? appLikeState : likeState, body),
      done: '点赞成功',
      keep: keepLike,
    },
    {
      ...options,
      after(state, id) {
        if (event) emitEvent(event, { id, liked: state.active ? 1 : 0, thumbsUpNum: state.count })
        after?.(state, id)
      },
    },
  )

/** The same for a favourite. */
export const useCollect = (item: () => MarkTarget | undefined, options: Options = {}) =>
  useMark(
    item,
    {
      send: (body) => ask(setCollect, body),
      read: async (body) => ({
        liked: Number((await ask(collectionTotals, body))?.commentTotal) > 0,
      }),
      done: '收藏成功',
    },
    options,
  )

/** Adds one view or one share to an item's counters. */
export const $detailWatchShare = (
  action: 'watch' | 'share',
  type: CollectionType,
  sourceId: string,
) =>
  tell(
    action === 'watch' ? countWatch : countShare,
    { status: 1, type, sourceId, velmoUser: useMainStore().userInfo.id },
    { quiet: true },
  )
