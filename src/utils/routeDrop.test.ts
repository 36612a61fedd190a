import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { pageTable } from '@/pageTable'
import * as dialog from '@/platform/dialog'
import * as pageStack from '@/platform/pageStack'
import { ScanError, scanCode } from '@/platform/scan'
import { processEnv, processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import * as helpers from './globalMethods'
import { $http } from './http'
import { $routeDrop } from './routeDrop'

vi.mock('@/platform/dialog')
vi.mock('@/platform/scan', { spy: true })
vi.mock('./globalMethods', { spy: true })
vi.mock('@/platform/pageStack', async () => ({
  ...(await import('@/platform/page')),
  push: vi.fn(async () => {}),
  replace: vi.fn(async () => {}),
  switchTab: vi.fn(async () => {}),
  preparePage: vi.fn(),
  findPage: (url: string) => pageTable.find(({ path }) => path === url.split('?')[0]),
  $getPage: vi.fn(),
  seenPage: vi.fn(),
  settled: vi.fn(),
}))
const { push, replace, switchTab } = vi.mocked(pageStack)

const cities = [
  { id: '1', areaCode: '990100', boundaryStatus: 1 },
  { id: '2', areaCode: '990200', boundaryStatus: 0 },
] as City[]

/** Answers the next request and returns what it asked. */
const answer = (data: unknown) =>
  vi.spyOn($http, 'post').mockResolvedValueOnce({ errorCode: '00000', data })

processEnvInit()

beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
  vi.spyOn($http, 'post').mockReset().mockRejectedValue({})
  vi.mocked(helpers.$goLogin).mockResolvedValue()
  vi.mocked(helpers.$jumpMp).mockResolvedValue(true)
  vi.mocked(dialog.whileBrieflyLoading).mockImplementation((_, work) => work())
  setActivePinia(createPinia())
  useMainStore().setCityList(cities)
  useMainStore().setCity(cities[0])
})

const scenicApi = encodeURIComponent(`${processEnv.SCENIC_API}/`)
const path = (text: string) => encodeURIComponent(text)

