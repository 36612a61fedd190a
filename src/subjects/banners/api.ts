import { type Paged, reading } from '../../utils/endpoint'

export interface BannerRecord {
  id: string
  /** Its picture. */
  filePath?: string
  name?: string
  /** What a tap opens, as the content router names it. */
  type: string
  sourceId: string
  /** When its flash sale begins. */
  dateProp1?: string
}

export interface BannerQuery {
  /** The code of the place in which the banners stand. */
  positionType: string
  pageSize?: number
  status?: 1
  scenicId?: string
  merchantId?: string
  areaCode?: string
}

export const bannerPage = reading<BannerQuery, Paged<BannerRecord>>(
  'BASE_URL',
  '/banner/queryForPage',
)
