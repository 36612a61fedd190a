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
