/*
 * Serves a user's coupons, the products they apply to, and two promotions, one claimed by code and
 * one by link. The user comes from claimant, the coupons from the wallet state, where a coupon's
 * status is worked out by frontStatusOf and then translated for each screen. Both claims go
 * through giveOnce, which limits them to one per user.
 */
import { frontStatus, heldCoupon, usableProducts, walletPage } from '../../src/subjects/coupons/api'
import {
  packageCoupons,
  packageStatus,
  promoDetail,
  receivePromo,
  redeemCode,
} from '../../src/subjects/coupons/promo.api'
import { answer, paged, Refusal } from '../service'
import type { User } from '../state/users'
import {
  type CouponTerms,
  frontStatusOf,
  giveCoupon,
  type HeldCoupon,
  walletOf,
} from '../state/wallet'
import { inDays } from '../world/entry'
import { products } from '../world/products'
import { PROMO_CODE, promos } from '../world/promos'
import { claimant } from './couponActivities'

/**
 * Indexed by the result of frontStatusOf, so the order matters.
 */
const STATES = ['待使用', '未启用', '已使用', '已过期']

/**
 * The displayed status starts at 1: a front status of 2 becomes 3, with the third text but one
 * replaced by its own wording while the coupon is locked.
 */
const recordOf = (coupon: HeldCoupon) => ({
  ...coupon,
  statusDisplay: frontStatusOf(coupon) + 1,
  statusDisplayStr: coupon.use === 'locked' ? '使用中' : STATES[frontStatusOf(coupon)],
  useNotice: '每笔订单限用一张，不找零，不折现；订单取消后退回券包。',
})

/**
 * The package screen knows three states, so a coupon that is not valid yet counts as unused.
 */
const PACKAGE_STATES = {
  [frontStatus.usable]: packageStatus.unused,
  [frontStatus.early]: packageStatus.unused,
  [frontStatus.used]: packageStatus.used,
  [frontStatus.expired]: packageStatus.overdue,
}

const heldOf = (user: User, ...kinds: CouponTerms[]) =>
  walletOf(user).filter((one) => kinds.some((kind) => kind.cardCouponId === one.cardCouponId))

function giveOnce(user: User, terms: CouponTerms, refusal: string) {
  // Any coupon of this kind in the wallet blocks another, even one already used or expired.
  if (heldOf(user, terms).length) throw new Refusal('30031', refusal)
  giveCoupon(user, terms)
}

const { byCode, byLink } = promos

export default [
  answer(walletPage, ({ frontStatus: asked, ...page }, call) => {
    // Null asks for all coupons; a plain truth test would also swallow a status of 0.
    const held = walletOf(claimant(call)).filter(
      (one) => asked === null || frontStatusOf(one) === asked,
    )
    return paged(held.map(recordOf), page)
  }),
  answer(heldCoupon, ({ id }, call) => {
    const coupon = walletOf(claimant(call)).find((one) => one.id === id)
    return coupon && recordOf(coupon)
  }),
  answer(usableProducts, ({ id }, call) => {
    // The id here is that of the coupon's kind, not of the single held coupon. A kind the user
    // does not hold leads to an empty list.
    const { productIds = [] } =
      walletOf(claimant(call)).find((one) => one.cardCouponId === id) ?? {}
    return products
      .filter((one) => productIds.includes(one.id))
      .map(({ id: productId, name, cover, storeName, businessTypeId, mchId, subMchId }) => ({
        productId,
        productName: name,
        coverUrl: cover,
        subMchName: storeName,
        businessTypeId,
        mchId,
        subMchId,
      }))
  }),

  answer(packageCoupons, ({ status }, call) =>
    heldOf(claimant(call), byCode, byLink).filter(
      (one) => PACKAGE_STATES[frontStatusOf(one)] === status,
    ),
  ),
  answer(redeemCode, ({ couponActivityCode }, call) => {
    // Upper and lower case are treated alike, and a wrong code is refused before the user is
    // determined.
    if (couponActivityCode.toUpperCase() !== PROMO_CODE) throw new Refusal('30030', '优惠码不存在')
    giveOnce(claimant(call), byCode, '该优惠码已兑换过')
  }),
  answer(promoDetail, ({ id }, { user }) =>
    id === byLink.cardCouponId
      ? {
          name: byLink.couponName,
          status: 1,
          preferenceType: '0',
          preferenceNum: byLink.price,
          purchaseAbove: byLink.conditionPrice,
          validTimeType: 1,
          useTimePeriod: 30,
          useEndTime: inDays(60, '23:59:59'),
          useRemark: '每人限领一张，可用于“优惠商品”中的特产和文创。',
          unUsedCount: user ? heldOf(user, byLink).filter(({ use }) => use === 'free').length : 0,
        }
      : null,
  ),
  answer(receivePromo, ({ id }, call) => {
    if (id !== byLink.cardCouponId) throw new Refusal('30030', '活动不存在')
    giveOnce(claimant(call), byLink, '每人限领一张')
  }),
]
