/*
 * Runs the whole search page against a stubbed fetch and compares the requests it sends. Each row
 * of the large table opens one kind with a query, a server configuration and some clicks in the
 * menus, and then names the path and body that must be the last to go out. All tests share the
 * arrays and replies at the top, which the stub reads at every request; the setup before each test
 * empties the record and restores the visitor. Two more tests cover paging during a change of text
 * and an unknown type.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { PageQuery } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import type { SearchPageConfig } from '@/subjects/search/api'
import { mount } from '../../../tests/mount'
import TypedSearch from './index.vue'
import { aroundKinds, browseKinds, course, playbackKinds, scenicKinds } from './kinds'
import type { SearchKind } from './types'

/** The visitor's city has none of the content that is searched; the other one has. */
const CITY = '370100000000'
const OTHER = '370200000000'
const POSITION = { latitude: 36, longitude: 120 }

/**
 * Every request in the order of sending, including those for configuration, areas and labels.
 */
const sent: { path: string; body: unknown }[] = []
let configurations: SearchPageConfig[] | null = []

/**
 * The keys are parts of paths, and the first one contained in the path answers. The empty key is
 * contained in every path, so it must stay last; it answers the lists themselves.
 */
const replies: Record<string, () => unknown> = {
  searchAppPageConfig: () => configurations,
  queryAreaCodeList: () => [{ areaName: '汐屿市', areaCode: OTHER }],
  queryForPageWithWeather: () => ({
    areaWeatherVoList: [{ areaInfoEntity: { name: '汐屿市', areaCode: OTHER, show: true } }],
  }),
  'biz-label': () => [{ id: '51', name: '海滨' }],
  '': () => ({ records: [], total: 0 }),
}

// The cards of the last list may still be on their way.
afterAll(() => vi.dynamicImportSettled())

beforeEach(() => {
  sent.length = 0
  processEnvInit()
  localStorage.clear()
  storage.set('city', { areaCode: CITY, name: '澜川市' })
  storage.set('cLocation', { ...POSITION, createTime: Date.now() })
  storage.set('userInfo', { id: '7' })
  storage.set('token', 't')
  // Stands in for the server. The body has to be JSON text, because it is parsed here; fields that
  // were undefined are already gone by then, so the record shows exactly what was sent.
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit) => {
    const path = new URL(address).pathname.replace('/tarn-manage', '')
    sent.push({ path, body: JSON.parse(String(body)) })
    const [, reply] = Object.entries(replies).find(([part]) => path.includes(part)) ?? []
    const data = reply?.()
    // A reply without data becomes an error response, which is how a null configuration turns into
    // a failed request.
    return Response.json({ errorCode: data ? '00000' : '50000', message: data ? '' : '失败', data })
  })
})

/** Opens a search with the menus of its configuration (null: it fails) and makes choices in them. */
async function search(
  kinds: readonly SearchKind[],
  query: PageQuery,
  menus: string | null = '',
  choices: string[] = [],
) {
  // 'type distance' becomes two checked items with these keys.
  const filterItems = menus?.split(' ').map((key) => ({ key, checked: true })) ?? []
  const labelType = query.dataType
  // Three cases: null lets the request fail, an empty text finds no configuration, and any other
  // text gives one. Only the last brings the label '9', which then shows up in expected bodies.
  configurations =
    menus === null ? null : menus ? [{ filterItems, labelIds: ['9'], labelType }] : []
  const { button, page } = mount(TypedSearch, { kinds }, '/', query)
  for (const name of choices) {
    // Menus and their choices depend on replies, so each button is waited for before it is
    // clicked.
    await vi.waitFor(() => expect(button(name), name).toBeDefined())
    button(name)?.click()
    await nextTick()
  }
  return page
}

/**
 * Part of every expected list request: a new search begins at page 1 with ten entries.
 */
const paging = { status: 1, pageNo: 1, pageSize: 10 }

// The bodies are complete, so a field that should not be sent fails the row, and null differs from
// a field left out. The last row has its configuration fail and still expects a list request.
// Where choices are given, they end with the button that confirms them.
test.each<
  [
    title: string,
    kinds: readonly SearchKind[],
    query: PageQuery,
    menus: string | null,
    choices: string[],
    path: string,
    body: Record<string, unknown>,
  ]
