// The content services: their records as lists and cards read them, and their calls.

import {
  type Endpoint,
  type Paged,
  type PageRequest,
  reading,
  type Service,
} from '../../utils/endpoint'
import type { ActivityDetail } from '../activities/api'
import type { CultureDetail } from '../culture/api'
import type { FoodDetail } from '../food/api'
import type { HotelSearchRequest } from '../hotels/api'
import type { NewsDetail } from '../news/api'
import type { WorksFilter } from '../posts/api'
import type { ProductRecord } from '../products/api'
import type { RouteDetail } from '../routes/api'
import type { ShortVideoPost } from '../shortVideos/api'
import type { OfficialVideo } from '../videos/api'

/** Content types of the content-list widget. */
export type ContentType =
  | 'goods'
  | 'scenic'
  | 'hotel'
  | 'culture'
  | 'course'
  | 'delicious'
  | 'local'
  | 'news'
  | 'store'
  | 'video'
  | 'ugcvideo'
  | 'media'
  | PlaceType
  | 'strategy'
  | 'tour'

export type PlaceType =
  'business' | 'recreation' | 'mall' | 'traffic' | 'travel' | 'park' | 'exit' | 'revolution'

export type CardLayout = 'oneList' | 'twoList' | 'waterfall' | 'cross' | 'list'

/** A label as travel guides, culture, food and short videos carry it. */
export interface ResourceLabel {
  dataId: string
  labelName: string
}

/** A label as places and official videos carry it. */
export interface PlaceLabel {
  labelId: string
  labelName: string
}

/** A spot as cards read it. */
export interface ScenicCard {
  id: string
  name: string
  coverUrl: string
  /** "01" A to "05" 5A, "00" other. */
  scenicLevel?: string
  areaTag?: string[]
  openTimeText?: string
  /** Metres. */
  distance?: number
  blongPlace?: string
  detailArea?: string
  address?: string
  /** Fen. */
  minPrice?: number
  smartGuideType?: string | number
}

/** A spot as the scenic service lists it: the same record under other field names. */
export interface ScenicRecord extends Omit<ScenicCard, 'id' | 'name' | 'coverUrl'> {
  scenicId: string
  scenicName: string
  coverPath: string
  areaCode?: string
  description?: string
  latitude?: number | string
  longitude?: number | string
}

export interface HotelRecord {
  id: string
  /** 3: a hotel of the platform itself. */
  dataSource: number
  hotelName: string
  hotelTypeName?: string
  hotelPicUrl?: string
  hotelStar?: number | string
  hotelScore?: number
  /** Texts separated by commas. */
  themeTagName?: string
  distance?: number
  areaName?: string
  address?: string
  /** The business district that it lies near. */
  businessName?: string
  /** Fen. */
  price?: number
}

export interface CultureRecord {
  id: string
  name: string
  cover: string
  labelResourceVos?: ResourceLabel[]
  liked?: number | boolean
  thumbsUpNum?: number
}

export interface CourseRecord {
  id: string
  name: string
  courseTitle?: string
  coursePic: string
  courseAuthor?: string
  createSource?: number
}

export interface FoodRecord {
  id: string
  name: string
  indexImg: string
  briefing?: string
  labelResourceVoList?: ResourceLabel[]
  popularityNum?: number
}

export interface ActivityRecord {
  id: string
  activityName: string
  avatar: string
  popularityNum?: number
  startTime?: string
  endTime?: string
  address?: string
}

export interface NewsRecord {
  id: string
  title: string
  imgUrl?: string[]
  source?: string
  createTime?: string
  /** Layout of the one-column card, 1 to 6. */
  template?: number
  areaCode?: string
  areaName?: string
}

export interface StoreRecord {
  subMchId: string
  name: string
  logo?: string
  placeName?: string
  address?: string
  productInfos?: StoreProduct[]
}

export interface StoreProduct {
  id: string
  name: string
  productCoverUrl: string
  subMchId?: string
  saleSubMchId?: string
  currentPrice: number
  channelBasicPrice?: number
  cloudWarehousePrice?: number
  openOriginalCost?: number
  originalCost?: number
  distributionRewards?: number
}

/** Official videos, users' short videos and streamed media. */
export interface VideoRecord {
  id: string
  name: string
  imgUrl?: string
  indexImg?: string
  coverUrl?: string
  detailProfile?: string
  publishName?: string
  labelResourceVos?: ResourceLabel[]
  labelList?: PlaceLabel[]
  /** "1" web page, "2" live video, "3" cloud live stream. */
  resourceType?: string
  url?: string
  streamMediaId?: string
  liveReplayUrl?: string
  liveStartTime?: string
  /** Seconds. */
  liveDuration?: number
}

