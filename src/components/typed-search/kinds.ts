/*
 * Holds the tables of everything the typed search can look for, one row for each kind of content.
 * Small builders (spot, reading, recording, nearby) fill in what a family shares, and single rows
 * override it by spreading the result. A row's request function turns the visitor's Search into
 * the fields its service expects, while the other fields describe menus, labels and sorting. The
 * values are sent to the server, so text and number codes are not interchangeable.
 */
import { pageUrl } from '@/platform/query'
import {
  appScenicCalls,
  type ContentFilter,
  type FilterOption,
  type PlaceType,
} from '@/subjects/content/api'
import { constants } from '@/utils/constants'
import type { Search, SearchKind } from './types'

const option = (label: string, value: string | number): FilterOption => ({ label, value })

/**
 * Shared by the builders whose lists sort by distance under the code '2'.
 */
const distance = option('距离', '2')

// Scenic spots

const spot = (
  dataType: string,
  title: string,
  configuration: string | null = null,
  labelText?: string,
): SearchKind => ({
  dataType,
  title,
  card: 'scenic',
  scope: { typeId: dataType },
  // The keyword and the position each go out under two names. An area of null stands for
  // everywhere and is sent as it is.
  request: ({ keyword, area, level, sort, latitude, longitude }) => ({
    name: keyword,
    scenicName: keyword,
    areaCode: area,
    scenicLevel: level,
    latitude,
    longitude,
    currentLatitude: latitude,
    currentLongitude: longitude,
    sortType: sort,
  }),
  menus: ['area', 'level', 'sort'],
  items: { type: ['label'], areaCode: ['area'], level: ['level'], distance: ['sort'] },
  configuration,
  labelType: configuration,
  labelText,
  sortList: [distance],
  sort: '2',
})

const byDistance = [
  { column: 'distance', asc: true },
  { column: 'create_time', asc: true },
]
/**
 * Entries count in their order: the later columns only decide between spots that are equal in the
 * earlier ones.
 */
const byGuide = [
  { column: 'relate_maps', asc: false },
  { column: 'scenic_level', asc: false },
  { column: 'create_time', asc: true },
]
/**
 * Kept in a constant because its row below both spreads it and calls its request.
 */
const guided = spot('', '智慧导览')

/**
 * Spreading is shallow and the later field wins, so a scope given in a row replaces the builder's
 * scope entirely. In the last row the typeId is gone, not joined with hasSpotOrRoute.
 */
export const scenicKinds: SearchKind[] = [
  {
    ...spot('01', '景区', 'scenic', '景区类型'),
    sortList: [option('距离排序', '2'), option('等级排序', '3')],
    sort: '3',
  },
  spot('02', '体育场馆', 'sctycg', '场馆标签'),
  spot('03', '文化场馆', 'scwhcg', '场馆标签'),
  spot('04', '乡村资源', 'scxczy', '乡村标签'),
  spot('05', '其他'),
  spot('06', '工业旅游'),
  spot('07', '电影之都'),
  spot('08', '艺术之城'),
  spot('09', '温泉', 'scwq', '温泉标签'),
  // Spots with a guide map, all over the province.
  {
    ...guided,
    calls: appScenicCalls,
    detailUrl: (scenicId) => pageUrl('/pages/h5PKG/h5Map/main', { scenicId }),
    scope: { hasSpotOrRoute: true },
    // Adds the explicit order to the common fields. Sort '2' gives byDistance, anything else
    // byGuide; sortType is sent along in both cases.
    request: (search) => ({
      ...guided.request(search),
      topInSmartGuide: 1,
      orderByItems: search.sort === '2' ? byDistance : byGuide,
    }),
    menus: ['level', 'sort'],
    items: { type: ['label'], level: ['level'], distance: ['sort'] },
    sortList: [option('距离排序', '2'), option('推荐排序', '1')],
    sort: '1',
  },
]

// Courses

export const course: SearchKind = {
  title: '课程搜索',
  card: 'course',
  // The visitor's id fills two fields. The sort codes here are numbers, unlike those of the spots.
  request: ({ keyword, area, sort, userId }) => ({
    courseTitle: keyword,
    createUser: userId,
    velmoUser: userId,
    areaCode: area,
    sortType: sort,
  }),
  menus: ['area', 'sort'],
  sortList: [option('创建时间倒序', 3), option('创建时间正序', 4)],
  sort: 3,
}

// What can be read

const reading = (
  dataType: 'strategy' | 'culture' | 'delicious' | 'news',
  title: string,
  labelText: string,
  labelField: SearchKind['labelField'],
  configuration: string = dataType,
): SearchKind => ({
  dataType,
  title,
  card: dataType,
  labelField,
  // No sort is sent, which is why these kinds have no sort menu either.
  request: ({ keyword, area, latitude, longitude, userId }) => ({
    name: keyword,
    title: keyword,
    latitude,
    longitude,
    areaCode: area,
    velmoUser: userId,
  }),
  menus: ['area', 'label'],
  items: { type: ['label'], areaCode: ['area'] },
  configuration,
  labelType: dataType,
  labelText,
})

