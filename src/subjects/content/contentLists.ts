import dayjs from 'dayjs'
import { processEnv } from '@/process.env'
import type { ContentQuery } from '@/subjects/layouts/api'
import type { ContentType, FilterRecord } from './api'

/** A configured query of a type that has a list. */
export type ListQuery = ContentQuery & { type: ContentType }

/** Who asks, and from where. */
export interface Visitor {
  /** Absent without a login. */
  id?: string
  latitude?: number
  longitude?: number
}

interface Wish {
  query: ListQuery
  choice: FilterRecord
  visitor: Visitor
  /** The records are named one by one, and come in that order. */
  byIds: boolean
  /** The ids or labels that the list is made of. */
  pulled: string[]
}

/** How the list service of one content type is asked. */
interface ContentList {
  /** Of the content service, unless `service` names another one. */
  path: string
  service?: 'SCENIC_API' | 'BASE_URL' | 'HOTEL_API'

  // The names that the service has for what most of them are asked.
  /** "ids" */
  ids?: string
  /** "labelList"; null: it knows none. */
  labels?: string | null
  /** "areaCode"; null: it knows none. */
  area?: string | null
  /** In place of `area` where it takes a list of areas. */
  areas?: string
  subTypes?: string

  /** The labels of a query narrow its ids as well. */
  narrows?: boolean
  /** It is told where the visitor stands. */
  near?: boolean
  /** It tells the areas that have such content; "ordered": and is told whether ids are in order. */
  tellsAreas?: true | 'ordered'
  /** The sort code for records named by ids, if not null; false: it is told none at all. */
  sort?: 1 | false
  /** Sent with the question for areas too. */
  always?: object
  more?: (wish: Wish) => object
}

const lists: Record<ContentType, ContentList> = {
  goods: {
    service: 'BASE_URL',
    path: '/product/queryForPage',
    ids: 'productIds',
    labels: 'backCategoryIdList',
    area: 'placeCode',
  },
  hotel: {
    service: 'HOTEL_API',
    path: '/hotel-search/searchHotels',
    ids: 'idList',
    labels: null,
    area: null,
    more: ({ byIds, visitor: { latitude, longitude } }) => ({
      latitude,
      longitude,
      beginDate: dayjs().format('YYYY-MM-DD'),
      endDate: dayjs().add(1, 'day').format('YYYY-MM-DD'),
      selectDate: false,
      sortType: byIds ? null : 5,
      orderIdsList: byIds,
      orderIds: undefined,
      topIds: undefined,
    }),
  },
  store: {
    service: 'BASE_URL',
    path: '/sub-mch/queryForPage',
    ids: 'subMchIds',
    labels: null,
    area: null,
    near: true,
    sort: false,
    more: () => ({ status: 0, topIds: undefined }),
  },

  scenic: {
    path: '/scenic/queryForPage',
    labels: 'labelIds',
    subTypes: 'types',
    narrows: true,
    near: true,
    tellsAreas: true,
    more: ({ choice }) => ({ scenicLevel: sent(choice.levelValue) }),
  },
  revolution: {
    path: '/business/revolutionary-relics/queryForPage',
    labels: 'labelIds',
    narrows: true,
    near: true,
    tellsAreas: true,
    more: ({ choice }) => ({ culturalType: sent(choice.classValue) }),
  },
  business: {
    path: '/foodmap/pageList',
    ids: 'storeIds',
    narrows: true,
    near: true,
    tellsAreas: true,
  },
  recreation: {
    path: '/entertainment/pageList',
    narrows: true,
    near: true,
    tellsAreas: true,
    sort: 1,
  },
  mall: { path: '/shopping/pageList', narrows: true, near: true, tellsAreas: true, sort: 1 },
  travel: { path: '/travelAgency/queryAppPage', near: true, tellsAreas: true, sort: 1 },
  traffic: { path: '/traffic/queryAppPage', subTypes: 'types', near: true, tellsAreas: true },
  park: { path: '/park-resource/queryAppPage', near: true, tellsAreas: true },
  exit: { path: '/inOut-resource/queryAppPage', near: true, tellsAreas: true },

  culture: {
    path: '/culture-content/queryForPage',
    narrows: true,
    tellsAreas: 'ordered',
    more: ({ visitor }) => ({ createUser: visitor.id, velmoUser: visitor.id }),
  },
  course: {
    path: '/app-course/queryForPage',
    labels: 'labelIds',
    narrows: true,
    tellsAreas: 'ordered',
    more: ({ visitor, pulled, query }) => ({
      createUser: visitor.id,
      velmoUser: visitor.id,
      topIds: filled(pulled) ?? filled(query.tops),
    }),
  },
  strategy: {
    path: '/strategy/queryForPage',
    labels: 'labelIds',
    narrows: true,
    tellsAreas: 'ordered',
    always: { publishSource: 2 },
    more: ({ visitor }) => ({ velmoUser: visitor.id }),
  },
  delicious: { path: '/delicious-food/queryForPage', narrows: true, tellsAreas: true },
  local: {
    path: '/activity/queryForPage',
    narrows: true,
    tellsAreas: true,
    more: ({ byIds }) => ({ queryDataType: byIds ? null : 2 }),
  },
  tour: {
    path: '/self-guide-route/queryForPage',
    labels: 'labelIds',
    areas: 'areaCodeList',
    narrows: true,
    tellsAreas: true,
    sort: false,
    more: ({ choice }) => ({ playDays: sent(choice.classValue) }),
  },
  news: { path: '/dynamics/queryForPage', labels: 'labelIds', sort: false },
  video: {
    path: '/biz-video/queryForPage',
    labels: 'labelIds',
    areas: 'areaCodes',
    tellsAreas: true,
  },
  ugcvideo: { path: '/shortVideo/queryForPage', labels: 'labelIds', sort: false },
  media: {
    path: '/stream-media/queryForPage',
    labels: 'labelIds',
    subTypes: 'resourceTypes',
    area: null,
    narrows: true,
  },
}

