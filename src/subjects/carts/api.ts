import { reading } from '../../utils/endpoint'

/** How many products the visitor has in the cart. */
export const cartCount = reading<void, number>(
  'KVT_API',
  '/serviceproduct/weixin/shopping-card/queryProductNumber',
)
