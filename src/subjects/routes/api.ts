import { type Paged, reading } from '../../utils/endpoint'
import type { ContentRequest, TourRecord } from '../content/records.api'

export interface Station {
  scenicId: string
  scenicName: string
  /** Why it is worth the visit. */
  reason?: string
  /** How to get to the next station. */
  toNext?: string
}

export interface RouteDay {
  desc?: string
  planList?: Station[]
}

/** A self-guided route as its own page reads it. */
export interface RouteDetail extends TourRecord {
  imgList?: string[]
  tripList?: RouteDay[]
  liked?: number | boolean
  thumbsUpNum?: number
}

export interface DrivingRoute {
  /** A `polyline` is pairs of "longitude,latitude", separated by ";". */
  paths?: { steps?: { polyline?: string }[] }[]
}

/** Both ends are "longitude,latitude". */
export const drivingRoute = reading<
  { origin: string; destination: string; strategy: 2 },
  DrivingRoute
>('BASE_URL', '/amap/getDrivingRoute', { reply: 'bare' })

export interface RouteTheme {
  id: string
  name: string
  cover?: string
  tag?: string[]
  introduction?: string
}

export const routeThemes = reading<void, RouteTheme[]>('BASE_URL', '/route-theme/queryForList')

/** A route that can be booked; amounts in fen. */
export interface RouteProduct {
  id: string
  name: string
  coverUrl?: string
  labels?: { name: string }[]
  currentPrice: number
  originalCost?: number
  /** 1: show the former price. */
  openOriginalCost?: number
  popularityNum?: number
  /** 1: sharing it is rewarded. */
  exitDistr?: number
  calculationRewards?: number
  distributionRewards?: number
  rewardsAmount?: number
}

export const routeProducts = reading<ContentRequest, Paged<RouteProduct>>(
  'BASE_URL',
  '/product/queryLineProductPage',
)

export interface RouteSuggestion {
  name: string
  indexImg?: string
  labels?: string[]
  richText?: string
  /** 0: taken offline. */
  status?: number
}

export const routeSuggestion = reading<{ id?: string }, RouteSuggestion>(
  'BASE_URL',
  '/lineSuggestion/queryForDetail',
)
