import {
  type CardCouponLists,
  disableReason,
  frontStatus,
  type UserCardCoupon,
} from '../../src/subjects/coupons/api'
import { Refusal } from '../service'
import { inDays } from '../world/entry'
import { newId, now, stamp, state } from './sample'
import type { User } from './users'

/** What a coupon is worth, and where. Without shops and products it holds everywhere. */
export interface CouponTerms extends Omit<UserCardCoupon, 'id' | 'disableReason'> {
  subMchIds?: string[]
  productIds?: string[]
}

export interface HeldCoupon extends CouponTerms {
  id: string
  useStartTime: string
  useEndTime: string
  /** An open order locks it, and its payment spends it. */
  use: 'free' | 'locked' | 'spent'
}

/** One line of what is being bought, in fen. */
export interface Bought {
  subMchId?: string
  productId?: string
  unitPrice: number
  amount: number
}

const held = (terms: CouponTerms): HeldCoupon => ({
  useStartTime: stamp(now().startOf('day')),
  useEndTime: stamp(now().add(30, 'day').endOf('day')),
  ...terms,
  id: newId(),
  use: 'free',
})

const seasonName = '文旅惠民季'

/** The coupons that the gold member begins with. */
const GIFTS: CouponTerms[] = [
  { cardCouponId: '8700001', couponName: '出游立减券', price: 500, conditionPrice: 3000 },
  { cardCouponId: '8700002', couponName: '金卡满减券', price: 2000, conditionPrice: 10_000 },
  {
    cardCouponId: '8700003',
    couponName: '首件九五折券',
    price: 0,
    couponType: 2,
    discountRatio: 95,
  },
  { cardCouponId: '8700004', couponName: '长假大额券', price: 20_000, conditionPrice: 200_000 },
  {
    cardCouponId: '8700005',
    couponName: '会员日专享券',
    price: 1500,
    conditionPrice: 6000,
    useStartTime: inDays(7, '00:00:00'),
  },
  {
    cardCouponId: '8700006',
    couponName: '新人见面券',
    price: 800,
    conditionPrice: 2000,
    useStartTime: inDays(-60, '00:00:00'),
    useEndTime: inDays(-30, '23:59:59'),
  },
]

const wallets = state(() => new Map<string, HeldCoupon[]>())

export function walletOf({ id, phone }: User) {
  const gifts = phone === '13800000002' ? GIFTS : []
  const wallet = wallets().get(id) ?? gifts.map((terms) => held({ seasonName, ...terms }))
  wallets().set(id, wallet)
  return wallet
}

/** Puts a coupon into a wallet; unless its terms say otherwise, for thirty days from today. */
export function giveCoupon(user: User, terms: CouponTerms) {
  const coupon = held(terms)
  walletOf(user).unshift(coupon)
  return coupon
}

export function frontStatusOf({ use, useStartTime, useEndTime }: HeldCoupon) {
  if (use !== 'free') return frontStatus.used
  if (stamp() < useStartTime) return frontStatus.early
  return stamp() > useEndTime ? frontStatus.expired : frontStatus.usable
}

const isAtHand = (coupon: HeldCoupon) => frontStatusOf(coupon) === frontStatus.usable

/** What a coupon takes off a purchase, or why it does not. A discount is one of the dearest unit. */
function judge(coupon: HeldCoupon, lines: Bought[]): UserCardCoupon {
  const { subMchIds, productIds, use, ...record } = coupon
  const covered = lines.filter(
    ({ subMchId = '', productId = '' }) =>
      (subMchIds?.includes(subMchId) ?? true) && (productIds?.includes(productId) ?? true),
  )
  const amount = covered.reduce((sum, line) => sum + line.amount, 0)
  if (!covered.length) return { ...record, disableReason: disableReason.otherProducts }
  if (amount < (coupon.conditionPrice ?? 0))
    return { ...record, disableReason: disableReason.belowCondition }
  if (coupon.couponType !== 2) return record
  const dearest = Math.max(...covered.map((line) => line.unitPrice))
  return { ...record, price: Math.round((dearest * (100 - (coupon.discountRatio ?? 100))) / 100) }
}

export function couponsFor(user: User, lines: Bought[]): Required<CardCouponLists> {
  const judged = walletOf(user)
    .filter(isAtHand)
    .map((coupon) => judge(coupon, lines))
  return {
    userCardCouponEffectList: judged.filter((one) => one.disableReason === undefined),
    userCardCouponNoneEffectList: judged.filter((one) => one.disableReason !== undefined),
  }
}

/** The coupon that an order names, with what it takes off; the order then sets its `use`. */
export function chosenCoupon(user: User, id: string, lines: Bought[]) {
  const usable = couponsFor(user, lines).userCardCouponEffectList.find((one) => one.id === id)
  const coupon = walletOf(user).find((one) => one.id === id)
  if (!usable || !coupon) throw new Refusal('30020', '优惠券不可用，请重新选择')
  return { coupon, worth: usable.price }
}
