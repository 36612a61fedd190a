/*
 * Checks the requests that `listRequest` and `areaRequest` build from a configured query, a
 * visitor's filter choice and the visitor. One table holds the path and body for each content
 * type, and a parametrised test runs every row twice: once pulled by ids, once by labels. The
 * remaining tests cover a chosen label, an emptied sort and the question for areas. Nothing is
 * sent; only the endpoint path and the body are compared. The clock is frozen because the hotel
 * body carries dates.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import type { ContentQuery } from '@/subjects/layouts/widgets'
import type { ContentType } from './api'
import { areaRequest, listRequest } from './contentLists'

beforeAll(() => {
  // The time has no offset, so it is read as local time. Half an hour before midnight on the last
  // day of February makes tomorrow fall in the next month: the hotel rows expect 2026-02-28 and
  // 2026-03-01.
  vi.useFakeTimers({ now: new Date('2026-02-28T23:30:00') })
  // Vitest runs a function returned from `beforeAll` as the teardown, so the real clock comes back
  // after the last test.
  return () => void vi.useRealTimers()
})

const none = { ids: [], labels: [], filters: [], filterTypeOptions: [], show: false }
/**
 * The configured sort '3' appears in no expected body: a list by labels takes its sort from the
 * visitor's choice, one by ids has a fixed code, null or none.
 */
const query = { ...none, areaCode: 'A', tops: ['9'], dataType: ['05'], sortType: '3' }
/**
 * Label '7' stands beside the ids to tell apart the types whose labels narrow ids, which send
 * ['7'], from those that send null.
 */
const byIds: ContentQuery = { ...query, pullType: 'ids', ids: ['1', '2'], labels: ['7'] }
const byLabels: ContentQuery = { ...query, pullType: 'labels', labels: ['7', '8'], tops: [] }
const visitor = { id: 'me', latitude: 36, longitude: 117 }

/**
 * A round trip through JSON drops members that are undefined and keeps null, so the comparison
 * sees what a serialised body would hold.
 */
const wire = (value: unknown) => JSON.parse(JSON.stringify(value))
const ids = ['1', '2']
const labels = ['7', '8']
const near = { latitude: 36, longitude: 117, currentLatitude: 36, currentLongitude: 117 }
const me = { createUser: 'me', velmoUser: 'me' }
const types = ['05']