const filled = <T>(list: T[] | undefined) => (list?.length ? list : null)
/** The empty text stands for no choice and is not sent; null is a choice of its own. */
const sent = <T>(value: T) => (value === '' ? undefined : value)

/** The ids or labels that a list is made of. */
export const pulledBy = ({ pullType, ids, labels }: ContentQuery) =>
  (pullType === 'labels' ? labels : ids) ?? []

export const hasList = (query: ContentQuery | undefined): query is ListQuery =>
  Object.hasOwn(lists, query?.type ?? '')

/** What both questions say: which records are meant. */
function selection(query: ListQuery, label?: FilterRecord['labelValue']) {
  const list = lists[query.type]
  const { ids = 'ids', labels = 'labelList', subTypes, narrows, always } = list
  const byIds = query.pullType !== 'labels'
  const pulled = pulledBy(query)
  const body: Record<string, unknown> = { status: 1, topIds: filled(query.tops), ...always }
  body[ids] = byIds || !labels ? pulled : null
  if (labels) {
    const configured = !byIds || narrows ? filled(query.labels) : null
    body[labels] = label ? [label] : configured
  }
  if (subTypes) body[subTypes] = query.dataType
  return { list, byIds, pulled, body }
}

const addressOf = ({ service = 'SCENIC_API', path }: ContentList) => processEnv[service] + path

/** Whether the list of a type depends on where the visitor stands. */
export const needsPosition = (type: ContentType) => type === 'hotel' || Boolean(lists[type].near)

/** The request for the records of a configured list, but for its page. */
export function listRequest(query: ListQuery, choice: FilterRecord, visitor: Visitor) {
  const { list, byIds, pulled, body } = selection(query, choice.labelValue)
  const { areas, area = areas ? null : 'areaCode', near, sort, more } = list
  const { latitude, longitude } = visitor
  const areaCode = choice.areaValue || query.areaCode || null
  return {
    address: addressOf(list),
    body: {
      ...body,
      orderIds: byIds,
      ...(area && { [area]: areaCode }),
      ...(areas && { [areas]: areaCode && [areaCode] }),
      ...(near && { latitude, longitude, currentLatitude: latitude, currentLongitude: longitude }),
      ...(sort !== false && { sortType: byIds ? (sort ?? null) : sent(choice.sortValue) }),
      ...more?.({ query, choice, visitor, byIds, pulled }),
    },
  }
}

/** The request for the areas that hold records of a list; undefined where no service tells them. */
export function areaRequest(query: ListQuery) {
  const { list, byIds, body } = selection(query)
  if (!list.tellsAreas) return undefined
  return {
    address: addressOf(list).replace(/[^/]+$/, 'queryAreaCodeList'),
    body: { ...body, ...(list.tellsAreas === 'ordered' && { orderIds: byIds }) },
  }
}
