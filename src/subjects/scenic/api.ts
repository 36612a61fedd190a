import { type Paged, reading } from '../../utils/endpoint'
import type { ContentRequest, HotelRecord, ScenicCard, ScenicRecord } from '../content/records.api'
import type { NearbyHotelsRequest } from '../nearby/api'

interface Point {
  latitude: number
  longitude: number
}

interface OfSpot {
  scenicId: string
}

/** What the records of both services say of a spot. */
interface SpotBase {
  id: string
  /** 1: open, 0: it has stopped operating. */
  status?: number | string
  /** A sentence or two. */
  description?: string
  latitude?: number | string
  longitude?: number | string
  /** The merchant of its shop. */
  subMchId?: string
}

/** A spot as its detail page and its tab bar read it. */
export interface ScenicAppInfo extends ScenicRecord, SpotBase {
  channelIds?: string[]
  detailPath?: string[]
  videoInfoUrl?: string
  /** Entries separated by ",". */
  telephone?: string
  /** The page of its panorama. */
  threeMapUrl?: string
  /** Rich text. */
  introduction?: string
  traffic?: string
  touristInformation?: string
  /** 1: the detail page shows the tab bar of the mini-site. */
  isShowStyle?: number | string
  /** The guide map has sights, or routes. */
  spotCreated?: boolean
  routeCreated?: boolean
  /** 0: no map. */
  mapType?: number | string
  /** An outside guide, for `smartGuideType` 2. */
  h5Url?: string
  /** "1": it has a shop. */
  shopStatus?: number | string
}

export const scenicDetail = reading<{ id: string }, ScenicAppInfo>(
  'SCENIC_API',
  '/scenic/queryAppScenicInfoById/:id',
  { method: 'GET' },
)

/** A spot as its card tab reads it. */
export interface ScenicHome extends SpotBase {
  name: string
  scenicLevel?: string
  homeImage?: string
  /** That picture pans. */
  dynamicDisplay?: number | boolean
  ecologyFlag?: number | boolean
  /** Closed for the time being. */
  closedStatus?: number | boolean
  cityCode?: string
  areaId?: string
}

export const scenicHome = reading<{ id: string }, ScenicHome>('BASE_URL', '/scenic/queryForDetail')

/** The spot in which a position lies. */
export const scenicBoundary = reading<Point, { scenic_id?: number | string }>(
  'BASE_URL',
  '/scenic/queryScenicBoundary',
)

export interface ScenicWeather {
  now?: { cond_code: string; tmp: string }
  dailyForecast?: { tmp_min: string; tmp_max: string }[]
}

export const scenicWeather = reading<{ id: string }, ScenicWeather>(
  'SCENIC_API',
  '/scenic/queryWeather/:id',
  { method: 'GET' },
)

/** 1: reservation only, 2: with a zone notice, 3: reserve, then buy, 4: buying reserves. */
export type ReservationType = 1 | 2 | 3 | 4

export const reservationMode = reading<{ id: string }, { reservationType?: ReservationType }>(
  'SCENIC_API',
  '/reservation/queryForReservationId',
)

export const sellsTickets = reading<OfSpot, boolean>('BASE_URL', '/product/existTicketProduct')

/** One version of a commentary; `name` is its language. */
export interface Voice {
  name: string
  url: string
}

/** A sight inside a scenic spot. */
export interface SightRecord {
  id: string
  scenicId: string
  spotType?: number | string
  name: string
  image?: string
  intro?: string
  /** Metres from the visitor. */
  distance?: number
  voiceList?: Voice[]
}

export const sightDetail = reading<{ id: string }, SightRecord>(
  'SCENIC_API',
  '/spot/app/querySpotInfo',
)

export interface SightsQuery extends OfSpot {
  sortField: 'createTime' | 'homeDisplaySort'
  limit: number
  spotType?: string
  homeDisplayStatus?: 1
  location?: Point
}

export const sightList = reading<SightsQuery, SightRecord[]>('SCENIC_API', '/spot/app/list')

export interface SpotVideo {
  id: string
  name: string
  videoPath: string
  coverPath?: string
}

export const spotVideos = reading<OfSpot & { pageSize?: number }, SpotVideo[]>(
  'SCENIC_API',
  '/video/queryForList',
)

export interface SpotCulture {
  id: string
  name: string
  intro?: string
  coverPath?: string
  videoPath?: string
}

export const spotCultures = reading<OfSpot & { pageSize?: number }, SpotCulture[]>(
  'SCENIC_API',
  '/culture/queryForList',
)

export const spotCultureDetail = reading<{ id: string }, SpotCulture & { content: string }>(
  'SCENIC_API',
  '/culture/queryForDetail',
)

export interface LineSpot extends Omit<ScenicCard, 'coverUrl'> {
  /** The same month twice: open all year. */
  openStartMonth?: number | string
  openEndMonth?: number | string
  openStartTime?: string
  openEndTime?: string
  imageList?: string[]
  description?: string
}

/** A named group of spots under a banner. */
export const colourLine = reading<
  { id: string },
  { name: string; img?: string; scenicEntities?: LineSpot[] }
>('BASE_URL', '/corlorLine/queryForDetail')

export interface HotGroup {
  name: string
  scenicEntities?: ScenicCard[]
}

/** The first group has the scenic spots, the second the venues. */
export const hotSpots = reading<ContentRequest, HotGroup[]>(
  'BASE_URL',
  '/corlorLine/queryForHotList',
)

export const recommendedSpots = reading<ContentRequest, Paged<ScenicCard & { coverPath?: string }>>(
  'SCENIC_API',
  '/recommend/scenicRecommendList',
)

export const recommendedHotels = reading<ContentRequest, Paged<HotelRecord>>(
  'SCENIC_API',
  '/recommend/hotelRecommendList',
)

export interface SpotHotel extends HotelRecord {
  hotelStarName?: string
}

export const hotelsAroundSpot = reading<NearbyHotelsRequest, Paged<SpotHotel>>(
  'HOTEL_API',
  '/hotelinfo/queryForPageNearby',
)
