import {
  type InjectionKey,
  inject,
  onActivated,
  onBeforeMount,
  onDeactivated,
  onMounted,
  onScopeDispose,
  type Ref,
  watch,
} from 'vue'
import { closeOnBack, Page, type PageHooks, type PageQuery, type ShareCard } from './pageStack'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that holds the calling component. Outside any page the hooks are never called. */
export const usePage = (): Page => inject(pageKey, () => new Page({ path: '/' }), true)

const hook =
  <K extends keyof PageHooks>(name: K) =>
  (listener: PageHooks[K]) => {
    const listeners: Set<PageHooks[K]> = usePage().hooks[name]
    const listen = () => listeners.add(listener)
    const rest = () => listeners.delete(listener)
    listen()
    onScopeDispose(rest)
    // What is put aside for a while, as by a `<KeepAlive>`, hears nothing of its page.
    onDeactivated(rest)
    onActivated(listen)
  }

/** Once, before the component is drawn, with the decoded query of its page. */
export function onLoad(listener: (query: PageQuery) => unknown) {
  const { options } = usePage()
  onBeforeMount(() => {
    listener(options)
  })
}

/**
 * Each time the page comes to the front, the first time included. A component that appears, or
 * comes back, while its page is shown hears of that once it is drawn.
 */
export function onShow(listener: PageHooks['show']) {
  const page = usePage()
  let hasHeard = false
  const hear = () => {
    hasHeard = true
    listener()
  }
  hook('show')(hear)
  const catchUp = () => {
    if (page.isShown && !hasHeard) hear()
  }
  onMounted(catchUp)
  onActivated(catchUp)
  onDeactivated(() => {
    hasHeard = false
  })
}

/** Once the component is on the screen, where it can be measured and take the focus. */
export function onDrawn(listener: () => unknown) {
  const { visible } = usePage()
  if (visible.value) return onMounted(listener)
  const stop = watch(
    visible,
    () => {
      stop()
      listener()
    },
    { flush: 'post' },
  )
}

/** Once, when the page is seen for the first time: a tab's may be built before that. */
export function onFirstShow(listener: () => unknown) {
  let isOver = false
  onShow(() => {
    if (isOver) return
    isOver = true
    listener()
  })
}

/**
 * Once, for what the page is first to show. One that is built ahead begins while the finger is still
 * on what leads there.
 */
export function onFirstNeed(listener: () => unknown) {
  let isOver = false
  const begin = () => {
    if (isOver) return
    isOver = true
    listener()
  }
  hook('approach')(begin)
  onFirstShow(begin)
}

/** Each time the visitor has asked for another page whose code is still to come. */
export const onDepart = hook('depart')

/**
 * Each time another page covers this one or the app goes to the background, and when the component
 * is put aside on a shown page.
 */
export function onHide(listener: PageHooks['hide']) {
  const page = usePage()
  hook('hide')(listener)
  onDeactivated(() => {
    if (page.isShown) listener()
  })
}
export const onUnload = hook('unload')
export const onReachBottom = hook('reachBottom')
/** The refresh indicator stays until the listener's promise settles. */
export const onPullDownRefresh = hook('pullDownRefresh')
export const onPageScroll = hook('pageScroll')
export const onBackPress = hook('backPress')

/** What a share of this page carries. */
export function onShareAppMessage(card: () => ShareCard) {
  const { share } = usePage()
  share.value = card
  onScopeDispose(() => {
    share.value = null
  })
}

/** While `open` is true, the phone's back closes it and not the page. */
export function useBackToClose(open: Ref<boolean>) {
  const page = usePage()
  const close = () => {
    open.value = false
  }
  let release: (() => void) | undefined
  const follow = (isOpen: boolean) => {
    release?.()
    release = isOpen ? closeOnBack(close, page) : undefined
  }
  watch(open, follow, { immediate: true })
  onScopeDispose(() => release?.())
}
