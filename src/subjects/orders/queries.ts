import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/myPKG/order/order-pay': { query: { id: '331431072', mchId: '63703' } },
} satisfies Queries
