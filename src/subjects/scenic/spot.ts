import { computed, proxyRefs, ref, shallowRef, watch } from 'vue'
import { onShow, usePage } from '@/platform/lifecycle'
import type { Position } from '@/platform/location'
import { useOnTop } from '@/platform/onTop'
import { leaveByItself } from '@/platform/pageStack'
import { scannedQuery } from '@/platform/query'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { addressOf, ask } from '@/utils/ask'
import { errorCodeOf, refusalOf } from '@/utils/failure'
import { $getLocation } from '@/utils/globalMethods'
import { useGone } from '@/utils/gone'
import { isSame } from '@/utils/ids'
import { useLoad } from '@/utils/load'
import { kilometres, visitorAt } from '@/utils/located'
import { open, openTab } from '@/utils/open'
import { type ScenicAppInfo, scenicBoundary, scenicDetail, spotCultureDetail } from './api'

export const goHome = () => openTab('/pages/index/main')

export const openSpot = (id?: string) => id && open('/pages/scenicPKG/detail/main', { id })

export const openCulture = (detailId: string) =>
  open('/pages/indexPKG/scenicCulture/main', {
    nameKey: 'name',
    contentKey: 'content',
    url: addressOf(spotCultureDetail),
    detailId,
  })

/** The spot that the page's link names, if any. */
export function useLinkedId() {
  const { options } = usePage()
  return scannedQuery(options).id || options.id || ''
}

/**
 * The spot of a page, and where the visitor stands. A page that names no spot gets the one around
 * the visitor, or gives way to the home tab; with `follows` also when the visitor has gone on since.
 * One that names it does not wait for the position.
 */
export function useSpotHere({ follows = false } = {}) {
  const linkedId = useLinkedId()
  const id = ref(linkedId)
  const position = shallowRef<Position>()
  const inScenic = ref(false)
  const onTop = useOnTop()

  async function locate() {
    const found = await $getLocation(false)
    const { latitude, longitude } = found
    // What lies around is asked for again only from somewhere else.
    if (!position.value || kilometres(position.value, found))
      position.value = { latitude, longitude }
    if (!visitorAt(found)) return { foundId: '', isSure: false }
    return ask(scenicBoundary, position.value).then(
      (found) => ({ foundId: String(found?.scenic_id ?? ''), isSure: true }),
      () => ({ foundId: '', isSure: false }),
    )
  }
  useLoad(locate, {
    refreshOnReturn: true,
    async shown({ foundId, isSure }) {
      const isSettled = linkedId || (!follows && id.value)
      if (!isSettled && foundId) id.value = foundId
      inScenic.value = Boolean(foundId) && foundId === id.value
      // A failure does not take away the spot that was found before.
      if (isSettled || foundId || (!isSure && id.value)) return
      await onTop()
      goHome()
    },
  })

  return proxyRefs({ id, position, inScenic })
}

export type SpotHere = ReturnType<typeof useSpotHere>

interface ScenicContext {
  scenicId: string
  scenicName?: string
  subMchId?: string
  inScenic?: boolean
}

/** Makes the page's spot the open one of the store, whenever the page is in front. */
export function usePublishedSpot(context: () => ScenicContext) {
  const page = usePage()
  const store = useMainStore()

  function publish() {
    const { scenicId, scenicName, subMchId, inScenic } = context()
    if (!scenicId || !page.isShown) return
    // What this page does not know stays only if it was said of the same spot.
    const known = isSame(store.scenicId, scenicId) ? store : undefined
    store.setScenicName(scenicName ?? known?.scenicName ?? '')
    store.setSubMchId(subMchId ?? known?.subMchId ?? '')
    store.setInScenic(inScenic ?? known?.inScenic ?? false)
    store.setScenicId(scenicId)
  }
  watch(context, publish)
  onShow(publish)
}

/** The info of a spot, which also titles the page. One that may not be shown leads away. */
export function useScenicInfo(id: () => string, { checksChannel = false } = {}) {
  const page = usePage()
  const sayStopped = useGone('该景区已停运', { leave: goHome })
  const sayForeign = useGone('该内容不属于这个渠道')

  function objectionTo({ status, channelIds }: ScenicAppInfo) {
    if (status === 0) return sayStopped
    if (checksChannel && !channelIds?.includes(processEnv.SOURCE)) return sayForeign
  }

  let objection: (() => unknown) | undefined
  async function load() {
    const info = await ask(scenicDetail, { id: id() }).catch((failure) => {
      if (!checksChannel || !errorCodeOf(failure) || refusalOf(failure)) throw failure
      objection = () => leaveByItself(page)
    })
    if (info) objection = objectionTo(info)
    return objection ? null : (info ?? null)
  }

  return useLoad(load, {
    query: id,
    lazy: !id(),
    gone: () => objection?.(),
    shown({ scenicName }) {
      page.title.value = scenicName
    },
  })
}

let lastInfo: ScenicAppInfo | undefined

/** The info behind a site's tabs. It starts with that of the page before, so that they stand still. */
export function useSiteInfo(id: () => string, known?: ScenicAppInfo) {
  const before = known ?? lastInfo
  const info = useLoad(async () => known ?? (id() ? ask(scenicDetail, { id: id() }) : null), {
    query: id,
    shown(found) {
      lastInfo = found
    },
  })
  return computed(() => info.data ?? (isSame(before?.scenicId, id()) ? before : undefined))
}
