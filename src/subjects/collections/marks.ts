import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { emitEvent, onEvent } from '@/platform/events'
import { nextPaint } from '@/platform/frames'
import { usePage } from '@/platform/lifecycle'
import { useMainStore } from '@/store/main'
import { ask, sendOff } from '@/utils/ask'
import { lacksLogin, reportIfBug } from '@/utils/failure'
import { $goLogin, $toast, leadsToLogin, tellOn } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import {
  type AuthorNotice,
  appLikeState,
  type CollectionState,
  type CollectionType,
  collectionTotals,
  countShare,
  countWatch,
  likeState,
  setAppLike,
  setCollect,
  setLike,
} from './api'
import { flipped, type MarkKind, type MarkState, type MarkTarget, useMarkMemory } from './memory'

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

interface Options {
  /** Shows the new state at the tap, and takes it back if the service refuses. */
  switchFirst?: boolean
  /** For records that lack the flag: the service is asked for it with each record that comes. */
  asks?: 'loggedIn' | 'always'
  /** Without a login the visitor is asked for one; otherwise the service's refusal tells. */
  needsLogin?: boolean
  /** Told of what the service has taken in the end. */
  after?: (state: MarkState) => unknown
}

interface Service<Item> {
  tell(item: Item, wish: MarkState): Promise<unknown>
  read(item: Item): Promise<CollectionState | null>
  /** What the visitor is told once the service has agreed. */
  done?(state: MarkState): string | false | undefined
  /** The same where it has refused without a word. */
  failed?: string
}

/** A mark that the visitor can switch. `item` answers undefined until its record is there. */
export function useMark<Item extends MarkTarget>(
  kind: MarkKind,
  item: () => Item | undefined,
  service: Service<Item>,
  { switchFirst, asks, needsLogin, after }: Options = {},
) {
  const store = useMainStore()
  const page = usePage()
  const memory = useMarkMemory(kind)
  const own = computed(item)
  /** What the service has said of an item whose record lacks the flag. */
  const found = shallowRef<Item>()
  const target = computed(() =>
    found.value?.sourceId === own.value?.sourceId ? found.value : own.value,
  )
  const state = computed(
    (): MarkState => (target.value ? memory.shown(target.value, switchFirst) : { active: false }),
  )

  const newest = useLatest()
  async function read(item: Item) {
    const isNewest = newest()
    // The item itself comes first.
    await nextPaint()
    if (!isNewest()) return
    try {
      const reply = await service.read(item)
      if (!reply || !isNewest()) return
      found.value = { ...item, active: reply.liked, count: reply.thumbsUpNum ?? item.count }
    } catch (failure) {
      reportIfBug(failure)
      page.tell(() => isNewest() && leadsToLogin(failure))
    }
  }
  if (asks)
    watch(
      [own, () => store.token],
      ([item, token]) => item && (token || asks === 'always') && read(item),
      { immediate: true },
    )

  /** The service has not said what it made of a tap, and could not be asked. */
  let doubted: Item | undefined
  async function look(item: Item) {
    const reply = await service.read(item).catch(reportIfBug)
    doubted = reply ? undefined : item
    if (!reply) return
    const active = Number(reply.liked) === 1
    memory.learn(item, active)
    return active
  }
  onEvent('isConnected', () => doubted && look(doubted))

  /** A reply may be lost, and what is refused be done already: what the service has counts. */
  async function send(item: Item, wish: MarkState) {
    try {
      await service.tell(item, wish)
    } catch (failure) {
      if (lacksLogin(failure) || (await look(item)) !== wish.active) throw failure
    }
  }

  async function toggle() {
    if (needsLogin && !store.token) return $goLogin().catch(() => {})
    if (!target.value) return
    const item = target.value
    const wish = switchFirst && !store.token ? state.value : flipped(state.value)
    try {
      const taken = await memory.tell(item, wish, (next) => send(item, next))
      if (!taken || page.isLeft) return
      const text = service.done?.(taken)
      if (text) $toast(text)
      after?.(taken)
    } catch (failure) {
      reportIfBug(failure)
      tellOn(page, failure, service.failed)
    }
  }

  return proxyRefs({
    active: computed(() => state.value.active),
    count: computed(() => state.value.count),
    toggle,
  })
}

export type Mark = ReturnType<typeof useMark>

interface Collectable extends MarkTarget {
  type: CollectionType
}

interface CollectOptions extends Options {
  /** Says "点赞成功" or "收藏成功" when it was switched on. */
  toast?: boolean
  /** What is sent for a post besides. */
  extra?: () => AuthorNotice
}

interface FavouriteOptions extends CollectOptions {
  /** Asks the item's own record for its flag. Without it, the favourites tell, which know spots only. */
  readFlag?: () => Promise<CollectionState['liked']>
}

interface LikeOptions extends CollectOptions {
  /** Products and news: the main app service keeps their likes. */
  ofApp?: boolean
  /** The event that tells other pages of each change. */
  event?: 'strategyThumbsUp' | 'videoThumbsUp'
}

const itemOf = ({ type, sourceId }: Collectable) => ({
  type,
  sourceId,
  velmoUser: useMainStore().userInfo.id,
})

/** The like of an item. */
export const useLike = (
  item: () => Collectable | undefined,
  { ofApp, event, toast, extra, ...options }: LikeOptions = {},
) =>
  useMark(
    'like',
    item,
    {
      async tell(one, { active, count = 0 }) {
        const status = active ? 1 : 0
        await ask(ofApp ? setAppLike : setLike, { ...itemOf(one), status, ...extra?.() })
        if (event) emitEvent(event, { id: one.sourceId, liked: status, thumbsUpNum: count })
      },
      read: (one) => ask(ofApp ? appLikeState : likeState, { ...itemOf(one), collected: 1 }),
      done: ({ active }) => toast && active && '点赞成功',
    },
    options,
  )

/** The same for a favourite. */
export const useCollect = (
  item: () => Collectable | undefined,
  { toast, extra, readFlag, ...options }: FavouriteOptions = {},
) =>
  useMark(
    'collect',
    item,
    {
      tell: (one, { active }) =>
        ask(setCollect, { ...itemOf(one), status: active ? 1 : 0, ...extra?.() }),
      async read(one) {
        if (readFlag) return { liked: await readFlag() }
        const totals = await ask(collectionTotals, { ...itemOf(one), collected: 1 })
        return { liked: Number(totals?.commentTotal) > 0 }
      },
      done: ({ active }) => toast && active && '收藏成功',
    },
    options,
  )

/** Adds one view or one share to an item's counters. */
export const $detailWatchShare = (
  action: 'watch' | 'share',
  type: CollectionType,
  sourceId: string,
) =>
  sendOff(action === 'watch' ? countWatch : countShare, {
    status: 1,
    type,
    sourceId,
    velmoUser: useMainStore().userInfo.id,
  })
