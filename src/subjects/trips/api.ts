import { changing, type Paged, reading } from '../../utils/endpoint'

/** How many trips a user may keep. */
export const MAX_TRIPS = 30

export interface TripSummary {
  strategyId: string
  name: string
  img?: string
  dstName?: string
  daysName?: string
  scenicName?: string[]
}

/** A sight, a restaurant or a hotel of a plan; each kind has its own names for the same things. */
export interface TripPlace {
  id?: string
  storeId?: string
  name?: string
  storeName?: string
  hotelName?: string
  coverUrl?: string
  detailPath?: string[]
  hotelPicUrl?: string
  /** Metres from the visitor. */
  distance?: number
  dataSource?: number
}

export interface TripPlan {
  scenicVos?: TripPlace[]
  foodMapVOS?: TripPlace[]
  hotelVos?: TripPlace[]
}

export const tripList = reading<{ pageSize: number }, Paged<TripSummary>>(
  'BASE_URL',
  '/custom-travel/v2/queryForPage',
)

/** The plan of a saved trip, or a new one for a destination and a number of days. */
export const tripPlan = reading<
  {
    strategyId?: string
    areaCode?: string
    days?: string
    currentLatitude?: number
    currentLongitude?: number
    descs: ['create_time']
  },
  TripPlan
>('BASE_URL', '/custom-travel/v2/queryForScenicPage')

export interface NewTrip {
  /** The area code of the destination. */
  dst: string
  days: string
  name: string
  customTravelSubV2CreateDto: Record<'hotelIds' | 'foodIds' | 'scenicIds', string[]>
  type: 2
}

export const saveTrip = changing<NewTrip>('BASE_URL', '/custom-travel/v2/saveCustomTravel')

export const deleteTrip = changing<{ id: string }>(
  'BASE_URL',
  '/custom-travel/v2/deteleCustomTravel',
)
