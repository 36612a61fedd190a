import { type PageRequest, reading } from '../../utils/endpoint'
import type { BuyerLimitSetting, ProductDetail } from '../products/api'

/** One product of a package. */
export interface PackageLine
  extends Pick<
    ProductDetail,
    | 'productCoverUrl'
    | 'businessTypeId'
    | 'subMchId'
    | 'subMchName'
    | 'saltBeginTime'
    | 'saltEndTime'
    | 'validityType'
    | 'validityBeginTime'
    | 'validityEndTime'
    | 'validityDays'
    | 'returnSet'
    | 'returnDays'
    | 'freeShipping'
  > {
  productId: string
  merchantId: string
  productName: string
  skuId?: string
  skuName?: string
  quantity: number
  /** The line's price within the package, in fen. */
  currentPrice: number
  /** 0: not on sale. */
  status?: number
}

/** Products of one or more stores that are sold together at one price. */
export interface ProductGroupRecord {
  id: string
  name: string
  /** Its title when it is shared. */
  headline?: string
  coverUrl: string
  pictureUrl?: string[]
  /** HTML. */
  pictureTextInfo?: string
  /** Fen. */
  currentPrice: number
  /** Set while it is on sale. */
  status?: number
  purchaserSetting?: BuyerLimitSetting
  productList?: PackageLine[]
}

export const packageDetail = reading<{ id?: string }, ProductGroupRecord>(
  'KVT_API',
  '/serviceproduct/app/product-group/queryForDetail',
)

export interface PackageRow {
  productGroupId: string
  name: string
  productCoverUrl: string
  currentPrice: number
}

export const packagePage = reading<
  PageRequest & { name: string; status: 1 },
  { list: PackageRow[]; total: number }
>('KVT_API', '/serviceproduct/app/product-group/queryForPage')
