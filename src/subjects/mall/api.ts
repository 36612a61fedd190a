import { type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { ContentRequest } from '../content/records.api'
import type { ProductRecord } from '../products/api'

export interface HotSearchItem {
  /** Of the product. */
  id: string
  name: string
  productCoverUrl?: string
  /** Its popularity. */
  score?: number
}

export const hotProducts = reading<Record<string, never>, HotSearchItem[]>(
  'BASE_URL',
  '/product/queryHotSearch',
)

export interface StoreSearchRecord {
  subMchId: string
  subMchName: string
  logo?: string
  productInfos?: { indexImg?: string; name: string }[]
}

export const searchStores = reading<PageRequest & { name: string }, Paged<StoreSearchRecord>>(
  'BASE_URL',
  '/product/queryForMerchant',
)

/** The products that the shops of all scenic spots share. */
export const scenicShopProducts = reading<ContentRequest, Paged<ProductRecord>>(
  'BASE_URL',
  '/product/queryForScenicShopPage',
)

export interface PointShopLabel {
  id: string
  name: string
}

export const pointShopLabels = reading<{ source: string }, PointShopLabel[]>(
  'KVT_API',
  '/serviceproduct/point/shop/queryLabelList',
  { method: 'GET' },
)

/** The service decides the size of a page. */
export const pointShopProducts = reading<
  { pageNo: number; labelId: string; source: string },
  { list?: (ProductRecord & { mchId: string })[]; total: number }
>('KVT_API', '/serviceproduct/point/shop/queryProductList')
