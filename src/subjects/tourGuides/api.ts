import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface TourGuide {
  id: string
  name: string
  image?: string
  /** 0 male, 1 female. */
  sex?: number
  guideTag?: { name: string }[]
  briefIntroduction?: string
  popularityValue?: number
  browseTimes?: number
  currentUserLike?: boolean
}

export interface TourGuideDetail extends TourGuide {
  /** A value of the dictionary "guide_age". */
  age?: number | string
  /** Rich text. */
  introduce?: string
  currentUserCollection?: boolean
  collectionNum?: number
  phone?: string
}

export const tourGuidePage = reading<
  PageRequest & { cityCode: string; status: 1 },
  Paged<TourGuide>
>('BASE_URL', '/guide/queryForPage')

export const tourGuideDetail = reading<{ id: string }, TourGuideDetail>(
  'BASE_URL',
  '/guide/queryForDetail',
)
