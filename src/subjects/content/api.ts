// The calls of the content services.

import { type Endpoint, type Paged, reading, type Service } from '../../utils/endpoint'
import type { ActivityDetail } from '../activities/api'
import type { CultureDetail } from '../culture/api'
import type { FoodDetail } from '../food/api'
import type { HotelSearchRequest } from '../hotels/api'
import type { NewsDetail } from '../news/api'
import type { ProductRecord } from '../products/api'
import type { RouteDetail } from '../routes/api'
import type { ShortVideoPost } from '../shortVideos/api'
import type { OfficialVideo } from '../videos/api'

import type {
  ActivityRecord,
  AreaRecord,
  Choice,
  ContentFilter,
  ContentRequest,
  CourseRecord,
  CultureRecord,
  Described,
  DetailRequest,
  FoodRecord,
  HotelRecord,
  LabelRecord,
  NewsRecord,
  PlaceRecord,
  ScenicCard,
  ScenicRecord,
  StoreRecord,
  StrategyRecord,
  TourRecord,
  VideoRecord,
} from './records.api'

export type * from './records.api'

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

/** One choice of a filter menu. */
export interface FilterOption {
  label: string
  value: Choice
}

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
