import { showcase } from './products'

export const PROMO_CODE = 'MIREVO8888'

/** The coupons of the product centre: one behind the code, one behind a link. */
export const promos = {
  byCode: { cardCouponId: '87100', couponName: '优惠码专享券', price: 800, conditionPrice: 4000 },
  byLink: {
    cardCouponId: '87101',
    couponName: '好物尝鲜券',
    price: 1200,
    conditionPrice: 3900,
    productIds: [
      showcase.plain,
      showcase.skus,
      showcase.flashSale,
      showcase.groupBuy,
      showcase.memberPrice,
      showcase.shareReward,
    ],
  },
}
