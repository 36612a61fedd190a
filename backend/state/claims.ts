/*
 * Lets users claim coupons from the seasons of a campaign and keeps count of what they took. Each
 * claim is stored with its offer and day, and seasonFor works out all totals from that list
 * whenever it is asked. The function claim tests those totals against the limits, then records the
 * claim and puts the coupon in the wallet.
 */
import type { ActivitySeason, Claim, RealName } from '../../src/subjects/coupons/activities.api'
import {
  type Campaign,
  type Offer,
  periodOf,
  type Season,
  shopsIn,
} from '../world/couponActivities'
import { stamp, state } from './sample'
import type { User } from './users'
import { giveCoupon } from './wallet'

/**
 * Holds the offer objects of the season themselves. Counting compares by identity, so the copies
 * that seasonFor returns must not be stored here.
 */
const claims = state((): { userId: string; offer: Offer; day: string }[] => [])

/** By user. */
export const realNames = state(() => new Map<string, RealName>())

const checkIns = state(() => new Map<string, { longitude: number; latitude: number }>())

export const checkInOf = (campaign: Campaign, user?: User) =>
  checkIns().get(`${campaign.id}/${user?.id}`)

export const checkIn = (campaign: Campaign, user: User, longitude: number, latitude: number) =>
  void checkIns().set(`${campaign.id}/${user.id}`, { longitude, latitude })

const today = () => stamp().slice(0, 10)

/** A season with what all users, and this one, have claimed of it. */
export function seasonFor({ offers, ...season }: Season, user?: User) {
  // Without a user no claim matches, and the personal figures are all 0.
  const mine = claims().filter((one) => one.userId === user?.id && offers.includes(one.offer))
  const ofToday = mine.filter((one) => one.day === today())
  const coupons = offers.map((offer) => {
    // Counts one offer in a given list: all claims for the stock, the user's own for the limits. A
    // usedStock of "12" and 3 claims here give 15.
    const count = (among: typeof mine) => among.filter((one) => one.offer === offer).length
    return {
      ...offer,
      hmId: season.hmId,
      usedStock: Number(offer.usedStock) + count(claims()),
      receiveQuantityNum: count(mine),
      receiveQuantityDayNum: count(ofToday),
    }
  })
  return {
    ...season,
    coupons,
    singleReceiveDay: ofToday.length,
    singleReceiveAmount: mine.reduce((sum, one) => sum + (one.offer.couponDenomination ?? 0), 0),
  } satisfies ActivitySeason
}

/** Answers the status of a claim; at 0 the coupon is in the user's wallet. */
export function claim(campaign: Campaign, { seasonId, couponId }: Claim, user: User) {
  const season = campaign.seasons.find((one) => one.hmId === seasonId)
  if (!season) return 14
  const offer = season.offers.find((one) => one.couponId === couponId)
  if (!offer) return 15

  const { coupons, singleReceiveDay, singleReceiveAmount } = seasonFor(season, user)
  // The copies keep the order of the offers, so the same index finds the one with the counts.
  const coupon = coupons[season.offers.indexOf(offer)]
  const price = offer.couponDenomination ?? 0
  const { beginTime, endTime } = periodOf(campaign)
  // The first entry that applies gives the answer, so their order decides which reason a user
  // sees. For the two season limits 0 means no limit, while a daily limit of 0 on the offer blocks
  // every claim. An amount may reach its maximum exactly: 30 received and 20 more pass at 50.
  const obstacles: [status: number, applies: unknown][] = [
    [1, stamp() < beginTime],
    [3, stamp() > endTime],
    [2, campaign.range && !checkInOf(campaign, user)],
    [6, stamp() < season.hmStartTime],
    [7, stamp() > season.hmEndTime],
    [10, coupon.usedStock >= Number(offer.couponQuantity)],
    [9, coupon.receiveQuantityNum >= Number(offer.receiveQuantityLimit)],
    [8, coupon.receiveQuantityDayNum >= Number(offer.receiveQuantityDayLimit ?? Infinity)],
    [4, singleReceiveDay >= (season.singleReceiveDayMax || Infinity)],
    [5, singleReceiveAmount + price > (season.singleReceiveAmountMax || Infinity)],
  ]
  const [status] = obstacles.find(([, applies]) => applies) ?? [0]
  if (status) return status

  // This entry is what the next call counts, for the stock as well as for the user's limits.
  claims().push({ userId: user.id, offer, day: today() })
  const { couponName, couponType, discountRatio, productIds } = offer
  giveCoupon(user, {
    cardCouponId: couponId,
    couponName,
    couponType,
    discountRatio,
    price,
    conditionPrice: offer.couponCondition,
    seasonName: season.hmName,
    activityName: campaign.name,
    subMchIds: campaign.city ? shopsIn(campaign.city).flatMap(({ ids }) => ids) : undefined,
    productIds,
  })
  return 0
}
