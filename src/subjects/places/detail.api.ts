import { reading } from '../../utils/endpoint'
import type { PlaceRecord, ResourceLabel } from '../content/records.api'

/** What the services tell of a place; each kind has some of these fields. */
export interface PlaceDetail extends PlaceRecord {
  /** 0: taken off. */
  status?: number | string
  areaCode?: string
  latitude?: number | string
  longitude?: number | string
  /** One number or several. */
  phone?: string
  telephone?: string
  /** Its merchant in the product centre. */
  subMchId?: string
  labelResourceVoList?: ResourceLabel[]
  businessTimeStr?: string
  oneSentenceStr?: string
  recommendImages?: string[]
  videoUrl?: string
  /** Rich text, under three names. */
  introduction?: string
  intro?: string
  rates?: string
  isLiked?: number | boolean
  thumbsUpNum?: number
  commentNum?: number
}

export interface PlaceRequest {
  id?: string
  /** Restaurants are found by this. */
  storeId?: string
  latitude?: number
  longitude?: number
  velmoUser?: string
}

const detailOf = (folder: string) =>
  reading<PlaceRequest, PlaceDetail>('SCENIC_API', `${folder}/queryForDetail`)

export const placeDetails = {
  food: detailOf('/foodmap'),
  entertainment: detailOf('/entertainment'),
  shopping: detailOf('/shopping'),
  traffic: detailOf('/traffic'),
  travel: detailOf('/travelAgency'),
  shithouse: detailOf('/shithouse'),
  park: detailOf('/park-resource'),
  exit: detailOf('/inOut-resource'),
  revolution: detailOf('/business/revolutionary-relics'),
}

export type PlaceKind = keyof typeof placeDetails

export interface RuralSpot {
  id: string
  /** 0: offline. */
  status?: number | string
  countryName?: string
  countryPlacePlus?: string
  /** How to get there and what it is: plain texts with line breaks, which may hold markup. */
  countryWay?: string
  descriptionPlus?: string
  pictureList?: string[]
  showStar?: boolean | number
  collected?: boolean | number
  openTimeText?: string
  distance?: number
  latitude?: number | string
  longitude?: number | string
}

export const ruralDetail = reading<PlaceRequest, RuralSpot>('SCENIC_API', '/country/queryForDetail')