/**
 * The configuration normally bears the name of the data type. Food is the exception: it is
 * configured as 'delicacies', but its labels are still asked for as 'delicious'.
 */
export const browseKinds: SearchKind[] = [
  {
    ...reading('strategy', '攻略游记', '攻略类型', 'labelIds'),
    scope: { publishSource: 2 },
  },
  reading('culture', '文化', '文化类型', 'labelList'),
  reading('delicious', '品美食', '美食类型', 'labelList', 'delicacies'),
  reading('news', '文旅资讯', '资讯类型', 'labelIds'),
]

// Recorded videos and streams

const PROVINCE = import.meta.env.VITE_PROVINCE_CODE

/**
 * The argument more is spread last, so it can replace any default, as the menus of the plain
 * videos do.
 */
const recording = (
  card: 'video' | 'media',
  allMedia: string | undefined,
  title: string,
  more: Partial<SearchKind>,
): SearchKind => ({
  dataType: card,
  allMedia,
  title,
  card,
  // This service takes a list of areas: '370200000000' becomes ['370200000000'], and everywhere
  // becomes null, not an empty list.
  request: ({ keyword, area, sort }) => ({
    name: keyword,
    sortType: sort,
    areaCodes: area ? [area] : null,
  }),
  menus: ['label', 'sort'],
  labelText: '全部类型',
  sortList: [option('创建时间倒序', 1), option('创建时间正序', 2)],
  sort: 1,
  area: PROVINCE,
  ...more,
})

/**
 * The media rows are told apart by allMedia. Both '' and '0' list resourceType '1', but only the
 * latter has a type of labels.
 */
export const playbackKinds: SearchKind[] = [
  recording('video', undefined, '视频', { menus: ['area', 'sort'] }),
  recording('media', '', 'VR', { scope: { resourceType: '1' } }),
  recording('media', '0', 'VR', { scope: { resourceType: '1' }, labelType: 'media' }),
  recording('media', '1', '流媒体', { scope: { resourceType: '' }, labelType: 'media' }),
]

// Places and routes around the visitor

const nearby = (
  dataType: PlaceType | 'tour',
  title: string,
  classText: string | undefined,
  labelField: SearchKind['labelField'],
  more?: (search: Search) => ContentFilter,
): SearchKind => ({
  dataType,
  title,
  card: dataType,
  labelField,
  // What more returns comes last and can replace a field or remove it, since undefined is dropped
  // when the request becomes JSON. For a business the keyword '海' is sent as storeName, and name
  // disappears.
  request: (search) => ({
    name: search.keyword,
    latitude: search.latitude,
    longitude: search.longitude,
    areaCode: search.area,
    sortType: search.sort,
    ...more?.(search),
  }),
  menus: ['area', 'sort'],
  items: { type: ['class'], days: ['label'], areaCode: ['area'], distance: ['sort'] },
  relicItems: { type: ['class', 'label'], level: ['class'] },
  configuration: dataType,
  labelMenu: 'class',
  labelType: dataType,
  classText,
  sortList: [distance],
  sort: '2',
  firstArea: true,
})

/**
 * For travel, labelIds is set to undefined so that configured labels stay out of its request. For
 * relics and tours the label menu holds fixed choices that are no labels, so their requests
 * translate them: relics send culturalType, and tours send playDays, where '3' becomes 3 and no
 * choice becomes null. Tours also move the area into a list and clear areaCode.
 */
export const aroundKinds: SearchKind[] = [
  nearby('travel', '旅行社', undefined, 'labelIds', () => ({
    labelIds: undefined,
  })),
  nearby('business', '餐饮商家', '餐厅类型', 'labelList', ({ keyword }) => ({
    name: undefined,
    storeName: keyword,
  })),
  nearby('recreation', '娱乐场所', '场所类型', 'labelList'),
  nearby('mall', '购物场所', '场所类型', 'labelList'),
  {
    ...nearby('revolution', '革命文物', '文保级别', 'labelIds', ({ label }) => ({
      culturalType: label,
    })),
    labelText: '文物类型',
    labelList: constants.revolution.slice(1).map(({ text, value }) => ({ label: text, value })),
    sortList: [option('距离', '3')],
  },
  {
    ...nearby('tour', '自助游', '自助游类型', 'labelIds', ({ area, label }) => ({
      areaCode: null,
      areaCodeList: area ? [area] : null,
      playDays: Number(label) || null,
    })),
    labelText: '游玩天数',
    labelList: ['1', '2', '3', '5', '7'].map((days) => option(`${days}天`, days)),
  },
]
