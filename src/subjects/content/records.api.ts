// The records of the content services as lists and cards read them, and what such lists are asked by.
// It stands below the calls of all subjects, and imports none of them.

import type { PageRequest } from '../../utils/endpoint'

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
  productInfos?: PricedProduct[]
}

/** What every list says of a product; amounts in fen. */
export interface PricedProduct {
  id: string
  name: string
  productCoverUrl: string
  /** Owner and seller; they differ when another seller resells the product. */
  subMchId?: string
  saleSubMchId?: string
  currentPrice: number
  channelBasicPrice?: number
  cloudWarehousePrice?: number
  /** 1: show the former price. */
  openOriginalCost?: number
  originalCost?: number
  /** Share reward in per cent. */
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

/** One entry of an area-list service: an area that holds content of a kind. */
export interface AreaRecord {
  areaName: string
  areaCode: string
}

/** What a filter menu can be set to. */
export type Choice = string | number | null | undefined

/** Somebody's own posts, or those that the visitor has collected or likes. */
export interface WorksFilter {
  publisherId?: string
  collected?: 1
  liked?: 1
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
