import { changing, reading } from '../../utils/endpoint'
import type { HotelRecord as HotelSummary } from '../content/records.api'
import type { NearbyHotelsRequest } from '../nearby/api'
import type { HotelSearch } from '../search/api'

// Amounts are fen, days "YYYY-MM-DD".

export type { HotelSummary }

/** Who sells a hotel's rooms: one of two suppliers, both, or the platform itself. */
export const hotelSource = { ctrip: 0, meituan: 1, both: 2, own: 3 } as const

export const isOwn = ({ dataSource }: { dataSource?: number | string }) =>
  Number(dataSource) === hotelSource.own

export interface Position {
  latitude?: number
  longitude?: number
}

export interface Nights {
  beginDate: string
  endDate: string
}

// What the visitor has chosen

/** From the day of arrival to the day of departure. */
export interface Stay {
  startYear: number
  startDate: string
  startFullDate: string
  startWeek: string
  endYear: number
  endDate: string
  endFullDate: string
  endWeek: string
  /** Nights. */
  checkInDays: number
  checkInArr: string[]
}

export interface LevelPriceChoice {
  /** Yuan. */
  range: [low: number, high: number]
  /** The chosen preset. */
  priceRadio: number | ''
  star: string[]
}

export interface LevelPrice extends LevelPriceChoice {
  starDescribe: string[]
  priceDescribe: string
  min: number
  max: number | null
}

// Finding

export interface HotelSearchRequest extends NearbyHotelsRequest {
  minPrice?: number
  maxPrice?: number | null
  /** "1" hotels, "3" homestays. */
  classify?: string | null
  srcData?: HotelSearch | null
  dataSource?: string
}

export const suggestPlaces = reading<
  Position & { keyword: string; dataTypes: readonly string[] },
  HotelSearch[]
>('HOTEL_API', '/hotel-search/associateSearch')

export interface KeywordGroup {
  dataType: string
  /** Its heading. */
  text: string
  groupName: string
  items?: HotelSearch[]
}

export const keywordGroups = reading<{ areaCode?: string }, KeywordGroup[]>(
  'HOTEL_API',
  '/hotel-search/kwDataList',
)

export const locatedCity = reading<
  Position,
  { areaName: string; areaCode: string; address?: string }
>('HOTEL_API', '/amap/currentLocation')

export const guessYouLike = reading<
  Position & Nights & { areaCode?: string; phone?: string },
  HotelSummary[]
>('HOTEL_API', '/hotel-recommend/guessYouLike')

const recommended = (path: string) =>
  reading<Position & { id: string }, HotelSummary[]>('HOTEL_API', path)

export const otherHotels = {
  similar: recommended('/hotel-recommend/similarHotels'),
  nearby: recommended('/hotel-recommend/nearbyHotels'),
}

// A hotel

interface Facility {
  /** Names a picture of the image host. */
  icon?: string
  name: string
}

interface Group<Item> {
  name: string
  itemList?: Item[]
}

export interface ImageGroup {
  imageType: number
  imageTypeName: string
  imageList?: { picUrl: string; caption?: string }[]
}

export interface Surrounding {
  title: string
  /** The map service's code of its kind. */
  srcType?: number | string
  latitude?: number | string
  longitude?: number | string
  /** Metres from the hotel. */
  distance?: number
}

export interface HotelRecord extends HotelSummary {
  /** What the supplier's reminder is asked for by. */
  meituanHotelId?: string
  /** What coupon activities are asked for by. */
  hotelId?: string
  appearanceImages?: { picUrl: string }[]
  hotelImages?: ImageGroup[]
  /** When it opened, and when it was last renovated. */
  praciceDate?: string
  fitmentDate?: string
  roomQuantity?: number
  keyFacilitys?: Facility[]
  hotelFacilitys?: (Facility & Group<{ name: string }>)[]
  hotelPolicys?: Group<{ text: string }>[]
  /** The service parts several numbers with ";", the app with "/". */
  telephone?: string
  latitude?: number | string
  longitude?: number | string
  /** Metres and seconds by car from the position that was sent. */
  dirverDistance?: number
  dirverTime?: number
  /** Rich text. */
  content?: string
  sideDatas?: Group<Surrounding>[]
  favoriteStatus?: number
}

