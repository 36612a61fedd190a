import { computed, proxyRefs, ref, shallowRef, watch } from 'vue'
import { emitEvent, onEvent } from '@/platform/events'
import { useTimeout } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { type AuthorNotice, collectionType, setLike } from '@/subjects/collections/api'
import { keepLike } from '@/subjects/collections/givenLikes'
import { flipped, type MarkState, stateOf } from '@/subjects/collections/marks'
import { ask } from '@/utils/ask'
import { reportIfBug } from '@/utils/failure'
import { $goLogin } from '@/utils/globalMethods'
import { tellSilentFailure } from '@/utils/http'
import type { Post } from './posts'

/** The heart changes at the height of its pulse, and takes no tap until the pulse has ended. */
const FLIP_AFTER = 159
const PRESS_TIME = 300

const kinds = {
  strategy: { type: collectionType.strategy, event: 'strategyThumbsUp' },
  shortvideo: { type: collectionType.shortVideo, event: 'videoThumbsUp' },
} as const

/** The heart on a post's card: it changes before the reply, and follows likes given elsewhere. */
export function usePostLike(post: () => Post, extra?: () => AuthorNotice) {
  const store = useMainStore()
  const { type, event } = kinds[post().kind === 'shortvideo' ? 'shortvideo' : 'strategy']
  const shown = shallowRef(stateOf())
  /** What the tap that is still playing asked for. */
  const pressed = ref<'like' | 'unlike'>()
  const [flip, press] = [useTimeout(), useTimeout()]
  let confirmed = stateOf()
  let taps = 0

  function confirm(state: MarkState) {
    confirmed = state
    shown.value = state
  }
  watch(
    [() => post().isLiked, () => post().thumbsUpNum],
    ([active, count]) => confirm({ active, count }),
    { immediate: true },
  )
  onEvent(event, ({ id, liked, thumbsUpNum }) => {
    if (id === post().id) confirm(stateOf({ active: liked, count: thumbsUpNum }))
  })

  async function toggle() {
    if (!store.token) return $goLogin().catch(() => {})
    if (pressed.value) return
    const tap = ++taps
    const wanted = flipped(shown.value)
    pressed.value = wanted.active ? 'like' : 'unlike'
    press.start(() => {
      pressed.value = undefined
    }, PRESS_TIME)
    flip.start(() => {
      shown.value = wanted
    }, FLIP_AFTER)

    const { id, publisherId } = post()
    const status = wanted.active ? 1 : 0
    const velmoUser = store.userInfo.id ?? ''
    try {
      await ask(setLike, { type, sourceId: id, status, velmoUser, publisherId, ...extra?.() })
      keepLike({ type, sourceId: id }, wanted)
      emitEvent(event, { id, liked: status, thumbsUpNum: wanted.count })
    } catch (failure) {
      reportIfBug(failure)
      tellSilentFailure(failure)
      if (tap !== taps) return
      flip.stop()
      shown.value = confirmed
    }
  }

  return proxyRefs({
    active: computed(() => shown.value.active),
    count: computed(() => shown.value.count),
    pressed,
    toggle,
  })
}
