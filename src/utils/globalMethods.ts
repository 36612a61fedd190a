import { watch } from 'vue'
import { takeOver } from '@/platform/ahead'
import {
  awaitDialogs,
  type ModalOptions,
  showModal,
  showToast,
  type ToastOptions,
  whileBrieflyLoading,
} from '@/platform/dialog'
import { getPosition } from '@/platform/location'
import { here } from '@/platform/onTop'
import {
  $getPage,
  openPages,
  type Page,
  preparePage,
  push,
  replace,
  seenPage,
  settled,
  showWait,
} from '@/platform/pageStack'
import { forPresent } from '@/platform/presence'
import { pageUrl } from '@/platform/query'
import type { Route } from '@/platform/routes'
import { share } from '@/platform/share'
import { storage } from '@/platform/storage'
import { makePhoneCall } from '@/platform/system'
import { Told } from '@/platform/told'
import type { UploadOptions } from '@/platform/transfer'
import { launchMiniProgram } from '@/platform/wechat'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import {
  type AreaWeatherReply,
  type City,
  citiesWithWeather,
  type StoredPosition,
} from '@/subjects/cities/api'
import { uploadFile } from '@/subjects/files/api'
import { productSale } from '@/subjects/products/api'
import { propValues } from '@/subjects/properties/api'
import {
  type Browsed,
  countPageView,
  logBrowsing,
  logVisit,
  type Visit,
} from '@/subjects/visits/api'
import { ask, sendOff } from './ask'
import { constants } from './constants'
import { errorCodeOf, lacksLogin, refusalOf, tellFailure } from './failure'
import { open } from './open'
import { consentsToPosition } from './positionConsent'
import type { Toast } from './say'

/** How long a position is reused. */
const POSITION_LIFETIME = 60_000

export function $isEmpty(value: unknown): boolean {
  if (value === null || value === undefined || value === '') return true
  if (typeof value === 'number') return Number.isNaN(value)
  if (Array.isArray(value)) return value.length === 0
  return (
    typeof value === 'object' &&
    Object.getPrototypeOf(value) === Object.prototype &&
    Object.keys(value).length === 0
  )
}

/** Whether a text holds more than blanks and line breaks. */
export const $judgeSpace = (text: string) => /[^ \r\n]/.test(text)

/** Says something that ends with the page on the screen, at the end of a function that answers nothing. */
export const $toast = (text: string, options?: ToastOptions) =>
  void showToast(text, { page: seenPage(), ...options })

export const $callPhone = makePhoneCall

const prompts = new Map<Route, Promise<void>>()

/** One prompt for each login; whoever asks while it is open, also on the next page, gets its answer. */
async function askForLogin(
  token: 'token' | 'checkToken',
  options: ModalOptions,
  login: Route,
  redirect?: string,
) {
  await showWait(awaitDialogs())
  await settled()
  const page = $getPage()
  if (!page) throw new Error('no page to ask on')
  // A late refusal of what the page below had asked for.
  if (page.path === login) return
  const store = useMainStore()
  const former = store[token]
  const prompt = async () => {
    const isNeedless = () =>
      $getPage()?.path === login || Boolean(store[token] && store[token] !== former)
    const until = new Promise((goOn) => watch(isNeedless, goOn, { once: true }))
    const isAgreed = await showModal({ ...options, anywhere: true, until })
    // The login page would end a login that another window has made meanwhile.
    if (isNeedless()) return
    if (!isAgreed) throw new Told('not confirmed')
    await push(pageUrl(login, { redirect }))
  }
  const answer = prompts.get(login) ?? prompt().finally(() => prompts.delete(login))
  prompts.set(login, answer)
  return answer
}

/** Asks a visitor to log in; rejects when the prompt is declined. */
export const $goLogin = (redirect?: string) =>
  askForLogin(
    'token',
    { title: '请先登录', content: '请点击确定跳转登录页面' },
    '/pages/indexPKG/login/main',
    redirect,
  )

/** The same for staff. */
export const $checkGoLogin = (redirect?: string) =>
  askForLogin(
    'checkToken',
    { title: '登录提示', content: '核销功能需要登录系统账号才能使用' },
    '/pages/checkedPKG/login/main',
    redirect,
  )

/** Whether a service wants a login first, which the visitor is then offered. */
export function leadsToLogin(failure: unknown) {
  if (errorCodeOf(failure) !== '00010') return false
  $goLogin().catch(() => {})
  return true
}

/** Tells of a failure where it began, whoever is there or comes back. */
export function tellOn(page: Page | undefined, failure: unknown, failed?: Toast) {
  // Whoever has gone on may have logged in there.
  if (page?.isLeft && lacksLogin(failure)) return
  const say = () => leadsToLogin(failure) || tellFailure(failure, failed)
  page ? page.tell(say) : say()
}

export const $logTick = (
  sourceType: Browsed,
  sourceId?: string,
  title?: string,
  content?: string,
) => sendOff(logBrowsing, { sourceId, sourceType, title, content })

export const $visit = () => sendOff(countPageView)

export const $userVisit = (record: Visit) =>
  sendOff(logVisit, { ...record, equipmentCode: useMainStore().windowInfo?.deviceId })