/** The fields that differ by kind of place are mapped by the place card. */
export interface PlaceRecord {
  id: string
  name?: string
  cnName?: string
  storeId?: string
  storeName?: string
  typeName?: string
  coverUrl?: string
  imgUrl?: string
  imgsUrl?: string[]
  coverPath?: string
  detailPath?: string[]
  indexImage?: string
  indexImg?: string
  image?: string[]
  images?: string[]
  detailImgs?: string[]
  areaName?: string
  countyName?: string
  address?: string
  distance?: number
  businessTime?: string
  openTime?: string
  businessStartTime?: string
  businessEndTime?: string
  startTime?: string
  endTime?: string
  labelList?: PlaceLabel[]
  /** Yuan, shown as it comes. */
  perCapitaPrice?: number | string
}

export interface StrategyRecord {
  id: string
  name: string
  indexImg: string
  labelResourceVos?: ResourceLabel[]
  publishImg?: string
  publishName?: string
  isLiked?: number
  thumbsUpNum?: number
}

export interface TourRecord {
  id: string
  name: string
  imgUrl: string
  introduce?: string
  labelVos?: { id: string; name: string }[]
}

/** The record that each content type's list service answers. */
export interface ContentRecords extends Record<PlaceType, PlaceRecord> {
  goods: ProductRecord
  scenic: ScenicRecord
  hotel: HotelRecord
  culture: CultureRecord
  course: CourseRecord
  delicious: FoodRecord
  local: ActivityRecord
  news: NewsRecord
  store: StoreRecord
  video: VideoRecord
  ugcvideo: ShortVideoPost
  media: VideoRecord
  strategy: StrategyRecord
  tour: TourRecord
}

/** One entry of an area-list service: an area that holds content of a kind. */
export interface AreaRecord {
  areaName: string
  areaCode: string
}

/** One choice of a filter menu. */
export interface FilterOption {
  label: string
  value: string | number | null | undefined
}

export type Choice = FilterOption['value']

/** What a filter bar reports: one value for each menu that it shows. */
export interface FilterRecord {
  areaValue?: Choice
  levelValue?: Choice
  classValue?: Choice
  labelValue?: Choice
  sortValue?: Choice
}

/** A choice of the area menu. */
export interface AreaOption {
  name: string
  value: string
  areaCode: string
}

type Texts = readonly string[] | null

/** What a list is narrowed and ordered by. The services name the same wishes in several ways. */
export interface ContentFilter extends WorksFilter {
  status?: number

  ids?: Texts
  idList?: Texts
  productIds?: Texts
  storeIds?: Texts
  subMchIds?: Texts
  /** The products of one merchant. */
  subMchId?: string
  /** 0: also those that it resells. */
  onlyNeedSelfProduct?: 0 | 1
  productStatus?: number
  isAppMall?: boolean
  /** The records come in the order of their ids. */
  orderIds?: boolean
  orderIdsList?: boolean
  /** These stand first. */
  topIds?: Texts

  labelIds?: Texts
  labelList?: Texts
  backCategoryIdList?: Texts
  frontCategoryId?: string
  couponActivityId?: string
  scenicShopCategoryId?: string

  areaCode?: string | null
  placeCode?: string | null
  areaId?: string
  /** An area code, or the id of the area's record. */
  cityCode?: string
  areaCodes?: Texts
  areaCodeList?: Texts

  name?: string
  title?: string
  scenicName?: string
  storeName?: string
  courseTitle?: string
  cnName?: string
  countryName?: string
  activityName?: string
  keyword?: string
  key?: string

  latitude?: number | '' | null
  longitude?: number | '' | null
  currentLatitude?: number | '' | null
  currentLongitude?: number | '' | null
  /** 1: the visitor stands in the area that is asked for. */
  boundaryStatus?: number
  ascs?: Texts
  descs?: Texts
  /** Each service has its own codes. */
  sortType?: Choice
  orderBy?: string
  orderByItems?: readonly { column: string; asc: boolean }[]

  /** The visitor, for whom likes are marked. */
  velmoUser?: string
  createUser?: string

  // What only some kinds know.
  type?: Choice
  scenicIds?: Texts
  /** The products of one spot, and of one business type. */
  scenicId?: string
  businessTypeId?: number
  isSelectScenicDetail?: 1
  source?: string
  /** The interests of the member. */
  userTags?: readonly unknown[]
  phone?: string
  typeId?: string
  types?: readonly (string | number)[]
  scenicLevel?: Choice
  hasSpotOrRoute?: boolean
  topInSmartGuide?: number
  culturalType?: Choice
  playDays?: Choice
  storeType?: string
  activityStatus?: number
  resourceType?: string
  resourceTypes?: readonly (string | number)[]
  publishSource?: number
  /** "YYYY-MM-DD". */
  publishDate?: string | null
  /** A month in which an activity goes on, by its first moment. */
  activityTime?: string
  /** The user's own posts in this audit state. */
  appAuditStatus?: number
  auditStatus?: number | string
  queryDataType?: number | null
  beginDate?: string
  endDate?: string
  selectDate?: boolean
}

