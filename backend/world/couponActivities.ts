/*
 * Defines the coupon campaigns and the places that take their coupons. A campaign holds seasons, a
 * season holds offers, and the small builders offer, season and days fill in what these have in
 * common. The shops are gathered from scenic sites, stores and hotels into one sorted list on
 * loading. The two functions at the end read the nested campaigns back: one for the overall
 * period, one to get from a coupon to its campaign.
 */
import {
  type CouponShopRecord,
  merchantType,
  type SeasonCoupon,
} from '../../src/subjects/coupons/activities.api'
import { constants } from '../../src/utils/constants'
import { type Entry, idOf, inDays, picture } from './entry'
import { hotels } from './hotels'
import { sites } from './scenicSites'
import { stores } from './stores'

/**
 * Ids are "1" to "5" by position. A shop finds its tag by name, so renaming one here without its
 * users leaves their tagId undefined.
 */
export const shopTags = ['景区', '酒店', '特产', '门票演出', '民宿'].map((name, index) => ({
  id: String(index + 1),
  name,
}))

/**
 * Brings three kinds of place into one shape. The aliases are further ids for the same place: a
 * hotel passes its hotelId, so ids then holds both and either one can be matched.
 */
function shop(
  place: Entry,
  tag: string,
  record: Pick<CouponShopRecord, 'merchantType'>,
  ...aliases: string[]
) {
  const { id, name, cover, areaName, address, latitude, longitude } = place
  return {
    subMchId: id,
    name,
    logo: cover,
    address: areaName + address,
    platformScenicId: place.kind === 'scenic' ? id : undefined,
    ...record,
    areaName,
    latitude,
    longitude,
    tagId: shopTags.find((one) => one.name === tag)?.id,
    /** By which pages and checkouts name it. */
    ids: [id, ...aliases],
  }
}

/** Everybody who takes the province's coupons, city by city. */
const shops = [
  ...sites
    .filter((site) => site.status && site.scenicLevel === '05')
    .map((site) => shop(site, '景区', { merchantType: merchantType.scenic })),
  ...stores.map((store) =>
    shop(store, store.sellsGoods ? '特产' : '门票演出', { merchantType: merchantType.store }),
  ),
  ...hotels.map((hotel) =>
    shop(
      hotel,
      hotel.hotelTypeName,
      { merchantType: hotel.dataSource === 3 ? merchantType.hotel : hotel.dataSource },
      hotel.hotelId,
    ),
  ),
].sort((a, b) => b.areaName.localeCompare(a.areaName))

/**
 * No city, or an empty one, gives all shops; otherwise areaName must match exactly. The list is
 * already sorted by city name in descending order, and within a city the sites come before the
 * stores and the stores before the hotels, because the sort is stable.
 */
export const shopsIn = (city?: string) => shops.filter((one) => !city || one.areaName === city)

/**
 * The season carries hmId, so an offer does without it.
 */
export type Offer = Omit<SeasonCoupon, 'hmId' | 'receiveQuantityNum' | 'receiveQuantityDayNum'> & {
  couponName: string
  productIds?: string[]
}

/**
 * The amounts are given in yuan and stored in hundredths: from 40 and off 10 become 4000 and 1000.
 * The last argument is spread at the end and can replace any default. The percentage coupon passes
 * 0 for both amounts and sets couponType and discountRatio there, and "86210" raises usedStock to
 * its full quantity of 2000, so that nothing is left.
 */
const offer = (
  couponId: string,
  couponName: string,
  from: number,
  off: number,
  more: Partial<Offer> = {},
): Offer => ({
  couponId,
  couponName,
  couponCondition: from * 100,
  couponDenomination: off * 100,
  couponQuantity: 2000,
  usedStock: 640,
  receiveQuantityLimit: 1,
  isShowReceiveNum: 1,
  receiveNotice: `<p><strong>${couponName}</strong></p><p>1. 领取后三十天内有效，每笔订单限用一张。</p><p>2. 不能与积分抵扣同时使用，不找零，不折现。</p><p>3. 订单取消后，券会退回券包。</p>`,
  ...more,
})

/**
 * Covers whole days, from the first second of one to the last second of the other. Of two seasons
 * in a row, the first can thus end on day 21 and the next begin on day 22 with no overlap.
 */
const days = (from: number, to: number) => [inDays(from, '00:00:00'), inDays(to, '23:59:59')]

function season(
  hmId: string,
  hmName: string,
  [hmStartTime, hmEndTime]: string[],
  offers: Offer[],
  limits = {},
) {
  // Both maximums start at 0, and limits, spread last, replaces them. Of the seasons below, just
  // the first passes any: 8000 and 3.
  return {
    hmId,
    hmName,
    hmStartTime,
    hmEndTime,
    offers,
    singleReceiveAmountMax: 0,
    singleReceiveDayMax: 0,
    ...limits,
  }
}

export type Season = ReturnType<typeof season>