test.each([
  ['shopping', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=shopping'],
  ['food', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=food'],
  ['entertainment', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=entertainment'],
  ['revolutionrelic', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=revolution'],
  ['park', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=park'],
  ['inout', '/pages/indexPKG/commonDetail/main?id=7&from=a&dataType=exit'],
  ['venue', '/pages/scenicPKG/detail/main?id=7'],
  ['scenic', '/pages/scenicPKG/detail/main?id=7'],
  ['scenic_merchant', '/pages/scenicPKG/shop/main?scenicId=7'],
  ['article', `/pages/article/main?detailId=7&url=${path('/article/queryForDetail')}`],
  ['richarticle', '/pages/article/main?id=7&from=a'],
  [
    'ctnewsresource',
    `/pages/article/main?detailId=7&url=${scenicApi}ct-news-resource%2FqueryForDetail&nameKey=name&contentKey=detail`,
  ],
  [
    'news_info',
    `/pages/article/main?detailId=7&url=${path('/news-info/queryForDetail')}&nameKey=name&contentKey=text`,
  ],
  [
    'food_suggestion',
    `/pages/article/main?detailId=7&url=${path('/foodSuggestion/queryForDetail')}&nameKey=name&contentKey=richText`,
  ],
  [
    'cultural_festival',
    `/pages/article/main?detailId=7&url=${path('/culturalFestival/queryForDetail')}`,
  ],
  [
    'dress',
    `/pages/article/main?detailId=7&url=${path('/dress/queryForDetail')}&nameKey=name&contentKey=detail`,
  ],
  ['activity', '/pages/indexPKG/festivalActivities/detail?id=7'],
  ['country', '/pages/playToolsPKG/xcyDetail/main?id=7&from=a'],
  ['strategy', '/pages/indexPKG/strategyDetail/main?id=7&from=a'],
  ['news', '/pages/playToolsPKG/dynamicDetail/main?id=7'],
  [
    'heritageexpert',
    `/pages/playToolsPKG/dynamicDetail/main?id=7&url=${path('/heritage/queryForDetail')}`,
  ],
  [
    'heritagenews',
    `/pages/playToolsPKG/dynamicDetail/main?id=7&url=${path('/heritage/queryForDetail')}`,
  ],
  ['line_suggestion', '/pages/playToolsPKG/jplxDetails/main?id=7&from=a'],
  ['delicious_food', '/pages/playToolsPKG/pms/detail?id=7&from=a'],
  ['merchant', '/pages/shopPKG/storeDetail/main?id=7&from=a'],
  ['h5', '/pages/indexPKG/webView/main?url=7'],
  ['coupon_activity_group', '/pages/couponPKG/coupon/main?id=7&from=a'],
  ['traffic', '/pages/indexPKG/trafficDetail/main?id=7&from=a'],
  ['travel_agency', '/pages/indexPKG/travelDetail/main?id=7&from=a'],
  ['culturecontent', '/pages/indexPKG/cultureDetail/main?id=7&from=a&type=5'],
  ['video', '/pages/indexPKG/videoDetail/main?id=7&from=a'],
  ['shortvideo', '/pages/ugcPKG/shortVideo/main?id=7&from=a'],
  ['selfguideroute', '/pages/linesPKG/linesDetail/main?id=7&from=a'],
  ['route_theme', '/pages/linesPKG/detail/main?id=7&from=a'],
  ['heritageproject', '/pages/culturePKG/project/detail?id=7&from=a'],
  ['heritageinheritor', '/pages/culturePKG/celebrity/detail?id=7&from=a'],
  ['product_group', '/pages/shopPKG/shopDetail/group?id=7'],
  ['lucky_draw', '/pages/luckyWheel/detail?id=7'],
  ['live', '/pages/scenicPKG/liveDetail/main?id=7'],
  ['course', '/pages/coursePKG/detail/main?id=7'],
])('%s opens %s', async (type, address) => {
  await $routeDrop(type, 'id=7&from=a')
  expect(push.mock.calls).toEqual([[address]])
})

test('a web address arrives whole, from a record or from an encoded text', async () => {
  const url = 'https://a.example/?x=1&y=湖'
  await $routeDrop('h5', { id: url }, false)
  await $routeDrop('h5', `id=${encodeURIComponent(url)}`, false)
  const address = `/pages/indexPKG/webView/main?url=${encodeURIComponent(url)}`
  expect(replace.mock.calls).toEqual([[address], [address]])
})

const own = location.origin

test.each([
  [
    `${own}/#/pages/scenicPKG/detail/main?id=${path('湖')}`,
    push,
    '/pages/scenicPKG/detail/main?id=',
  ],
  [`${own.replace('http:', '')}//index.html?x#/pages/shop/main`, switchTab, '/pages/shop/'],
  [`${own}/h5-map/index.html#/pages/shop/main`, push, '/pages/indexPKG/webView/main?url='],
  ['https://a.example/#/pages/shop/main', push, '/pages/indexPKG/webView/main?url='],
])('the web address %s opens where it belongs', async (id, open, address) => {
  await $routeDrop('h5', { id })
  expect(vi.mocked(open).mock.calls).toEqual([[expect.stringContaining(address)]])
})

test.each([
  ['', 'id=7'],
  [undefined, 'id=7'],
  ['scenic', ''],
  ['scenic', { id: undefined }],
  ['menu', 'name=a'],
  ['custom', 'name=a'],
  ['constructor', 'id=7'],
  ['hotel', 'id=7'], // its request fails
])('%s with %o opens nothing', async (type, query) => {
  await $routeDrop(type, query)
  for (const open of [push, replace, switchTab]) expect(open).not.toHaveBeenCalled()
})

test.each([
  ['pages/play ToolsPKG/around/main', push, '/pages/playToolsPKG/around/main?boundaryStatus=1'],
  [
    '/pages/playToolsPKG/around/main?tab=2',
    push,
    '/pages/playToolsPKG/around/main?tab=2&boundaryStatus=1',
  ],
  ['pages/shop/main', switchTab, '/pages/shop/main'],
  ['/pages/myPKG/myCreate/main?tabIndex=1', helpers.$goLogin, undefined],
  ['/pages/no/such', helpers.$toast, '该内容暂时无法查看'],
])('the passed address %s opens', async (address, open, value) => {
  await $routeDrop('passUrl', 'id=0', true, address)
  expect(vi.mocked(open).mock.calls).toEqual([value === undefined ? [] : [value]])
  expect(push).toHaveBeenCalledTimes(open === push ? 1 : 0)
})

test.each([
  [{ error: new TypeError('Failed to fetch') }, '网络不给力，请稍后再试'],
  [{ errorCode: '20001', message: '已下架' }, '已下架'],
])('a tap that meets %o is answered', async (failure, text) => {
  for (const type of ['hotel', 'product']) {
    vi.mocked(dialog.showToast).mockClear()
    vi.spyOn($http, 'post').mockRejectedValueOnce(failure)
    await $routeDrop(type, 'id=7')
    expect(vi.mocked(dialog.showToast).mock.calls.map(([said]) => said)).toEqual([text])
  }
})

test('configurable pages take the five slots in turn', async () => {
  for (let id = 1; id <= 6; id++) await $routeDrop('custom', { id })
  expect(push.mock.calls.map(([url]) => url.match(/diy\d/)?.[0])).toEqual(
    [1, 2, 3, 4, 0, 1].map((slot) => `diy${slot}`),
  )
})

test.each([
  ['hotel', { subType: 4 }, push, '/pages/hotelPKG/hotelDetail/main?id=7&dataSource=4'],
  [
    'applet_path',
    { path: 'pages/a/b?appid=wx1' },
    helpers.$jumpMp,
    `/pages/indexPKG/transfer/main?appId=wx1&path=${path('pages/a/b?appid=wx1')}`,
  ],
  [
    'applet_path',
    { path: '?appid=wx1' },
    helpers.$jumpMp,
    '/pages/indexPKG/transfer/main?appId=wx1&path=',
  ],
  ['applet_path', { path: 'pages/hotelPKG/home/main' }, push, '/pages/hotelPKG/home/main'],
  [
    'streammedia',
    { resourceType: '1', url: 'https://a.example/?b=1', name: '湖&海' },
    push,
    `/pages/indexPKG/webView/main?url=${path('https://a.example/?b=1')}&name=${path('湖&海')}`,
  ],
  [
    'streammedia',
    { resourceType: '2' },
    helpers.$jumpMp,
    `/pages/scenicPKG/liveDetail/main?id=7&url=${scenicApi}stream-media%2FqueryForDetail`,
  ],
  ['streammedia', { resourceType: '3' }, push, '/pages/scenicPKG/cloudLive/main?id=7'],
])('%s with the reply %o opens its page', async (type, data, open, address) => {
  const asked = answer(data)
  await $routeDrop(type, 'id=7')
  expect(asked.mock.calls[0][1]).toMatchObject({ id: '7' })
  expect(vi.mocked(open).mock.calls).toEqual([[address]])
})

test.each([
  ['a menu of another city', 'menu', '7', '990200', '/pages/shop/main'],
  ['a menu of an unknown city', 'menu', '8', '990100', '/pages/shop/main'],
  ['a city', 'area', '2', '990200', '/pages/index/main?areaCode=990200'],
  ['an unknown city', 'area_info', '9', '990100', undefined],
  [
    'a link to the home page of a city',
    'h5',
    `${own}/#/pages/index/main?areaCode=990200`,
    '990200',
    '/pages/index/main?areaCode=990200',
  ],
])('%s switches the city and the tab', async (_, type, id, areaCode, tab) => {
  answer({ areaCode: id === '7' ? '990200' : '999999', url: 'pages/shop/main' })
  await $routeDrop(type, { id })
  expect(useMainStore().city.areaCode).toBe(areaCode)
  expect(switchTab.mock.calls).toEqual(tab ? [[tab]] : [])
})

test('a phone that began with a link asks for the cities first', async () => {
  useMainStore().setCityList([])
  vi.mocked(helpers.$getCitys).mockResolvedValueOnce(cities)
  await $routeDrop('area', { id: '2' })
  expect(useMainStore().city.areaCode).toBe('990200')
})

test.each([
  ['subMchId=5&x=1', '/pages/myPKG/scanPay/index/main?subMchId=5&x=1', undefined],
  [
    `${own}/#/pages/myPKG/scanPay/index/main?subMchId=5`,
    '/pages/myPKG/scanPay/index/main?subMchId=5',
    undefined,
  ],
  ['https://a.example/', undefined, '请扫描店铺二维码'],
  [new ScanError(false), undefined, '识别失败'],
  [new ScanError(true), undefined, undefined],
])('scan to pay: %s', async (result, address, explanation) => {
  useMainStore().setUserInfo({ token: 'app.1' })
  vi.mocked(scanCode).mockImplementationOnce(async () => {
    if (typeof result === 'string') return result
    throw result
  })
  answer({ path: '/pages/myPKG/scanPay/index/main' })
  await $routeDrop('applet_path', 'id=7')
  expect(push.mock.calls).toEqual(address ? [[address]] : [])
  expect(vi.mocked(dialog.showModal).mock.calls.map(([{ content }]) => content)).toEqual(
    explanation ? [explanation] : [],
  )
})

test('scan to pay asks for a login first', async () => {
  answer({ path: '/pages/myPKG/scanPay/index/main' })
  await $routeDrop('applet_path', 'id=7')
  expect(helpers.$goLogin).toHaveBeenCalled()
  expect(scanCode).not.toHaveBeenCalled()
})
