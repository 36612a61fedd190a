import type { ContentQuery } from '@/subjects/layouts/widgets'
import { todayAndTomorrow } from '@/utils/filters'
import {
  type ContentFilter,
  type ContentType,
  contentCalls,
  type FilterRecord,
  type ListCalls,
} from './api'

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
  // The names that the service has for what most of them are asked.
  /** "ids" */
  ids?: 'idList' | 'productIds' | 'storeIds' | 'subMchIds'
  /** "labelList"; null: it knows none. */
  labels?: 'labelIds' | 'labelList' | 'backCategoryIdList' | null
  /** The same where it is asked for areas, if another. */
  areaLabels?: 'labelList'
  /** "areaCode"; null: it knows none. */
  area?: 'placeCode' | null
  /** In place of `area` where it takes a list of areas. */
  areas?: 'areaCodes' | 'areaCodeList'
  subTypes?: 'types' | 'resourceTypes'

  /** The labels of a query narrow its ids as well. */
  narrows?: boolean
  /** It is told where the visitor stands. */
  near?: boolean
  /** It tells the areas that have such content; "ordered": and is told whether ids are in order. */
  tellsAreas?: true | 'ordered'
  /** The sort code for records named by ids, if not null; false: it is told none at all. */
  sort?: 1 | false
  /** Sent with the question for areas too. */
  always?: ContentFilter
  more?: (wish: Wish) => ContentFilter
}

const lists: Record<ContentType, ContentList> = {
  goods: {
    ids: 'productIds',
    labels: 'backCategoryIdList',
    area: 'placeCode',
  },
  hotel: {
    ids: 'idList',
    labels: null,
    area: null,
    more: ({ byIds, visitor: { latitude, longitude } }) => ({
      latitude,
      longitude,
      beginDate: todayAndTomorrow(),
      endDate: todayAndTomorrow('tomorrow'),
      selectDate: false,
      sortType: byIds ? null : 5,
      orderIdsList: byIds,
      orderIds: undefined,
      topIds: undefined,
    }),
  },
  store: {
    ids: 'subMchIds',
    labels: null,
    area: null,
    near: true,
    sort: false,
    more: () => ({ status: 0, topIds: undefined }),
  },

  scenic: {
    labels: 'labelIds',
    subTypes: 'types',
    narrows: true,
    near: true,
    tellsAreas: true,
    more: ({ choice }) => ({ scenicLevel: sent(choice.levelValue) }),
  },
  revolution: {
    labels: 'labelIds',
    narrows: true,
    near: true,
    tellsAreas: true,
    more: ({ choice }) => ({ culturalType: sent(choice.classValue) }),
  },
  business: {
    ids: 'storeIds',
    narrows: true,
    near: true,
    tellsAreas: true,
  },
  recreation: {
    narrows: true,
    near: true,
    tellsAreas: true,
    sort: 1,
  },
  mall: { narrows: true, near: true, tellsAreas: true, sort: 1 },
  travel: { near: true, tellsAreas: true, sort: 1 },
  traffic: { subTypes: 'types', near: true, tellsAreas: true },
  park: { near: true, tellsAreas: true },
  exit: { near: true, tellsAreas: true },

  culture: {
    narrows: true,
    tellsAreas: 'ordered',
    more: ({ visitor }) => ({ createUser: visitor.id, velmoUser: visitor.id }),
  },
  course: {
    labels: 'labelIds',
    areaLabels: 'labelList',
    narrows: true,
    tellsAreas: 'ordered',
    more: ({ visitor, pulled, query }) => ({
      createUser: visitor.id,
      velmoUser: visitor.id,
      topIds: filled(pulled) ?? filled(query.tops),
    }),
  },
  strategy: {
    labels: 'labelIds',
    narrows: true,
    tellsAreas: 'ordered',
    always: { publishSource: 2 },
    more: ({ visitor }) => ({ velmoUser: visitor.id }),
  },
  delicious: { narrows: true, tellsAreas: true },
  local: {
    narrows: true,
    tellsAreas: true,
    more: ({ byIds }) => ({ queryDataType: byIds ? null : 2 }),
  },
  tour: {
    labels: 'labelIds',
    areas: 'areaCodeList',
    narrows: true,
    tellsAreas: true,
    sort: false,
    more: ({ choice }) => ({ playDays: sent(choice.classValue) }),
  },
  news: { labels: 'labelIds', sort: false },
  video: {
    labels: 'labelIds',
    areas: 'areaCodes',
    tellsAreas: true,
  },
  ugcvideo: { labels: 'labelIds', sort: false },
  media: {
    labels: 'labelIds',
    subTypes: 'resourceTypes',
    area: null,
    narrows: true,
  },
}

const filled = <T>(list: T[]) => (list.length ? list : null)
/** The empty text stands for no choice and is not sent; null is a choice of its own. */
const sent = <T>(value: T) => (value === '' ? undefined : value)

/** The ids or labels that a list is made of. */
export const pulledBy = ({ pullType, ids, labels }: ContentQuery) =>
  pullType === 'labels' ? labels : ids

export const hasList = (query: ContentQuery | undefined): query is ListQuery =>
  Object.hasOwn(lists, query?.type ?? '')

/** What both questions say: which records are meant. */
function selection(query: ListQuery, list: ContentList, label?: FilterRecord['labelValue']) {
  const { ids = 'ids', labels = 'labelList', subTypes, narrows, always } = list
  const byIds = query.pullType !== 'labels'
  const pulled = pulledBy(query)
  const body: ContentFilter = { status: 1, topIds: filled(query.tops), ...always }
  body[ids] = byIds || !labels ? pulled : null
  if (labels) {
    const configured = !byIds || narrows ? filled(query.labels) : null
    body[labels] = label ? [String(label)] : configured
  }
  if (subTypes) body[subTypes] = query.dataType
  const calls: ListCalls = contentCalls[query.type]
  return { calls, byIds, pulled, body }
}

/** Whether the list of a type depends on where the visitor stands. */
export const needsPosition = (type: ContentType) => type === 'hotel' || Boolean(lists[type].near)

/** The request for the records of a configured list, but for its page. */
export function listRequest(query: ListQuery, choice: FilterRecord, visitor: Visitor) {
  const list = lists[query.type]
  const { calls, byIds, pulled, body } = selection(query, list, choice.labelValue)
  const { areas, area = areas ? null : 'areaCode', near, sort, more } = list
  const { latitude, longitude } = visitor
  const areaCode = choice.areaValue ? String(choice.areaValue) : query.areaCode || null
  return {
    call: calls.page,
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
  const list = lists[query.type]
  const { areaLabels: labels = list.labels } = list
  const { calls, byIds, body } = selection(query, { ...list, labels })
  if (!list.tellsAreas || !calls.areas) return undefined
  return {
    call: calls.areas,
    body: { ...body, ...(list.tellsAreas === 'ordered' && { orderIds: byIds }) },
  }
}
