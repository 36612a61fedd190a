import { showModal, whileBrieflyLoading } from '@/platform/dialog'
import { here } from '@/platform/onTop'
import { findPage, type PageQuery, push, replace, seenPage, switchTab } from '@/platform/pageStack'
import { outsideUrl, pageUrl, parseQuery, stringifyQuery } from '@/platform/query'
import type { Route } from '@/platform/routes'
import { type ScanError, scanCode } from '@/platform/scan'
import { useMainStore } from '@/store/main'
import {
  articleDetail,
  dressDetail,
  festivalDetail,
  foodSuggestionDetail,
  newsResourceDetail,
} from '@/subjects/articles/api'
import { contentCalls } from '@/subjects/content/api'
import { noticeDetail } from '@/subjects/notices/api'
import { searchDetail } from '@/subjects/search/api'
import { appletPath, menuTarget } from '@/subjects/targets/api'
import { getScanCode } from './appPermission'
import { addressOf, ask } from './ask'
import { chooseCity, knownCities } from './cities'
import { $goHotelDetail, $goLogin, $jumpMp, $productDetail, $toast, tellOn } from './globalMethods'
import { isSame } from './ids'
import { ownPage, webPage } from './webAddress'

/**
 * Looks up the address of a target, and only that: whoever has gone on meanwhile is left alone. What
 * remains to be done first, or in its place, is answered as a function.
 */
type Target = (query: PageQuery, isPush: boolean) => unknown

/** A page that reads the whole query of the jump. */
const page =
  (route: Route, more?: PageQuery): Target =>
  (query) =>
    pageUrl(route, { ...query, ...more })

/** A page that reads only the id of the content. */
const byId =
  (route: Route, key = 'id'): Target =>
  ({ id }) =>
    pageUrl(route, { [key]: id })

const place = (dataType: string) => page('/pages/indexPKG/commonDetail/main', { dataType })

const news =
  (url?: string): Target =>
  ({ id }) =>
    pageUrl('/pages/playToolsPKG/dynamicDetail/main', { id, url })

/** The article page: where it loads the record, and the record's title and text. */
const article =
  (url: string, nameKey?: string, contentKey?: string): Target =>
  ({ id: detailId }) =>
    pageUrl('/pages/article/main', { detailId, url, nameKey, contentKey })

const unavailable = () => $toast('该内容暂时无法查看')

/** Every type code that a configured target may carry, and how its page is found. */
const targets: Record<string, Target> = {
  shopping: place('shopping'),
  food: place('food'),
  entertainment: place('entertainment'),
  revolutionrelic: place('revolution'),
  park: place('park'),
  inout: place('exit'),
  venue: byId('/pages/scenicPKG/detail/main'),
  scenic: byId('/pages/scenicPKG/detail/main'),
  scenic_merchant: byId('/pages/scenicPKG/shop/main', 'scenicId'),
  country: page('/pages/playToolsPKG/xcyDetail/main'),
  delicious_food: page('/pages/playToolsPKG/pms/detail'),
  traffic: page('/pages/indexPKG/trafficDetail/main'),
  travel_agency: page('/pages/indexPKG/travelDetail/main'),

  richarticle: page('/pages/article/main'),
  article: article(articleDetail.path),
  cultural_festival: article(festivalDetail.path),
  news_info: article(noticeDetail.path, 'name', 'text'),
  food_suggestion: article(foodSuggestionDetail.path, 'name', 'richText'),
  dress: article(dressDetail.path, 'name', 'detail'),
  ctnewsresource: ({ id: detailId }) =>
    pageUrl('/pages/article/main', {
      detailId,
      url: addressOf(newsResourceDetail),
      nameKey: 'name',
      contentKey: 'detail',
    }),
  news: news(),
  heritageexpert: news('/heritage/queryForDetail'),
  heritagenews: news('/heritage/queryForDetail'),

  activity: byId('/pages/indexPKG/festivalActivities/detail'),
  strategy: page('/pages/indexPKG/strategyDetail/main'),
  culturecontent: page('/pages/indexPKG/cultureDetail/main', { type: '5' }),
  heritageproject: page('/pages/culturePKG/project/detail'),
  heritageinheritor: page('/pages/culturePKG/celebrity/detail'),
  course: byId('/pages/coursePKG/detail/main'),
  video: page('/pages/indexPKG/videoDetail/main'),
  shortvideo: page('/pages/ugcPKG/shortVideo/main'),
  live: byId('/pages/scenicPKG/liveDetail/main'),

  line_suggestion: page('/pages/playToolsPKG/jplxDetails/main'),
  selfguideroute: page('/pages/linesPKG/linesDetail/main'),
  route_theme: page('/pages/linesPKG/detail/main'),
  backpacker: () => () => $toast('该路线暂未开放'),

  merchant: page('/pages/shopPKG/storeDetail/main'),
  product_group: byId('/pages/shopPKG/shopDetail/group'),
  coupon_activity_group: page('/pages/couponPKG/coupon/main'),
  lucky_draw: byId('/pages/luckyWheel/detail'),
  h5: ({ id }) => webPage(id),

  product:
    ({ id }, isPush) =>
    () =>
      $productDetail({ id }, isPush),

  async hotel({ id }) {
    const data = await ask(searchDetail, { id, srcType: 'hotel' })
    return () => $goHotelDetail({ id, dataSource: data?.subType })
  },

  async applet_path({ id }) {
    const data = await ask(appletPath, { id })
    if (!data?.path) {
      console.error('小程序路径获取为空')
      return unavailable
    }
    const [path, query = ''] = data.path.split('?')
    const { appid: appId } = parseQuery(query)
    const bridge = pageUrl('/pages/indexPKG/transfer/main', { appId, path: path && data.path })
    if (appId) return () => $jumpMp(bridge)
    return path.includes('pages/myPKG/scanPay/index/main') ? scanToPay : data.path
  },

  async streammedia(query) {
    const { id } = query
    const data = await ask(contentCalls.media.detail, { id })
    if (data?.resourceType === '1') {
      const { url, name, imgUrl } = data
      return () => openAddress(webPage(url, { name, imgUrl }), true)
    }
    const live = { ...query, url: addressOf(contentCalls.media.detail) }
    if (data?.resourceType === '2')
      return () => $jumpMp(pageUrl('/pages/scenicPKG/liveDetail/main', live))
    if (data?.resourceType === '3')
      return () => push(pageUrl('/pages/scenicPKG/cloudLive/main', { id }))
    return unavailable
  },

  async menu({ id }) {
    if (!id) return
    const data = await ask(menuTarget, { id })
    if (!data) return unavailable
    return async () => {
      await chooseCity(data.areaCode)
      return data.url
    }
  },

  area: openCity,
  area_info: openCity,

  /** Configurable pages take the five slots in turn. */
  custom({ id: pageId }) {
    if (!pageId) return
    const store = useMainStore()
    const slot = ((store.diyIndex + 1) % 5) as 0 | 1 | 2 | 3 | 4
    store.setDiyIndex(slot)
    return pageUrl(`/pages/diyPKG/diy${slot}/main`, { pageId })
  },
}