export interface Campaign {
  id: string
  name: string
  line: string
  /** Without one it runs in the whole province. */
  city?: string
  themeColor: string
  view: string
  /**
   * Must be in order of time and not empty, because periodOf takes the start of the first and the
   * end of the last without comparing dates.
   */
  seasons: Season[]
  needsRealName?: boolean
  /** Where a check-in is needed. */
  range?: {
    locations: (typeof constants.location)[]
    centralRange: number
    /**
     * Each path lists the corners of an area in order round its edge. The first corner is not
     * repeated at the end.
     */
    boundary: { path: (typeof constants.location)[] }[]
  }
}

/**
 * The subject is part of the picture's id, so campaigns with different subjects ask for different
 * pictures.
 */
const view = (subject: string, time: 'dawn' | 'day' | 'dusk' | 'night') =>
  picture('scenic', `coupons-${subject}`, { wide: true, subject, time })

const corner = (latitude: number, longitude: number) => ({ latitude, longitude })

/**
 * Names for the campaigns that other code may need to pick out; the remaining two have their ids
 * written in place.
 */
export const campaignIds = { plain: '86001', checkIn: '86002', realName: '86003' }

/**
 * The periods are offsets in days, which keeps the states apart: the first three campaigns are
 * running, "86004" starts in five days and "86005" ended twelve days ago. Coupon ids must be
 * unique across all campaigns, since campaignWith returns the first campaign that has the id.
 */
export const campaigns: Campaign[] = [
  {
    id: campaignIds.plain,
    name: '山海惠民季',
    line: '看山看海，先领券再出发',
    themeColor: '#b8372a',
    view: view('mountains', 'dusk'),
    seasons: [
      season(
        '86101',
        '第一期 · 看山看海',
        days(-7, 21),
        [
          offer('86201', '山海出游券', 40, 10),
          offer('86202', '山海畅玩券', 150, 30, {
            receiveQuantityLimit: 3,
            receiveQuantityDayLimit: 1,
          }),
          offer('86203', '山海九折券', 0, 0, { couponType: 2, discountRatio: 90 }),
        ],
        { singleReceiveAmountMax: 8000, singleReceiveDayMax: 3 },
      ),
      season('86102', '第二期 · 住上一晚', days(22, 50), [
        offer('86204', '山海住宿券', 300, 60),
        offer('86205', '山海连住券', 800, 180),
      ]),
    ],
  },
  {
    id: campaignIds.checkIn,
    name: '到澜川，打卡领券',
    line: '人到了，券就到了',
    city: '澜川市',
    themeColor: '#0b6a85',
    view: view('coast', 'day'),
    range: {
      locations: [constants.location],
      centralRange: 6000,
      boundary: [
        {
          path: [
            corner(36.005, 120.34),
            corner(36.005, 120.45),
            corner(35.95, 120.47),
            corner(35.94, 120.33),
          ],
        },
      ],
    },
    seasons: [
      season('86103', '澜川见面礼', days(-3, 30), [offer('86206', '澜川见面礼券', 50, 15)]),
    ],
  },
  {
    id: campaignIds.realName,
    name: '云岫实名惠游',
    line: '实名领取，一人一份',
    city: '云岫市',
    themeColor: '#2c6b4f',
    view: view('temple', 'dawn'),
    needsRealName: true,
    seasons: [
      season('86104', '云海专场', days(-10, 40), [
        offer('86207', '云岫登山券', 80, 20),
        offer('86208', '云岫温泉券', 200, 50, { receiveQuantityLimit: 2 }),
        offer('86209', '云岫茶礼券', 90, 12, { productIds: [idOf('goods', '云雾绿茶 100克')] }),
        offer('86210', '云岫日出券', 100, 60, { usedStock: 2000 }),
      ]),
    ],
  },
  {
    id: '86004',
    name: '桂渡夜游消费季',
    line: '灯亮以后，才是桂渡',
    city: '桂渡市',
    themeColor: '#3f3a78',
    view: view('lake', 'night'),
    seasons: [season('86105', '夜航专场', days(5, 35), [offer('86211', '桂渡夜航券', 60, 20)])],
  },
  {
    id: '86005',
    name: '霁岭早鸟季',
    line: '雪还没下，票先便宜了',
    city: '霁岭市',
    themeColor: '#47617d',
    view: view('snow', 'day'),
    seasons: [season('86106', '早鸟专场', days(-60, -12), [offer('86212', '霁岭雪票券', 200, 40)])],
  },
]

/** From the start of its first season to the end of its last. */
export const periodOf = ({ seasons }: Campaign) => ({
  beginTime: seasons[0].hmStartTime,
  endTime: seasons[seasons.length - 1].hmEndTime,
})

/** The activity that hands out a kind of coupon. */
export const campaignWith = (couponId?: string) =>
  campaigns.find(({ seasons }) =>
    seasons.some(({ offers }) => offers.some((one) => one.couponId === couponId)),
  )
