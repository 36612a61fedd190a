import type { Route } from '@/platform/routes'
import type { City } from '@/subjects/cities/api'
import {
  type AreaRecord,
  appScenicCalls,
  type ContentFilter,
  contentCalls,
} from '@/subjects/content/api'
import type { Property } from '@/subjects/properties/readers'
import { ask } from '@/utils/ask'
import type { Paged } from '@/utils/endpoint'
import { todayAndTomorrow } from '@/utils/filters'
import { $goHotelDetail } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { countryPage, type NearbyRecord, nearbyHotels, type Surroundings, toiletCalls } from './api'
import type { FilterChoice, FilterGroup } from './filters'
import type { FieldMap, PlaceItem } from './placeItem'

/** What the visitor asks of a list. */
export interface Wish {
  text: string
  choice: FilterChoice
  city: Partial<City>
  pageNo: number
  /** The screen still shows the kind that it was opened with. */
  isFirstKind: boolean
}

/** A kind of place that is shown on a map with cards below it. */
export interface PlaceKind {
  title: string
  list(around: Surroundings & { pageSize: number }, wish: Wish): Promise<Paged<NearbyRecord> | null>
  fields: FieldMap
  open(place: PlaceItem): unknown
  groups?: readonly FilterGroup[]
  /** The areas that have such places. */
  areas?(around: Surroundings, city: Partial<City>): Promise<AreaRecord[] | null>
  /** It lists one area at a time: the city, until another one is chosen. */
  isLocal?: boolean
  /** How many places are listed at most, where that is more than one page. */
  most?: number
  /** Milliseconds that typing must pause before a search, if not the usual ones. */
  searchPause?: number
}

const fields = {
  scenic: {
    title: 'name',
    address: 'detailArea',
    startTime: 'openStartTime',
    endTime: 'openEndTime',
  },
  venue: {
    title: 'name',
    startTime: 'businessTime',
    phone: 'telephone',
    coverUrl: 'coverPath',
    imgsUrl: 'detailPath',
  },
  park: { title: 'cnName', parkType: 'type', imgsUrl: 'image' },
  toilet: { title: 'name', imgsUrl: 'detailPath', coverUrl: 'coverPath' },
} satisfies Record<string, FieldMap>

const page =
  (route: Route) =>
  ({ id }: PlaceItem) =>
    open(route, { id })
const commonPage =
  (dataType: string, key: 'id' | 'storeId' = 'id') =>
  (place: PlaceItem) =>
    open('/pages/indexPKG/commonDetail/main', { id: place[key], dataType })
const scenicPage = page('/pages/scenicPKG/detail/main')

const unsorted = { descs: null, ascs: null }
const boundary = ({ boundaryStatus = 0 }: Partial<City>) => ({ boundaryStatus })
/** These services list one area at a time: without a choice it is the city. */
const areaOf = ({ choice, city }: Wish) => choice.city?.areaCode ?? city.areaCode

const spotsTab = (title: string, typeId: string): PlaceKind => ({
  title,
  list: (around, { choice, city, isFirstKind, text }) =>
    ask(appScenicCalls.page, {
      ...around,
      ...boundary(city),
      typeId,
      // The first tab begins with all areas, the others with the city's.
      areaId: (choice.city ?? (isFirstKind ? undefined : city))?.areaCode ?? '',
      name: text,
    }),
  areas: (around, city) => ask(appScenicCalls.areas, { ...around, ...boundary(city), typeId }),
  fields: fields.scenic,
  groups: ['city'],
  open: scenicPage,
})

const venuesTab = (title: string, type: 'recreation' | 'mall', dataType: string): PlaceKind => ({
  title,
  list: (around, { city, text }) =>
    ask(contentCalls[type].page, { ...around, ...boundary(city), ...unsorted, name: text }),
  fields: fields.venue,
  open: commonPage(dataType),
})

const hotelSorts: Record<string, number> = {
  'ascs,per_capita_price': 3,
  'descs,per_capita_price': 4,
}
const NEAREST_HOTELS = 5

/** The tabs of the nearby page and of the find tab, by the key that a link names. */
export const aroundTabs = {
  jq: spotsTab('景区', '01'),
  ms: {
    title: '美食',
    list: (around, { city, text }) =>
      ask(contentCalls.business.page, {
        ...around,
        ...boundary(city),
        ...unsorted,
        storeName: text,
      }),
    fields: { ...fields.venue, title: 'storeName' },
    open: commonPage('food', 'storeId'),
  },
  jd: {
    title: '酒店',
    list: (around, { city, text, choice: { hotel, sort }, pageNo }) =>
      ask(nearbyHotels, {
        ...around,
        ...boundary(city),
        beginDate: todayAndTomorrow(),
        endDate: todayAndTomorrow('tomorrow'),
        areaCode: city.areaCode,
        pageNo,
        star: hotel?.value ? [hotel.value] : null,
        sortType: hotelSorts[sort?.value ?? ''] ?? NEAREST_HOTELS,
        keyword: text,
      }),
    fields: {
      title: 'hotelName',
      coverUrl: 'hotelPicUrl',
      tag: 'hotelStarName',
      phone: 'telephone',
    },
    groups: ['sort', 'hotel'],
    most: 60,
    open: $goHotelDetail,
  },
  ylcs: venuesTab('娱乐场所', 'recreation', 'entertainment'),
  gw: venuesTab('购物', 'mall', 'shopping'),
  xcy: spotsTab('乡村游', '04'),
  tcc: {
    title: '停车场',
    list: (around, wish) =>
      ask(contentCalls.park.page, {
        ...around,
        ...boundary(wish.city),
        cnName: wish.text,
        areaCode: areaOf(wish),
      }),
    areas: (around, city) => ask(contentCalls.park.areas, { ...around, ...boundary(city) }),
    fields: fields.park,
    groups: ['city'],
    isLocal: true,
    open: commonPage('park'),
  },
  wsj: {
    title: '卫生间',
    list: (around, wish) =>
      ask(toiletCalls.page, {
        ...around,
        ...boundary(wish.city),
        name: wish.text,
        areaCode: areaOf(wish),
      }),
    areas: (around, city) => ask(toiletCalls.areas, { ...around, ...boundary(city) }),
    fields: fields.toilet,
    groups: ['city'],
    isLocal: true,
    open: commonPage('shithouse'),
  },
} satisfies Record<string, PlaceKind>

