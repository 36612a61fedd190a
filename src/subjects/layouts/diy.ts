import { computed, shallowRef, watch } from 'vue'
import { onLoad, onShareAppMessage, usePage } from '@/platform/lifecycle'
import { remember } from '@/platform/pageStack'
import { pageUrl, parseJson, scannedQuery } from '@/platform/query'
import { storage } from '@/platform/storage'
import { soon } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { chooseCity } from '@/utils/cities'
import { latest } from '@/utils/latest'
import { useReason } from '@/utils/reason'
import { onRetry } from '@/utils/retry'
import { record, settings, text } from '@/utils/sound'
import { onTabReturn } from '@/utils/tabItemClick'
import { type LayoutRecord, layoutDetail } from './api'
import { readWidgets } from './widgets'

/** "waiting" also holds until a tab bar has named the layout. */
export type LayoutState = 'waiting' | 'shown' | 'missing' | 'failed'

const HOME = 'pages/index/main'

const ground = { bgImage: text, bgColor: text }
const readFrame = settings({
  name: text,
  shareTitle: text,
  sharePic: text,
  areaCode: text,
  background: record(ground),
  ...ground,
})

function readLayout(data?: LayoutRecord) {
  const { background, bgImage, bgColor, ...frame } = readFrame(data)
  return {
    ...frame,
    schema: readWidgets(parseJson(data?.schema)),
    background: background ?? { bgImage, bgColor },
  }
}

/** A laid-out page as it is drawn. */
export type PageLayout = ReturnType<typeof readLayout>

const emptyLayout = readLayout()

/**
 * What a page does whose widgets are laid out on the server. Its layout is named by the page's
 * query or by a tab bar, whose `getLayout` event goes to `getLayout`.
 */
export function useLayoutPage() {
  const store = useMainStore()
  const page = usePage()
  const pageId = shallowRef('')
  const pageData = shallowRef(emptyLayout)
  const state = shallowRef<LayoutState>('waiting')
  const newest = latest()
  const reason = useReason()
  /** Widgets ask for the visitor's city, so they wait for the one that a link names. */
  let cityChosen: Promise<void> | undefined

  /** Whether the end of the page loads more into its last widget. */
  const isPaging = computed(
    () => page.route !== HOME && pageData.value.schema.at(-1)?.component === 'McContent',
  )

  function show(id: string, layout: PageLayout, next: LayoutState) {
    pageId.value = id
    pageData.value = layout
    state.value = next
  }

  /** Shows a layout, by default the present one anew; what is on the screen stays until it is there. */
  async function getLayout(id = pageId.value) {
    const isNewest = newest()
    if (!id) return show('', emptyLayout, 'missing')
    if (id !== pageId.value) reason.begin()
    if (id !== pageId.value || state.value !== 'shown') show(id, emptyLayout, 'waiting')
    try {
      const data = await ask(layoutDetail, { id })
      await cityChosen
      if (!isNewest()) return
      if (!data) return show(id, emptyLayout, 'missing')
      show(id, readLayout(data), 'shown')
      page.title.value = pageData.value.name ?? ''
    } catch (failure) {
      if (!isNewest() || state.value !== 'waiting') return
      state.value = 'failed'
      reason.tell(failure)
    }
  }

  /** No tab bar could name the layout. */
  function fail() {
    if (!pageId.value) state.value = 'failed'
  }
  onRetry(() => {
    if (state.value !== 'failed') return
    if (pageId.value) getLayout()
    // The tab bar tries again too, and names the layout.
    else state.value = 'waiting'
  })

  const reload = () => {
    if (pageId.value) getLayout()
  }

  onLoad((query) => {
    const { areaCode, sharePageId, pageId: ownId } = scannedQuery(query)
    if (areaCode) cityChosen = soon(chooseCity(areaCode)).catch(() => {})
    if (sharePageId) storage.set('sharePageId', sharePageId)
    const id = ownId || sharePageId
    if (id) getLayout(id)
  })
  onTabReturn(reload)

  // The tab bar names the layout of the new city.
  watch(
    () => store.city.areaCode,
    () => {
      if (!page.definition.tab) return
      // The link that has opened it may name the former city, and be followed again.
      remember(page, { url: page.path })
      newest()
      show('', emptyLayout, 'waiting')
    },
    { flush: 'sync' },
  )

  onShareAppMessage(() => {
    const { shareTitle, sharePic, name, areaCode } = pageData.value
    const city = page.definition.tab ? { areaCode } : {}
    return {
      title: shareTitle || name,
      path: pageUrl(page.path, { ...page.options, ...city, sharePageId: pageId.value }),
      imageUrl: sharePic,
    }
  })

  return { pageId, pageData, isPaging, state, getLayout, fail, onCloseCityPicker: reload }
}
