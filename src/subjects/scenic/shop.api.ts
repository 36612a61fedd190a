import { type Paged, reading } from '../../utils/endpoint'
import type { ContentRequest } from '../content/records.api'
import type { ProductRecord } from '../products/api'

/** What the products of a spot's shop are told apart by. */
export interface Attribute {
  id: string
  name: string
}

/** Names the one tab of a shop that has no attributes. */
export const defaultAttribute = reading<Record<string, never>, Pick<Attribute, 'name'>>(
  'BASE_URL',
  '/attribute-default/queryForDetail',
)

/** Those of a spot's shop, or of the heritage shop. */
export const shopAttributes = reading<
  { scenicId: string } | { type: '1'; infoType: 3 },
  Attribute[]
>('BASE_URL', '/product/queryAttributes')

export interface ShopQuery extends ContentRequest {
  scenicId: string
  attributeId: string
}

export const shopProducts = reading<ShopQuery, Paged<ProductRecord>>(
  'BASE_URL',
  '/product/queryPageForScenic',
)

export const attributeProducts = reading<ShopQuery, Paged<ProductRecord>>(
  'BASE_URL',
  '/product/queryPageForScenicAttribute',
)

export const productsAround = reading<ContentRequest, Paged<ProductRecord>>(
  'BASE_URL',
  '/product/circumProduct',
)
