import { changing, reading } from '../../utils/endpoint'

/** How many products the visitor has in the cart. */
export const cartCount = reading<void, number>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/queryProductNumber',
)

/** `skuId` is empty for a product without SKUs. */
export const addToCart = changing<{ quantity: number; productId: string; skuId: string }>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/addToShoppingCard',
)

export const lineStatus = { invalid: 0, valid: 1, needsSku: 2 } as const

export interface CartLine {
  id: string
  productId: string
  merchantId?: string
  subMchId?: string
  businessTypeId: string | number
  skuId?: string
  skuName?: string
  productName: string
  coverUrl?: string
  /** Of one piece, in fen. */
  currentPrice: number
  quantity: number
  /** A `lineStatus`. */
  status: number
  /** Missing or 0: no bound. */
  remainStock?: number
  purchaseQuantiyAtLeast?: number
  purchaseQuantiyAtMost?: number
  freeShipping?: number
  useBalancePay?: number | boolean
}

/** The lines of one shop. */
export interface CartGroup {
  subMchId: string
  subMchName: string
  productList: CartLine[]
}

/** What the cart hands to its checkout. */
export type CartEntry = Pick<CartLine, 'productId' | 'skuId' | 'quantity'>

/** The whole cart, or the products that `productList` names. */
export const cartGroups = reading<{ productList?: CartEntry[] }, CartGroup[]>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/queryProductShopList',
)

export const updateCartLine = changing<CartEntry & { id: string }>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/updateShoppingCard',
)

/** It may take every line of the product. */
export const deleteCartProduct = changing<{ productId: string }>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/delete',
)

export const deleteCartLines = changing<CartLine[]>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/deleteBatch',
)
