import { newPrice } from '@/utils/filters'
import { momentOf } from '@/utils/time'
import type { ActivitySeason, CardActivity, SeasonCoupon } from './activities.api'

// The service decides every claim. These rules only foresee it.

export type Phase = 'early' | 'running' | 'ended'

/** The first and the last second count as inside; a missing time sets no bound. */
export function phaseOf(now: number, begin?: string, end?: string): Phase {
  const second = now - (now % 1000)
  if (begin && second < momentOf(begin)) return 'early'
  if (end && second > momentOf(end)) return 'ended'
  return 'running'
}

/** Full: everything, with counts on the buttons. Compact: only what is on offer, in a word. */
export type Mode = 'full' | 'compact'

export interface CouponState extends SeasonCoupon {
  btnText: string
  disabled: boolean
  /** A limit of its season stands in the way. */
  disabledForHmRestrict: boolean
}

export interface SeasonState extends ActivitySeason {
  hmId: string
  tipText: string
  coupons: CouponState[]
}

export interface ActivityState {
  phase: Phase
  needsCheckIn: boolean
  /** Each has a coupon. An activity with none left in the compact mode is hidden. */
  seasons: SeasonState[]
}

/** Whether the user may claim one more of a coupon, by whichever of its limits binds first. */
function allowanceOf(coupon: SeasonCoupon) {
  const limit = Number(coupon.receiveQuantityLimit)
  const count = Number(coupon.receiveQuantityNum ?? 0)
  const dayLimit = Number(coupon.receiveQuantityDayLimit ?? Number.POSITIVE_INFINITY)
  const dayCount = Number(coupon.receiveQuantityDayNum ?? 0)
  const tellsLimit = coupon.isShowReceiveNum === 1

  if (dayLimit - dayCount < limit - count) {
    const offer = tellsLimit ? `今日可领${dayLimit}张` : '领券'
    const isUsedUp = dayCount >= dayLimit
    return { isUsedUp, text: isUsedUp || dayCount ? `今日已领${dayCount}张` : offer }
  }
  const offer = tellsLimit && limit !== 1 ? `可领${limit}张` : '领券'
  const claimed = limit === 1 ? '已领取' : `已领${count}张`
  const isUsedUp = count >= limit
  return { isUsedUp, text: isUsedUp || count ? claimed : offer }
}

/** Why nobody can claim a coupon now. */
function absenceOf(coupon: SeasonCoupon, now: number) {
  const phase = phaseOf(now, coupon.grantBeginTime, coupon.grantEndTime)
  if (phase !== 'running') return phase === 'early' ? '未开始' : '已结束'
  return Number(coupon.usedStock) >= Number(coupon.couponQuantity) ? '已抢完' : undefined
}

function exceedsCap(season: ActivitySeason, coupon: SeasonCoupon) {
  const cap = Number(season.singleReceiveAmountMax ?? 0)
  return cap > 0 && Number(coupon.couponDenomination) > cap - (season.singleReceiveAmount ?? 0)
}

/** The limit of a running season that the user has reached, in words. */
function reachedLimitOf(season: ActivitySeason) {
  if (season.coupons?.every((coupon) => exceedsCap(season, coupon))) {
    const claimed = newPrice(season.singleReceiveAmount)
    const cap = newPrice(season.singleReceiveAmountMax)
    return claimed === cap
      ? `已领取${claimed}元达到上限`
      : `已领取${claimed}元，惠民季领取上限为${cap}元`
  }
  const dayLimit = Number(season.singleReceiveDayMax ?? 0)
  return dayLimit && Number(season.singleReceiveDay) >= dayLimit
    ? `今日已领取${season.singleReceiveDay}次达到上限`
    : ''
}

function evaluateSeason(season: ActivitySeason, now: number, mode: Mode, isClosed: boolean) {
  const phase = phaseOf(now, season.hmStartTime, season.hmEndTime)
  const reachedLimit = phase === 'running' ? reachedLimitOf(season) : ''
  const tipText = {
    early: `惠民季将于${season.hmStartTime}开始`,
    running: reachedLimit,
    ended: '惠民季已结束',
  }[phase]

  const coupons = (season.coupons ?? []).flatMap((coupon): CouponState[] => {
    const absence = absenceOf(coupon, now)
    if (mode === 'compact' && (absence || phase !== 'running')) return []
    const { isUsedUp, text } = allowanceOf(coupon)
    const disabledForHmRestrict = Boolean(reachedLimit) || exceedsCap(season, coupon)
    const disabled = isClosed || Boolean(tipText || absence) || isUsedUp || disabledForHmRestrict
    const btnText = mode === 'full' ? (absence ?? text) : isUsedUp ? '已领' : '领'
    return [{ ...coupon, btnText, disabled, disabledForHmRestrict }]
  })
  return coupons.length ? [{ ...season, hmId: coupons[0].hmId, tipText, coupons }] : []
}

/** What an activity offers its user at a moment. */
export function evaluate(activity: CardActivity, now: number, mode: Mode): ActivityState {
  const phase = phaseOf(now, activity.beginTime, activity.endTime)
  const needsCheckIn = activity.isAppointRange === 1 && !activity.userClockInFlag
  const isOver = phase !== 'running'
  const shown = mode === 'compact' && isOver ? [] : (activity.hms ?? [])
  const seasons = shown.flatMap((one) => evaluateSeason(one, now, mode, isOver || needsCheckIn))
  return { phase, needsCheckIn, seasons }
}

/** The limits of a season, a line each. */
export function limitsOf({ singleReceiveDayMax, singleReceiveAmountMax }: ActivitySeason) {
  const [claims, yuan] = [Number(singleReceiveDayMax), newPrice(singleReceiveAmountMax)]
  return [
    ...(claims ? [`每人每日只能领取该惠民季的优惠券${claims}次`] : []),
    ...(yuan ? [`每人最多领取该惠民季的优惠券${yuan}元`] : []),
  ]
}