/** What is sent for a list of ids and, above it, an area; and for one of labels with every choice. */
const requests: Record<ContentType, [path: string, ofIds: object, ofLabels: object]> = {
  goods: [
    '/product/queryForPage',
    { productIds: ids, backCategoryIdList: null, placeCode: 'B', sortType: null },
    { productIds: null, backCategoryIdList: labels, placeCode: 'A', sortType: '2' },
  ],
  scenic: [
    '/scenic/queryForPage',
    { ids, labelIds: ['7'], areaCode: 'B', sortType: null, types, ...near },
    { ids: null, labelIds: labels, areaCode: 'A', sortType: '2', types, scenicLevel: '5', ...near },
  ],
  hotel: [
    '/hotel-search/searchHotels',
    {
      ...{ idList: ids, latitude: 36, longitude: 117, sortType: null, orderIdsList: true },
      ...{ beginDate: '2026-02-28', endDate: '2026-03-01', selectDate: false },
      ...{ orderIds: undefined, topIds: undefined },
    },
    {
      ...{ idList: labels, latitude: 36, longitude: 117, sortType: 5, orderIdsList: false },
      ...{ beginDate: '2026-02-28', endDate: '2026-03-01', selectDate: false },
      ...{ orderIds: undefined, topIds: undefined },
    },
  ],
  culture: [
    '/culture-content/queryForPage',
    { ids, labelList: ['7'], areaCode: 'B', sortType: null, ...me },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...me },
  ],
  course: [
    '/app-course/queryForPage',
    { ids, labelIds: ['7'], areaCode: 'B', sortType: null, ...me, topIds: ids },
    { ids: null, labelIds: labels, areaCode: 'A', sortType: '2', ...me, topIds: labels },
  ],
  delicious: [
    '/delicious-food/queryForPage',
    { ids, labelList: ['7'], areaCode: 'B', sortType: null },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2' },
  ],
  local: [
    '/activity/queryForPage',
    { ids, labelList: ['7'], areaCode: 'B', sortType: null, queryDataType: null },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', queryDataType: 2 },
  ],
  news: [
    '/dynamics/queryForPage',
    { ids, labelIds: null, areaCode: 'B' },
    { ids: null, labelIds: labels, areaCode: 'A' },
  ],
  store: [
    '/sub-mch/queryForPage',
    { subMchIds: ids, status: 0, topIds: undefined, ...near },
    { subMchIds: labels, status: 0, topIds: undefined, ...near },
  ],
  video: [
    '/biz-video/queryForPage',
    { ids, labelIds: null, areaCodes: ['B'], sortType: null },
    { ids: null, labelIds: labels, areaCodes: ['A'], sortType: '2' },
  ],
  ugcvideo: [
    '/shortVideo/queryForPage',
    { ids, labelIds: null, areaCode: 'B' },
    { ids: null, labelIds: labels, areaCode: 'A' },
  ],
  media: [
    '/stream-media/queryForPage',
    { ids, labelIds: ['7'], sortType: null, resourceTypes: types },
    { ids: null, labelIds: labels, sortType: '2', resourceTypes: types },
  ],
  business: [
    '/foodmap/pageList',
    { storeIds: ids, labelList: ['7'], areaCode: 'B', sortType: null, ...near },
    { storeIds: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  recreation: [
    '/entertainment/pageList',
    { ids, labelList: ['7'], areaCode: 'B', sortType: 1, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  mall: [
    '/shopping/pageList',
    { ids, labelList: ['7'], areaCode: 'B', sortType: 1, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  traffic: [
    '/traffic/queryAppPage',
    { ids, labelList: null, areaCode: 'B', sortType: null, types, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', types, ...near },
  ],
  travel: [
    '/travelAgency/queryAppPage',
    { ids, labelList: null, areaCode: 'B', sortType: 1, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  strategy: [
    '/strategy/queryForPage',
    { ids, labelIds: ['7'], areaCode: 'B', sortType: null, velmoUser: 'me', publishSource: 2 },
    {
      ids: null,
      labelIds: labels,
      areaCode: 'A',
      sortType: '2',
      velmoUser: 'me',
      publishSource: 2,
    },
  ],
  park: [
    '/park-resource/queryAppPage',
    { ids, labelList: null, areaCode: 'B', sortType: null, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  exit: [
    '/inOut-resource/queryAppPage',
    { ids, labelList: null, areaCode: 'B', sortType: null, ...near },
    { ids: null, labelList: labels, areaCode: 'A', sortType: '2', ...near },
  ],
  revolution: [
    '/business/revolutionary-relics/queryForPage',
    { ids, labelIds: ['7'], areaCode: 'B', sortType: null, ...near },
    { ids: null, labelIds: labels, areaCode: 'A', sortType: '2', culturalType: 3, ...near },
  ],
  tour: [
    '/self-guide-route/queryForPage',
    { ids, labelIds: ['7'], areaCodeList: ['B'] },
    { ids: null, labelIds: labels, areaCodeList: ['A'], playDays: 3 },
  ],
}

/**
 * The `Record` type of the table demands a row for each `ContentType`, so its keys cover them all;
 * the cast is needed because `Object.keys` returns plain strings.
 */
const kinds = Object.keys(requests) as ContentType[]

test.each(kinds)('%s is asked for in the words of its service', (type) => {
  const [path, ofIds, ofLabels] = requests[type]
  // Area 'B' overrides the configured 'A'. The empty level and class count as no choice, so
  // scenicLevel, culturalType and playDays are missing from the rows for ids.
  const some = listRequest(
    { ...byIds, type },
    { areaValue: 'B', levelValue: '', classValue: '' },
    visitor,
  )
  expect(some.call.path).toBe(path)
  const common = { status: 1, orderIds: true, topIds: ['9'] }
  // The row is spread last so that it can replace a common value: course expects its own ids as
  // topIds instead of ['9'], while hotel and store set topIds to undefined, which `toEqual` treats
  // as absent.
  expect(wire(some.body)).toEqual({ ...common, ...ofIds })

  // An empty area falls back to the configured 'A'. Level '5' reaches only scenic, class 3 only
  // revolution and tour, and sort '2' the types that take the visitor's sort.
  const choice = { areaValue: '', levelValue: '5', classValue: 3, sortValue: '2' }
  const all = listRequest({ ...byLabels, type }, choice, visitor)
  // The empty `tops` of this query becomes null, not an empty list.
  expect(wire(all.body)).toEqual({ status: 1, orderIds: false, topIds: null, ...ofLabels })
})

test('a chosen label stands for the configured ones; no choice of a sort is not sent', () => {
  const choice = { labelValue: '8', sortValue: '' }
  const { body } = listRequest({ ...byLabels, type: 'video' }, choice, visitor)
  // The body is not serialised here, so sortType can be matched as undefined; null would fail.
  expect(body).toMatchObject({ labelIds: ['8'], sortType: undefined })
})

test('areas are asked for by the same records', () => {
  // No choice or visitor is passed, so these bodies carry no area, position or sort.
  const areas = (type: ContentType) => areaRequest({ ...byIds, type })
  expect(areas('business')?.call.path).toBe('/foodmap/queryAreaCodeList')
  const common = { status: 1, topIds: ['9'] }
  expect(areas('business')?.body).toEqual({ ...common, storeIds: ids, labelList: ['7'] })
  // Traffic does not let labels narrow its ids, hence null although '7' is configured.
  expect(areas('traffic')?.body).toEqual({ ...common, ids, labelList: null, types })
  // Course says labelList here but labelIds when asked for records, and topIds stays ['9'] because
  // the list's extra fields are not applied.
  expect(areas('course')?.body).toEqual({ ...common, ids, labelList: ['7'], orderIds: true })
  expect(areas('strategy')?.body).toEqual({
    ...common,
    ...{ ids, labelIds: ['7'], orderIds: true, publishSource: 2 },
  })
  // `filter` keeps the types that get a request, so an empty result means all six gave undefined.
  // News, ugcvideo and media do have an areas call, but their list settings lack `tellsAreas`. The
  // cast lets a callback for `ContentType` accept plain strings.
  expect(['goods', 'hotel', 'news', 'store', 'ugcvideo', 'media'].filter(areas as never)).toEqual(
    [],
  )
})
