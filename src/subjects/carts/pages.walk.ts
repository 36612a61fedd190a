import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/myPKG/order/cart-pay': {
    query: { productList: JSON.stringify([{ productId: '333941482', quantity: 2 }]) },
  },
} satisfies Visits
