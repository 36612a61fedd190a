import { type Paged, reading } from '../../utils/endpoint'
import type { AreaRecord, ContentRequest, HotelRecord } from '../content/records.api'

/** What the records of all lists around a point have in common. */
export interface NearbyRecord {
  id: string
  name?: string
  address?: string
  latitude?: number | string
  longitude?: number | string
  /** Metres from the visitor. */
  distance?: number
  /** The way to it is offered. */
  showLocation?: boolean
  /** What a restaurant's page finds it by. */
  storeId?: string
  /** The same for a hotel, beside its id. */
  dataSource?: number
}

/** The centre of a search, and where the visitor stands. */
export interface Surroundings {
  status: 1
  latitude: number
  longitude: number
  currentLatitude?: number
  currentLongitude?: number
}

export const toiletCalls = {
  page: reading<ContentRequest, Paged<NearbyRecord>>('SCENIC_API', '/shithouse/pageListNearby'),
  areas: reading<ContentRequest, AreaRecord[]>('SCENIC_API', '/shithouse/queryAreaCodeList'),
}

export const countryPage = reading<ContentRequest, Paged<NearbyRecord>>(
  'SCENIC_API',
  '/country/queryForPage',
)

export interface NearbyHotelsRequest extends ContentRequest {
  /** Grades; "2" stands for all below three stars. */
  star?: string[] | null
  /** How many metres from the centre a hotel may lie. */
  distance?: number | string
}

export const nearbyHotels = reading<NearbyHotelsRequest, Paged<HotelRecord & NearbyRecord>>(
  'HOTEL_API',
  '/hotelinfo/queryForPageCurrent',
)

/** What lies at a position, given as "longitude,latitude". */
export const addressAt = reading<
  { location: string },
  { formatted_address?: string; addressComponent?: { province?: string; city?: string } }
>('BASE_URL', '/amap/queryReGeo')

/** A place of the map service. */
export interface Poi {
  name: string
  address: string
  /** "longitude,latitude" */
  location: string
  /** Metres from the position that was asked for. */
  distance: number
}

export const poisAround = reading<
  { keywords: string; location: string; sortRule: 'distance'; offset: number },
  Poi[]
>('BASE_URL', '/amap/searchPoiToAround')
