import { pageChannel } from '@/platform/channel'
import type { ProductDetail } from '../products/api'

/** The checkout of one product, given that product as its opener knows it. */
export const checkoutOfOne = pageChannel<ProductDetail>('/pages/myPKG/order/order-pay')
