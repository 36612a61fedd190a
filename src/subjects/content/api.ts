// Records of the content services, as lists and cards read them.

import type { ProductRecord } from '../products/api'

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
  ugcvideo: VideoRecord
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