export const hotelDetail = reading<
  Position & { id: string; dataSource: number | string },
  HotelRecord
>('HOTEL_API', '/hotel-info/detail')

export const hotelReminder = reading<{ hotelId: string }, { hotelRemind?: string }>(
  'HOTEL_API',
  '/hotel-info/meituanHotelDetail',
)

// Its rooms

export interface CancelRule {
  /** 0: neither to be cancelled nor changed. */
  cancelType?: number
  aheadCancelDate?: string
  aheadCancelHours?: string
}

export interface BookingRule {
  inStartDate?: string
  inEndDate?: string
  /** Nights in a row. */
  serialSheckinMin?: number
  serialSheckinMax?: number
  roomCountMin?: number
  roomCountMax?: number
  earliestBookingDays?: number
  latestBookingDays?: number
  latestBookingHours?: string
  dayBreakBooking?: boolean | number
}

export interface HouseRules {
  /** Rich text. */
  inOutTimeText?: string
  /** Children of five years or under who share the beds. */
  childCapacity?: number
  extraBed?: boolean | number
  extData?: { extraBedContent?: string }
}

interface RoomFacts {
  bedTypeName?: string
  windowStatus?: string
  internetWayName?: string
  dataSource: number
}

/** A room on certain terms. */
interface Offer extends RoomFacts {
  id: string
  name?: string
  breakfastNum?: number
  /** Persons in a room. */
  capacity?: number
  cancelRule?: CancelRule | null
  /** 1: confirmed at once. */
  confirmType?: number
  /** 0: sold out. */
  roomStatus?: number
}

export interface HotelRatePlan extends Offer {
  /** One room for the whole stay. */
  displayPrice: number
}

export interface HotelRoomType extends RoomFacts {
  roomTypeId: string
  roomTypeName: string
  picUrl?: string
  /** Square metres. */
  areaRange?: string
  minPrice: number
  roomList?: HotelRatePlan[]
}

export interface HotelRoomDetail extends Offer, HouseRules {
  hotelId: string
  hotelName?: string
  roomId?: string
  pictures?: { picUrl: string }[]
  bedContent?: string
  areaRange?: string
  floor?: string
  facilities?: { name: string }[]
  bookingRule?: BookingRule | null
  /** Gift packs. */
  gifs?: { title: string; remark?: string; startDate?: string; endDate?: string }[]
  /** One room for the whole stay. */
  price: number
  priceDetailList?: { date: string; breakfastNum?: number; price: number }[]
}

export interface RoomList {
  bindList?: HotelRoomType[]
  /** Plans that belong to no room type. */
  unBindList?: HotelRatePlan[]
}

export const roomList = reading<Nights & { innerHotelId: string; dataSource: number }, RoomList>(
  'HOTEL_API',
  '/hotel-info/selectHotelRoomList',
)

/** `id` is the plan's, `roomId` the room type's. */
export const roomDetail = reading<
  Nights & { id: string; dataSource: number | string; hotelId: string; roomId?: string },
  HotelRoomDetail
>('HOTEL_API', '/hotel-info/roomDetail')

// Favourites

export interface FavoriteHotelGroup {
  areaName: string
  areaCode: string
  items?: HotelSummary[]
}

export const favoriteHotels = reading<
  { currentLatitude?: number; currentLongitude?: number },
  FavoriteHotelGroup[]
>('HOTEL_API', '/kmqHotelFavorite/userHotelFavoriteData')

export const favorHotel = changing<{ hotelId: string; status: 0 | 1 }>(
  'HOTEL_API',
  '/kmqHotelFavorite/userFavoriteHotel',
)