/** Opens the product detail page, which lays itself out by the business type. */
export async function $productDetail(
  item: { id: string },
  isPush = true,
  visit: { useDate?: string } = {},
) {
  const route = '/pages/shopPKG/shopDetail/main'
  preparePage(route)
  const page = seenPage()
  const sale = whileBrieflyLoading('加载中', () => ask(productSale, { id: item.id }))
  try {
    const data = await here(sale)
    if (!data?.productId) return $toast('商品暂不能购买')
    const { businessTypeId, saleMerchantId: mchId, saleSubMchId: subMchId, productId: id } = data
    const open = isPush ? push : replace
    await open(pageUrl(route, { businessTypeId, mchId, subMchId, id, ...visit }))
  } catch (failure) {
    tellOn(page, failure)
  }
}

export const $goHotelDetail = ({ id = '', dataSource }: { id?: string; dataSource?: unknown }) =>
  open('/pages/hotelPKG/hotelDetail/main', { id, dataSource })

export const $getPropValues = async (propNames: string[]) =>
  (await ask(propValues, { propNames })) ?? []

function buildCities({ areaWeatherVoList = [], currentIndex, locateOn }: AreaWeatherReply) {
  return areaWeatherVoList.map(({ areaInfoEntity: area, condCode, tmpMax, tmpMin }, index) => ({
    ...area,
    text: area?.name,
    value: area?.areaCode,
    weatherIcon: condCode ? `${processEnv.IMG_URL}/weather/${condCode}.png` : '',
    tmpMax,
    tmpMin,
    boundaryStatus: locateOn && index === currentIndex ? 1 : 0,
  })) as City[]
}

/** Loads the cities with their weather and refreshes the current one. */
export async function $getCitys(latitude?: number, longitude?: number): Promise<City[]> {
  const store = useMainStore()
  const early = takeOver<AreaWeatherReply>('cities')
  const reply =
    (early && (await early)) ??
    (await ask(citiesWithWeather, {
      latitude: latitude || store.cLocation.latitude,
      longitude: longitude || store.cLocation.longitude,
      status: 1,
    }))
  const cities = reply ? buildCities(reply) : []
  if (!cities.length) throw new Error('no cities')
  const { areaCode } = store.city
  if (areaCode) store.setCity(cities.find((city) => city.areaCode === areaCode) ?? null)
  store.setCityList(cities)
  return cities
}

async function askForPosition(explains: boolean): Promise<StoredPosition> {
  const now = Date.now()
  const allowed = !explains || (await consentsToPosition())
  const position: StoredPosition = await (allowed ? getPosition() : Promise.reject()).then(
    (found) => ({ ...found, createTime: now }),
    () => ({ ...constants.location }),
  )
  useMainStore().setLocation(position)
  return position
}

/** What the phone gave within the last minute; its clock may have been ahead then. */
export function recentPosition() {
  const known = useMainStore().cLocation as StoredPosition
  const age = Math.abs(Date.now() - (known.createTime ?? 0))
  return age <= POSITION_LIFETIME ? known : undefined
}

let asking: Promise<StoredPosition> | null = null

/**
 * The visitor's position, at most a minute old, or the default position where none can be had.
 * It never rejects. Whoever asks at the same time gets the same answer, so that a page full of
 * lists asks the visitor once.
 */
export async function $getLocation(explains = true): Promise<StoredPosition> {
  const known = recentPosition()
  if (known) return known
  asking ??= askForPosition(explains)
    // Without a network the question may not come up.
    .catch(() => ({ ...constants.location }))
    .finally(() => {
      asking = null
    })
  // Whoever is away meanwhile goes on with it once they are back.
  const found = asking
  return forPresent(found).catch(() => found)
}

/** Uploads a file and answers its address. */
export async function $uploadFileImg(file: Blob, dir = 'img', options: UploadOptions = {}) {
  const form = new FormData()
  form.append('file', file)
  form.append('dir', dir)
  form.append('domainId', processEnv.DOMAINID)
  const address = await ask(uploadFile, form, options).catch((failure) => {
    if (refusalOf(failure)) throw failure
  })
  if (address) return address
  throw options.signal?.aborted ? new Told('given up') : new Error('not uploaded')
}

/** Opens a page of our WeChat mini program. Answers whether the visitor has agreed to that. */
export async function $jumpMp(path: string) {
  const confirmed = await showModal({
    title: '跳转微信小程序说明',
    content: '该功能需要打开微信并跳转至对应微信小程序才可使用，是否确定?',
    confirmText: '确认跳转',
  })
  if (confirmed) await launchMiniProgram(path, undefined, processEnv.NODE_ENV)
  return confirmed
}

/** Scrolls the page up to a node that lies above the screen. */
export function $toAnchor(node: HTMLElement, underNavigationBar = true) {
  const { element, definition } = openPages().find((page) => page.element?.contains(node)) ?? {}
  if (!element) return
  const top = node.getBoundingClientRect().top - element.getBoundingClientRect().top
  if (top >= 0) return
  // A page's own bar lies over what scrolls; the system's title bar stands above it.
  const barHeight = definition?.custom ? (storage.get<number>('navHeight') ?? 0) : 0
  const rpx = underNavigationBar ? barHeight : 10
  element.scrollTo({
    top: element.scrollTop + top - (rpx * element.clientWidth) / 750,
    behavior: 'smooth',
  })
}

/** Shares a page, by default the home page. */
export const $appShare = share
