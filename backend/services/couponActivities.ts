/*
 * Answers the calls about coupon campaigns: listing them, showing one with its shops, claiming a
 * coupon, checking in on the spot and recording a real name. The campaigns are fixed world data,
 * while claims, check-ins and real names are kept per user in the state modules. A campaign that
 * needs a real name passes through admit() before its detail is shown or a coupon is claimed, so
 * writeRealNameInfo has to come before both. Check-in stores the place that activityOf() later
 * reports back.
 */
import {
  activityAreas,
  activityCalls,
  activityPage,
  type CardActivity,
  clockIn,
  couponShops,
  couponShopTags,
  merchantActivities,
  REAL_NAME_NEEDED,
  realNameInfo,
  receiveCoupon,
  type ShopQuery,
  writeRealNameInfo,
} from '../../src/subjects/coupons/activities.api'
import { isIdCard } from '../../src/utils/validate'
import { answer, type Call, paged, Refusal } from '../service'
import { checkIn, checkInOf, claim, realNames, seasonFor } from '../state/claims'
import { cities, PROVINCE_CODE } from '../world/cities'
import {
  type Campaign,
  campaigns,
  campaignWith,
  periodOf,
  shopsIn,
  shopTags,
} from '../world/couponActivities'
import { poster } from '../world/layouts/widgets'
import { metresBetween } from './lists'

/** The coupon services take a visitor without a login for one whose login has run out. */
export function claimant({ user }: Call) {
  if (!user) throw new Refusal('00002', '登录已失效，请重新登录')
  return user
}

/**
 * Ids are compared as strings, so a number in a request finds its campaign too.
 */
const campaignOf = (id: unknown) => campaigns.find((one) => one.id === String(id))

/**
 * Returns the campaign so that the check can wrap an argument. The login is demanded only where a
 * real name is needed; other campaigns can be looked at without one.
 */
function admit(campaign: Campaign, call: Call) {
  if (campaign.needsRealName && !realNames().has(claimant(call).id))
    throw new Refusal(REAL_NAME_NEEDED, '请先完成实名认证')
  return campaign
}

type Point = Record<'latitude' | 'longitude', number>

/** In a circle, or between the outermost corners of a boundary. */
function isInside(range: NonNullable<Campaign['range']>, here: Point) {
  // True if some corner lies at or below the point and some corner at or above it. Corners at 10
  // and 20 span 15 but not 25, and a path without corners spans nothing.
  const spans = (corners: Point[], axis: keyof Point) =>
    corners.some((one) => one[axis] <= here[axis]) && corners.some((one) => one[axis] >= here[axis])
  // One matching circle or one matching boundary is enough. The boundary test uses the enclosing
  // rectangle, so a point in a notch of the outline counts as inside.
  return (
    range.locations.some((centre) => metresBetween(centre, here) <= range.centralRange) ||
    range.boundary.some(({ path }) => spans(path, 'latitude') && spans(path, 'longitude'))
  )
}

function activityOf(campaign: Campaign, { user }: Call): CardActivity {
  const { id, name, line, themeColor, view, range, seasons } = campaign
  // Undefined until the user has checked in, which leaves the flag false and both coordinates
  // undefined.
  const place = checkInOf(campaign, user)
  return {
    id,
    activityName: name,
    ...periodOf(campaign),
    hms: seasons.map((season) => seasonFor(season, user)),
    ...range,
    isAppointRange: range ? 1 : 0,
    userClockInFlag: Boolean(place),
    userClockLongitude: place?.longitude,
    userClockLatitude: place?.latitude,
    themeColor,
    detailsImage: poster(view, 375, 190, { title: name, info: line }),
    isReceiveCouponNotice: 1,
    receiveCouponNotice:
      '<p>优惠券免费领取，数量有限，领完为止。领到的券在“我的券包”里，下单时会自动选上最划算的一张。</p>',
    isGrabCouponStrategy: seasons.length > 1 ? 1 : 0,
    grabCouponStrategy:
      '<p>畅玩券每天可以再领一张。每一期的领取金额有上限，先想好去哪儿，再挑面额。</p>',
    isRecommendBusiness: 1,
    recommendBusinessTitle: '这些地方都能用',
    recommendBusinessSubtitle: '景区、酒店和老铺，挑一家去',
    isRecommendBusinessSearch: 1,
    isRecommendBusinessSift: 1,
    lableDtos: shopTags,
  }
}