>([
  [
    '景区',
    scenicKinds,
    { dataType: '01' },
    'type distance',
    [],
    '/scenic-api/scenic/queryForPage',
    {
      typeId: '01',
      name: '',
      scenicName: '',
      areaCode: null,
      labelIds: ['9'],
      ...POSITION,
      currentLatitude: 36,
      currentLongitude: 120,
      sortType: '3',
    },
  ],
  [
    '智慧导览',
    scenicKinds,
    {},
    '',
    ['推荐排序', '距离排序', '确定'],
    '/velmo-app/scenic/queryForPage',
    {
      name: '',
      scenicName: '',
      areaCode: null,
      scenicLevel: null,
      ...POSITION,
      currentLatitude: 36,
      currentLongitude: 120,
      sortType: '2',
      hasSpotOrRoute: true,
      topInSmartGuide: 1,
      orderByItems: [
        { column: 'distance', asc: true },
        { column: 'create_time', asc: true },
      ],
    },
  ],
  [
    '课程搜索',
    [course],
    { dataType: 'course' },
    '',
    ['地区', '汐屿市', '确定'],
    '/scenic-api/app-course/queryForPage',
    { courseTitle: '', createUser: '7', velmoUser: '7', areaCode: OTHER, sortType: 3 },
  ],
  [
    '攻略游记',
    browseKinds,
    { dataType: 'strategy', areaCode: OTHER },
    'type areaCode',
    [],
    '/scenic-api/strategy/queryForPage',
    {
      name: '',
      title: '',
      ...POSITION,
      areaCode: OTHER,
      publishSource: 2,
      velmoUser: '7',
      labelIds: ['9'],
    },
  ],
  [
    '品美食',
    browseKinds,
    { dataType: 'delicious' },
    '',
    ['美食类型', '海滨', '确定'],
    '/scenic-api/delicious-food/queryForPage',
    { name: '', title: '', ...POSITION, areaCode: null, velmoUser: '7', labelList: ['51'] },
  ],
  [
    '视频',
    playbackKinds,
    { dataType: 'video' },
    '',
    ['地区', '汐屿市', '确定'],
    '/scenic-api/biz-video/queryForPage',
    { name: '', sortType: 1, areaCodes: [OTHER] },
  ],
  [
    'VR',
    playbackKinds,
    { dataType: 'media' },
    '',
    [],
    '/scenic-api/stream-media/queryForPage',
    { name: '', sortType: 1, areaCodes: ['370000000000'], resourceType: '1' },
  ],
  [
    '流媒体',
    playbackKinds,
    { dataType: 'media', allMedia: '1' },
    '',
    ['全部类型', '海滨', '确定'],
    '/scenic-api/stream-media/queryForPage',
    { name: '', sortType: 1, areaCodes: null, resourceType: '', labelIds: ['51'] },
  ],
  [
    '旅行社',
    aroundKinds,
    { dataType: 'travel' },
    'areaCode distance',
    [],
    '/scenic-api/travelAgency/queryAppPage',
    { name: '', ...POSITION, areaCode: OTHER, sortType: '2' },
  ],
  [
    '餐饮商家',
    aroundKinds,
    { dataType: 'business' },
    'type',
    ['餐厅类型', '海滨', '确定'],
    '/scenic-api/foodmap/pageList',
    { storeName: '', ...POSITION, areaCode: null, labelList: ['51'] },
  ],
  [
    '革命文物',
    aroundKinds,
    { dataType: 'revolution' },
    'level type distance',
    ['文物类型', '革命旧址', '确定'],
    '/scenic-api/business/revolutionary-relics/queryForPage',
    {
      name: '',
      ...POSITION,
      areaCode: null,
      sortType: '3',
      culturalType: '1',
      labelIds: ['9'],
    },
  ],
  [
    '自助游',
    aroundKinds,
    { dataType: 'tour' },
    'days areaCode',
    ['游玩天数', '3天', '确定'],
    '/scenic-api/self-guide-route/queryForPage',
    {
      name: '',
      ...POSITION,
      areaCode: null,
      areaCodeList: [OTHER],
      playDays: 3,
      labelIds: ['9'],
    },
  ],
  [
    '购物场所',
    aroundKinds,
    { dataType: 'mall' },
    null,
    [],
    '/scenic-api/shopping/pageList',
    { name: '', ...POSITION, areaCode: null, sortType: '2' },
  ],
])('%s', async (title, kinds, query, menus, choices, path, body) => {
  const page = await search(kinds, query, menus, choices)
  // Earlier requests land in the record too, so this retries until the last one is the expected
  // one.
  await vi.waitFor(() => expect(sent.at(-1)).toEqual({ path, body: { ...paging, ...body } }))
  expect(page.title.value).toBe(title)
})

test('a list that is scrolled while the text changes goes on with the text it had', async () => {
  // A total of 20 with pages of ten leaves a second page to be fetched.
  vi.spyOn(replies, '').mockReturnValue({ records: [{ id: '1' }], total: 20 })
  const { page, element } = mount(TypedSearch, { kinds: browseKinds }, '/', { dataType: 'news' })
  const lastPage = () => sent.at(-1)?.body
  // The cards are compiled at their first use.
  await vi.waitFor(() => expect(element.querySelector('article')).not.toBeNull(), 20_000)
  const box = element.querySelector('input') as HTMLInputElement
  box.value = '海'
  box.dispatchEvent(new Event('input'))
  // Comes in the same tick as the input event, before the new text has led to a search. Page 2
  // must therefore still carry the empty name, as otherwise the list would mix results of two
  // texts; the search for '海' then starts again at page 1.
  page.emit('reachBottom')
  await vi.waitFor(() => expect(lastPage()).toMatchObject({ pageNo: 2, name: '' }))
  await vi.waitFor(() => expect(lastPage()).toMatchObject({ pageNo: 1, name: '海' }))
})

// Every plain object inherits something called 'constructor', so a lookup by key that ignores this
// would find a kind that is not in the tables.
test('an unknown type is nothing to ask for', async () => {
  for (const kinds of [scenicKinds, browseKinds, playbackKinds, aroundKinds])
    await search(kinds, { dataType: 'constructor' })
  // Nothing can be waited for when no request is expected, so a late one gets 20 ms to appear.
  // Even the configuration must not be asked for.
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(sent).toEqual([])
})
