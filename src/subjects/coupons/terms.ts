import type { Fact } from '@/utils/facts'
import { newPrice } from '@/utils/filters'
import type { UserCardCoupon } from './api'
import { isDiscountCoupon } from './choice'

const DISCOUNT_RULE =
  '只对订单中第一个商品计算折扣其余计算原价。购物车下单自动对金额最高的商品计算折扣。不显示面额，显示折扣'

const worthOf = (coupon: UserCardCoupon): Fact[] =>
  isDiscountCoupon(coupon)
    ? [
        ['使用条件', DISCOUNT_RULE],
        ['折扣', coupon.discountRatio && `${coupon.discountRatio}%`, 'total'],
      ]
    : [
        ['使用条件', `满${newPrice(coupon.conditionPrice)}可用`],
        ['面额', `${newPrice(coupon.price)}元`, 'total'],
      ]

export const termsOf = (coupon: UserCardCoupon): Fact[] => [
  ['优惠券ID', coupon.id],
  ['优惠券名称', coupon.couponName],
  ['惠民季名称', coupon.seasonName],
  ['活动名称', coupon.activityName],
  ['有效期', coupon.useEndTime && `${coupon.useEndTime}之前`],
  ...worthOf(coupon),
  ['状态', coupon.statusDisplayStr],
  ['用券须知', coupon.useNotice],
]