function shopPage(
  campaign: Campaign | undefined,
  { subName = '', lableId = [], ...page }: ShopQuery,
) {
  // The name must contain the trimmed search text, and the tag must be among the chosen ones.
  // Without chosen tags every tag passes.
  const found = shopsIn(campaign?.city).filter(
    ({ name, tagId = '' }) =>
      name.includes(subName.trim()) && (!lableId.length || lableId.includes(tagId)),
  )
  return paged(found, page)
}

export default [
  answer(activityAreas, () =>
    cities
      .filter(({ areaCode }) => areaCode !== PROVINCE_CODE)
      .map(({ name, areaCode }) => ({ name, code: areaCode })),
  ),
  answer(activityPage, ({ areaCode, ...page }) => {
    // False for the whole province and undefined for an unknown code; both leave the campaigns
    // unfiltered. For a city, its own campaigns remain together with those that have no city.
    const area = areaCode !== PROVINCE_CODE && cities.find((one) => one.areaCode === areaCode)
    const summaries = campaigns
      .filter(({ city }) => !area || !city || city === area.name)
      .map((campaign) => ({
        id: campaign.id,
        name: campaign.name,
        image: poster(campaign.view, 351, 140, { title: campaign.line }),
        address: JSON.stringify([campaign.city ?? '全省各市']),
        ...periodOf(campaign),
      }))
    return paged(summaries, page)
  }),
  ...Object.values(activityCalls).flatMap(({ detail, shops }) => [
    answer(detail, ({ id }, call) => {
      // An unknown id answers undefined before admit() is reached, so it never leads to a request
      // for a real name.
      const campaign = campaignOf(id)
      return campaign && activityOf(admit(campaign, call), call)
    }),
    answer(shops, (query) => shopPage(campaignOf(query.activityId), query)),
  ]),
  answer(merchantActivities, ({ id }, call) =>
    campaigns
      .filter(({ city }) => shopsIn(city).some(({ ids }) => ids.includes(String(id))))
      .map((campaign) => activityOf(campaign, call)),
  ),
  answer(couponShopTags, () => shopTags),
  answer(couponShops, (query) => shopPage(campaignWith(query.couponId), query)),

  answer(receiveCoupon, (wish, call) => {
    // An unknown campaign is reported as status 13 in a normal answer, not as a refusal. For a
    // known one, admit() and claimant() may throw before claim() runs.
    const campaign = campaignOf(wish.activityId)
    return { status: campaign ? claim(admit(campaign, call), wish, claimant(call)) : 13 }
  }),
  answer(clockIn, ({ activityId, longitude, latitude }, call) => {
    const campaign = campaignOf(activityId)
    // An unknown campaign and one without a range are refused alike.
    if (!campaign?.range) throw new Refusal('10003', '该活动无需打卡')
    if (!isInside(campaign.range, { longitude, latitude }))
      throw new Refusal('10005', '您不在活动范围内')
    // Reached only from inside the range, so a stored check-in has a place that passed the test.
    checkIn(campaign, claimant(call), longitude, latitude)
  }),

  answer(realNameInfo, (_, call) => {
    const known = realNames().get(claimant(call).id)
    // Only the name is sent back; the card number stays in the state. A user without a record gets
    // undefined.
    return known && { name: known.name }
  }),
  answer(writeRealNameInfo, ({ name, cardId }, call) => {
    if (!name || !isIdCard(cardId)) throw new Refusal('10004', '姓名与身份证号不一致')
    // From here on admit() lets this user through. A second submission replaces the first.
    realNames().set(claimant(call).id, { name, cardId })
  }),
]