async function openCity({ id }: PageQuery) {
  const city = (await knownCities()).find((city) => isSame(city.id, id))
  if (!city) return () => $toast('该城市暂未开放')
  return () => {
    useMainStore().setCity(city)
    return pageUrl('/pages/index/main', { areaCode: city.areaCode })
  }
}

const explain = (content: string) =>
  showModal({ title: '提示', content, showCancel: false, confirmText: '我知道了' })

async function scanToPay() {
  if (!useMainStore().token) return $goLogin()
  await getScanCode(async () => {
    let text: string
    try {
      text = await scanCode()
    } catch (error) {
      return (error as ScanError).cancelled || explain('识别失败')
    }
    const linked = ownPage(text)
    if (linked) return openAddress(linked, true)
    if (!text.startsWith('subMchId=')) return explain('请扫描店铺二维码')
    await push(pageUrl('/pages/myPKG/scanPay/index/main', parseQuery(text)))
  })
}

async function openAddress(address: string, isPush: boolean) {
  let url = outsideUrl(address)
  const definition = findPage(url)
  if (!definition) return unavailable()
  const { path, tab } = definition
  if (path === '/pages/myPKG/myCreate/main' && !useMainStore().token) return $goLogin()
  if (path === '/pages/playToolsPKG/around/main')
    url = pageUrl(url, { boundaryStatus: useMainStore().city.boundaryStatus })
  await (tab ? switchTab : isPush ? push : replace)(url)
  // A tab page that was open already has not heard of it.
  const { areaCode } = parseQuery(url.split('?')[1] ?? '')
  if (tab && areaCode) await chooseCity(areaCode).catch(() => {})
}

/**
 * Opens a target that the server configured: a type code and the query of the content, usually
 * its `id`. A query given as text is an encoded one. With `isPush` false the target takes the
 * place of the current page. The type "passUrl" opens the passed address. It never rejects.
 */
export async function $routeDrop(
  type: string | undefined,
  query: string | Record<string, unknown>,
  isPush = true,
  passUrl?: string,
): Promise<void> {
  const fields = parseQuery(typeof query === 'string' ? query : stringifyQuery(query))
  if (!type || !Object.keys(fields).length) return
  const page = seenPage()
  try {
    const target = Object.hasOwn(targets, type) ? targets[type] : undefined
    const found = type === 'passUrl' ? passUrl : target?.(fields, isPush)
    const known =
      found instanceof Promise ? await here(whileBrieflyLoading('加载中', () => found)) : found
    const address = typeof known === 'function' ? await known() : known
    if (typeof address === 'string' && address && address !== 'null')
      await openAddress(address, isPush)
  } catch (failure) {
    tellOn(page, failure)
  }
}