const venuesPage = (
  title: string,
  type: 'recreation' | 'mall',
  group: FilterGroup,
  route: Route,
): PlaceKind => ({
  title,
  list: (around, { text, choice }) =>
    ask(contentCalls[type].page, {
      ...around,
      ...unsorted,
      name: text,
      type: choice[group]?.value ?? undefined,
    }),
  fields: fields.venue,
  groups: [group],
  open: page(route),
})

/** These services measure from the centre, which stands for the visitor once there is one. */
const askFromCentre = (
  call: typeof contentCalls.park.page,
  { currentLatitude, currentLongitude: _, ...around }: Surroundings,
  wish: ContentFilter,
) => ask(call, { ...around, ...wish }, { visitor: { latitude: currentLatitude } })

/** The kinds that have a page of their own, by its folder. */
export const placePages = {
  jq: {
    title: '景区',
    list: (around, { text, choice }) =>
      ask(appScenicCalls.page, {
        ...around,
        typeId: '01',
        name: text,
        cityCode: choice.city?.value ?? '',
      }),
    fields: fields.scenic,
    groups: ['city'],
    open: scenicPage,
  },
  gw: venuesPage('购物', 'mall', 'shop', '/pages/indexPKG/shopingDetail/main'),
  ylcs: venuesPage('娱乐场所', 'recreation', 'play', '/pages/indexPKG/recreationDetail/main'),
  xcy: {
    title: '乡村游',
    list: (around, { text, choice: { city } }) =>
      ask(countryPage, {
        ...around,
        countryName: text,
        areaCodes: city?.areaCode ? [city.areaCode] : null,
        type: '01',
      }),
    fields: {
      title: 'countryName',
      subTitle: 'description',
      address: 'countryPlacePlus',
      coverUrl: 'avatar',
    },
    groups: ['city'],
    open: page('/pages/playToolsPKG/xcyDetail/main'),
  },
  wsj: {
    title: '卫生间',
    list: (around, { text, choice }) =>
      ask(toiletCalls.page, {
        ...around,
        name: text,
        areaCode: choice.city?.areaCode,
        boundaryStatus: 0,
      }),
    fields: fields.toilet,
    groups: ['city'],
    searchPause: 0,
    open: page('/pages/indexPKG/shithouseDetail/main'),
  },
  park: {
    title: '停车场',
    list: (around, { text, city }) =>
      askFromCentre(contentCalls.park.page, around, {
        cnName: text,
        areaCode: city.areaCode,
        boundaryStatus: 0,
      }),
    fields: fields.park,
    open: commonPage('park'),
  },
  exit: {
    title: '出入口',
    list: (around, { text, city }) =>
      askFromCentre(contentCalls.exit.page, around, { cnName: text, areaCode: city.areaCode }),
    fields: { title: 'cnName', imgsUrl: 'image' },
    open: commonPage('exit'),
  },
} satisfies Record<string, PlaceKind>

/** Operators pick places by their ids, or by labels. */
const picked = (model: string | undefined, ids: string[]) => ({
  ids: model === 'manual' ? ids : null,
  labelList: model === 'label' ? ids : null,
})

export const trafficTypes = [
  { value: '00', name: '找厕所' },
  { value: '01', name: '租车点' },
  { value: '02', name: '客车点' },
  { value: '03', name: '飞机场' },
  { value: '05', name: '充电桩' },
  { value: '06', name: '维修站' },
  { value: '07', name: '高速公路服务区' },
  { value: '08', name: '加油站' },
]

/** The traffic services of one type that the operators have picked. */
export const traffic = (
  type: string,
  readConfig: () => Promise<Property<'trafficConfig'> | undefined>,
): PlaceKind => ({
  title: '交通服务',
  async list(around, { text }) {
    const { trafficModel, dataList } = (await readConfig()) ?? {}
    const ids = dataList?.find((entry) => entry.type === type)?.ids
    if (!ids?.length) return null
    return ask(contentCalls.traffic.page, {
      ...around,
      ...picked(trafficModel, ids),
      type,
      name: text,
    })
  },
  fields: {
    title: 'name',
    imgsUrl: 'image',
    startTime: 'businessStartTime',
    endTime: 'businessEndTime',
    coverUrl: 'indexImage',
  },
  open: page('/pages/indexPKG/trafficDetail/main'),
})

/** The travel agencies that the operators have picked. */
export const agencies = (
  readConfig: () => Promise<Property<'travelConfig'> | undefined>,
): PlaceKind => ({
  title: '旅行社',
  async list(around, { text, choice }) {
    const { travelModel, ids } = (await readConfig()) ?? {}
    if (!ids?.length) return null
    return ask(contentCalls.travel.page, {
      ...around,
      ...picked(travelModel, ids),
      name: text,
      areaCode: choice.city?.areaCode,
    })
  },
  fields: { title: 'name', coverUrl: 'indexImg', imgsUrl: 'detailImgs' },
  groups: ['city'],
  open: page('/pages/indexPKG/travelDetail/main'),
})
