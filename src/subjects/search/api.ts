import { noting, type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** One hit of the search over everything. */
export interface SearchHit {
  id: string
  src_type: 'scenic' | 'product' | 'product_group' | 'hotel' | 'strategy' | 'merchant'
  subType?: string | number
  name: string
  coverUrl?: string
  address?: string
  /** Metres. */
  distance?: number
  tagList?: (string | { name?: string } | null)[]
  closedStatus?: boolean
  openingTime?: string
  publishName?: string
  hotelStar?: number | string
  hotelScore?: number | string
  /** Amounts in fen. */
  price?: number
  openOriginalCost?: number
  originalCost?: number
  pointCost?: number
  shareAmount?: number
}

/** What a typed search page offers, as the operators configure it. */
export interface SearchPageConfig {
  /** Window title. */
  title?: string
  /** Which filter menus show. */
  filterItems?: { key: string; checked: boolean }[]
  /** The labels that the page is limited to. */
  labelIds?: string[]
  /** "revolution": some menus have another meaning. */
  labelType?: string
}

export interface SearchQuery extends PageRequest {
  key: string
  areaCode?: string
  latitude?: number
  longitude?: number
  /** The kinds of record and, within them, the subtypes; none means all. */
  srcTypeList?: readonly string[]
  subTypeList?: readonly (string | number)[]
}

/** Its `total` cannot be relied on. */
export const searchAll = reading<SearchQuery, Paged<SearchHit>>('BASE_URL', '/search/searchAll')

/** What the search knows of one record; for a hotel, `subType` is its data source. */
export const searchDetail = reading<{ id: string; srcType: string }, { subType: number }>(
  'BASE_URL',
  '/search/searchDetail',
)

export const searchPageConfigs = reading<{ type?: string | null }, SearchPageConfig[]>(
  'BASE_URL',
  '/searchAppPageConfig/queryForList',
)

/** The chosen hotel keyword or place. */
export interface HotelSearch {
  title?: string
  srcId?: string
  dataType?: string
  id?: string
  keywords?: string | null
  dataTypeName?: string
  areaCode?: string
  areaName?: string
  /** Of a hotel. */
  dataSource?: number
  latitude?: number
  longitude?: number
}

/** Counts that a hotel keyword was chosen. */
export const countKeyword = noting<HotelSearch>('HOTEL_API', '/hotel-search/kwHit')

/** What suits the interests of a member. */
export interface Recommendation
  extends Pick<SearchHit, 'id' | 'name' | 'coverUrl' | 'tagList' | 'price'> {
  /** Its introduction. */
  data?: string
}

export const recommendedByTags = reading<
  {
    srcTypeList: readonly string[]
    recommendTags: readonly { id: string | number; name?: string }[]
  },
  Recommendation[]
>('BASE_URL', '/search/searchRecommendTags')