export type ContentRequest = ContentFilter & Partial<PageRequest>

export interface DetailRequest {
  id: string
  velmoUser?: string
  createUser?: string
}

/** What a record has more on its own page. */
export interface Described {
  /** Rich text. */
  description?: string
}

export interface LabelRecord {
  id: string
  name: string
}

/** A kind's pages, and the areas that hold any of it. */
const listed = <Row>(folder: string, list = 'queryForPage', service: Service = 'SCENIC_API') => ({
  page: reading<ContentRequest, Paged<Row>>(service, `${folder}/${list}`),
  areas: reading<ContentRequest, AreaRecord[]>(service, `${folder}/queryAreaCodeList`),
})

/** The same, and one record of it. */
const detailed = <Row, Detail = Row & Described>(folder: string, list?: string) => ({
  ...listed<Row>(folder, list),
  detail: reading<DetailRequest, Detail>('SCENIC_API', `${folder}/queryForDetail`),
})

/** The calls of each type of content. A kind whose page reads more names its `Detail` here. */
export const contentCalls = {
  scenic: listed<ScenicRecord>('/scenic'),
  culture: detailed<CultureRecord, CultureDetail>('/culture-content'),
  course: listed<CourseRecord>('/app-course'),
  local: detailed<ActivityRecord, ActivityDetail>('/activity'),
  delicious: detailed<FoodRecord, FoodDetail>('/delicious-food'),
  news: detailed<NewsRecord, NewsDetail>('/dynamics'),
  video: detailed<VideoRecord, OfficialVideo>('/biz-video'),
  ugcvideo: listed<ShortVideoPost>('/shortVideo'),
  media: detailed<VideoRecord>('/stream-media'),
  strategy: detailed<StrategyRecord>('/strategy'),
  tour: detailed<TourRecord, RouteDetail>('/self-guide-route'),
  business: listed<PlaceRecord>('/foodmap', 'pageList'),
  recreation: listed<PlaceRecord>('/entertainment', 'pageList'),
  mall: listed<PlaceRecord>('/shopping', 'pageList'),
  traffic: listed<PlaceRecord>('/traffic', 'queryAppPage'),
  travel: listed<PlaceRecord>('/travelAgency', 'queryAppPage'),
  park: listed<PlaceRecord>('/park-resource', 'queryAppPage'),
  exit: listed<PlaceRecord>('/inOut-resource', 'queryAppPage'),
  revolution: listed<PlaceRecord>('/business/revolutionary-relics'),
  goods: {
    page: reading<ContentRequest, Paged<ProductRecord>>('BASE_URL', '/product/queryForPage'),
  },
  store: { page: reading<ContentRequest, Paged<StoreRecord>>('BASE_URL', '/sub-mch/queryForPage') },
  hotel: {
    page: reading<HotelSearchRequest, Paged<HotelRecord>>(
      'HOTEL_API',
      '/hotel-search/searchHotels',
    ),
  },
} satisfies { [Type in ContentType]: ListCalls<ContentRecords[Type]> }

export interface ListCalls<Row = AnyRecord> {
  page: Endpoint<ContentRequest, Paged<Row>>
  areas?: AreasCall
}

export type AreasCall = Endpoint<ContentFilter, AreaRecord[]>

/** A record of any type; some services have their own name for the id. */
export interface AnyRecord {
  id?: string
  scenicId?: string
  storeId?: string
  subMchId?: string
}

export const keyOfRecord = ({ id, scenicId, storeId, subMchId }: AnyRecord) =>
  id ?? scenicId ?? storeId ?? subMchId

export const scenicList = reading<ContentFilter, ScenicRecord[]>(
  'SCENIC_API',
  '/scenic/queryForList',
)

/** The spots as the main app service lists them. */
export const appScenicCalls = {
  ...listed<ScenicCard>('/scenic', 'queryForPage', 'BASE_URL'),
  all: reading<ContentFilter, ScenicCard[]>('BASE_URL', '/scenic/queryForList'),
}

/** The activities of one month in one area. */
export const activityCalendar = reading<ContentRequest, Paged<ActivityRecord>>(
  'SCENIC_API',
  '/activity/queryPage',
)

export const newsList = reading<ContentFilter, NewsRecord[]>(
  'SCENIC_API',
  '/dynamics/queryForListNoAuth',
)

export const productList = reading<ContentFilter, ProductRecord[]>(
  'BASE_URL',
  '/product/queryForList',
)

/** The labels of some ids, else those of a type. */
export const labelList = reading<
  { labelIds?: readonly string[]; type?: string; hasLevelOne?: 0 },
  LabelRecord[]
>('SCENIC_API', '/biz-label/queryForList')
