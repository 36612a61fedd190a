/*
 * Completes the short product records with the terms of sale that a detail page needs, and works
 * out the days on which a product can be used. Each detail is laid down in layers: the product
 * itself, defaults for all, the terms of its business type, then its own terms by id. A later
 * layer wins over an earlier one. The catalogue is built once on loading, while daysOf counts from
 * the day that its caller passes in.
 */
import type { Dayjs } from 'dayjs'
import type { AddOn, ProductDetail, SkuRecord } from '../../src/subjects/products/api'
import { entryOf } from '.'
import { idOf, inDays, picture } from './entry'
import { type Product, products, showcase } from './products'
import { stores } from './stores'
import { storyOf } from './stories'

/**
 * A layer states just what differs. The layers are merged one level deep, so a nested object such
 * as roomInfo has to be given whole: a later one replaces it and is not mixed into it.
 */
type Terms = Partial<ProductDetail>

const wayTo = ({ areaName, address }: Product) =>
  `地址：${areaName}${address}\n公交：在游客集散中心乘旅游专线，每二十分钟一班。\n自驾：门口有停车场，凭订单免费停四小时。`

/** What all products of a business type have in common. */
const usualTerms: Record<number, (product: Product) => Terms> = {
  // Needs the product, unlike the plain terms of types 3 and 5, because the spot and the
  // directions differ from ticket to ticket.
  1: (product) => ({
    scenicId: product.srcId,
    useDayRulesType: 1,
    useValidityDayType: 0,
    purchaseQuantiyAtMost: 10,
    returnSet: 1,
    returnDays: 0,
    packageContent: '包含：门票一张。\n不含：园内交通、餐饮和个人消费。',
    useRule: '在入口出示订单二维码即可入园，无需换票。\n所选日期当天有效，限入园一次。',
    trafficInfo: wayTo(product),
    preferlInfo: '身高1.2米以下的儿童、70周岁以上的老人免票。\n全日制学生凭学生证在窗口购半价票。',
  }),
  3: () => ({
    useDayRulesType: 0,
    validityType: 1,
    validityDays: 90,
    returnSet: 1,
    returnDays: 90,
    packageContent: '招牌菜两道、时蔬一道、主食两份、茶水一壶。',
    useRule: '到店出示核销码即可，节假日通用。\n每桌限用一张，不找零。',
  }),
  4: (product) => ({
    useDayRulesType: 1,
    purchaseQuantiyAtMost: 5,
    limitType: 2,
    returnSet: 2,
    packageContent: '高级大床房一间一晚，含双人早餐。',
    useRule: '14:00以后入住，12:00以前退房。\n请携带每位住客的身份证件。',
    trafficInfo: wayTo(product),
    roomInfo: {
      houseType: 0,
      roomArea: 38,
      personNum: 2,
      floor: '3-8层',
      toiletry: 1,
      inBreakfast: 1,
      inWifi: 1,
      bathroom: 1,
      hairDrier: 1,
      bathrobe: 1,
      inWindow: 1,
      inTv: 1,
      kettle: 1,
      inAir: 1,
    },
    facilities: {
      parkingName: '免费停车场,充电车位',
      informationName: '客房WIFI,公共区域WIFI',
      receptionName: '行李寄存,24小时前台,叫醒服务',
      restaurantName: '中餐厅,咖啡厅',
      entertainment: '健身房,茶室',
    },
  }),
  // What is not named here keeps the defaults from detailOf, such as a minimum purchase of one.
  5: () => ({ freeShipping: 0, returnSet: 2 }),
}

/**
 * The position of a colour or size is part of its id, and lanterns refers to both by position.
 * Reordering either list changes which variant a row stands for.
 */
const colours = ['石榴红', '月光白']
const sizes = ['小号', '大号']

/**
 * The third row, colour 1 and size 0, becomes the sku with the suffix 3, named "月光白/小号", with the
 * specIds "11|20", a price of 58 * 100 = 5800 and 320 - 86 = 234 sold. The number left must not
 * exceed 320, or the sold number turns negative. The second row has none left and so stands for a
 * variant that is sold out.
 */
const lanterns = [
  { colour: 0, size: 0, yuan: 58, left: 120 },
  { colour: 0, size: 1, yuan: 78, left: 0 },
  { colour: 1, size: 0, yuan: 58, left: 86 },
  { colour: 1, size: 1, yuan: 78, left: 3 },
].map(
  ({ colour, size, yuan, left }, index): SkuRecord => ({
    skuId: `${showcase.skus}${index + 1}`,
    skuName: `${colours[colour]}/${sizes[size]}`,
    specIds: `1${colour}|2${size}`,
    specImage: picture('goods', colour ? `${showcase.skus}-1` : showcase.skus, {
      subject: 'lantern',
    }),
    currentPrice: yuan * 100,
    pointCost: 500,
    repertoryType: 1,
    surplusNum: left,
    purchasedNumber: 320 - left,
  }),
)

/**
 * An id is the group's code followed by the position, so the second colour is "11" and the first
 * size "20". The specIds of lanterns spell out the same ids by hand; the codes passed in ownTerms
 * must stay 1 and 2 to match them.
 */
const specGroup = (name: string, values: string[], code: number) => ({
  name,
  values: values.map((value, index) => ({ id: `${code}${index}`, value })),
})

/**
 * Found by how the name begins, so a renamed product silently drops out of the list. The price is
 * 1000 below the normal currentPrice, ten yuan where amounts are in hundredths; a product added
 * here must cost more than that.
 */
const addOns = products
  .filter(({ name }) => /^(手工竹纸信笺|古驿道明信片)/.test(name))
  .map(
    ({ id, mchId, businessTypeId, name, cover, currentPrice }): AddOn => ({
      productId: id,
      parentProductId: showcase.addOn,
      saleMerchantId: mchId,
      businessTypeId: String(businessTypeId),
      name,
      coverUrl: cover,
      price: currentPrice - 1000,
      currentPrice,
    }),
  )

/**
 * Spread last in detailOf, so these terms beat those of the business type. Where two showcase
 * names lead to the same product id, the later block replaces the earlier one entirely.
 */
const ownTerms: Record<string, Terms> = {
  [showcase.ticket]: {
    calendarStockFirst: 1,
    appointType: 1,
    purchaseQuantiyAtMost: 5,
    latestPayTime: '17:00',
    limitIdDays: 7,
    limitIdNum: 10,
    purchaserSetting: { needRealName: 1 },
    visitorSetting: { needRealName: 1, limitTripMaxNum: 1 },
    autoCheckDays: 3,
    expireSetting: 0,
  },
  [showcase.openTicket]: {
    useDayRulesType: 0,
    useValidityDayType: 1,
    afterPlaceOrderDay: 30,
    payBeginTime: '06:00',
    payEndTime: '23:00',
    areaSwitch: 1,
    areaCodes: [{ areaName: '省外地区' }],
    returnSet: 0,
  },
  [showcase.tour]: {
    touristRoute: 1,
    needUseDate: 1,
    useDayRulesType: 1,
    validityDays: 4,
    aheadDays: 2,
    returnSet: 2,
    returnDays: 7,
    packageContent:
      '包含：全程用车、三晚住宿、行程内门票、三早四正餐、向导服务。\n不含：往返澜川的交通、单房差。',
    useRule: '出发前一天，向导会电话确认集合的时间和地点。\n集合时出示核销码和身份证件。',
  },
  [showcase.skus]: {
    specType: 2,
    specList: [specGroup('颜色', colours, 1), specGroup('尺寸', sizes, 2)],
    skuList: lanterns,
  },
  [showcase.flashSale]: { purchaseQuantiyAtMost: 2, limitType: 2 },
  [showcase.groupBuy]: { collageActivityId: idOf('goods', '桂花糕礼盒两人团') },
  [showcase.resold]: {
    authed: 1,
    procureVo: { customerMchName: '拾云山货铺', status: 1, authStatus: 0 },
    freeShipping: 2,
  },
  [showcase.addOn]: { productAddPurchaseList: addOns },
  [showcase.memberPrice]: {
    memberDiscount: 2,
    memberDiscountList: [
      {
        source: import.meta.env.VITE_SOURCE,
        memberDiscount: [95, 90, 85, 80].map((discount, index) => ({
          gradeId: String(index + 1),
          discount,
        })),
      },
    ],
  },
  [showcase.shareReward]: { exitPoint: 1, sharePoint: 20 },
}

/** Goods are shown from several sides, the others by what they open the door to. */
function picturesOf({ id, banner, subject, srcId }: Product) {
  // A product with a subject is drawn: its banner and two more sides, with "-1" and "-2" after the
  // id. For the lantern, the id with "-1" is also the one that the second colour uses.
  if (subject) {
    const sides = [1, 2].map((side) => picture('goods', `${id}-${side}`, { subject, wide: true }))
    return [banner, ...sides]
  }
  // Anything else borrows the pictures of the entry that its srcId names. Without such an entry,
  // or if that has no pictures, the banner stands alone.
  const place = entryOf(srcId)
  const more = place && 'pictures' in place ? (place.pictures as string[]) : []
  // Duplicates go before the cut, so a banner that is also among the place's pictures does not use
  // up two of the four slots. A Set keeps the order of insertion, which leaves the banner first.
  return [...new Set([banner, ...more])].slice(0, 4)
}

function detailOf(product: Product): ProductDetail {
  // The rewards are a percentage of the price: 5800 at 5 percent gives a shareAmount of 290,
  // rounded to a whole number. Without rewards it is 0.
  const { id, businessTypeId, currentPrice, distributionRewards = 0, stock, sales } = product
  // Worked out once, because the gallery and the story both use it.
  const pictures = picturesOf(product)
  // The order of the spreads carries the rules: specType starts as 1 and becomes 2 just for the
  // product with variants, through ownTerms. A business type without usual terms, or a product
  // without its own, spreads undefined, which adds nothing.
  return {
    ...product,
    businessTypeId: String(businessTypeId),
    headline: product.name,
    coverUrl: product.cover,
    pictureUrl: pictures,
    pictureTextInfo: storyOf({ ...product, pictures }),
    status: 0,
    subMchName: product.storeName,
    saleMerchantId: stores.find((store) => store.id === product.saleSubMchId)?.mchId ?? '',
    saltBeginTime: inDays(-30, '00:00:00'),
    purchaseQuantiyAtLeast: 1,
    repertoryType: 1,
    surplusNum: stock,
    purchasedNumber: sales,
    productTotal: stock + sales,
    shareAmount: Math.round((currentPrice * distributionRewards) / 100),
    pointExchange: 10,
    useBalancePay: 1,
    specType: 1,
    ...usualTerms[businessTypeId]?.(product),
    ...ownTerms[id],
  }
}

/** Every product with all its terms, before anything is sold. */
export const catalogue = new Map(products.map((product) => [product.id, detailOf(product)]))

export interface UseDay {
  /** "YYYY-MM-DD". */
  canUseDate: string
  /**
   * The Chinese short form, for example "周六".
   */
  week: string
  /**
   * Includes the weekend supplement, where there is one.
   */
  currentPrice: number
}

/** The days of the next two months on which a product can be used, each with its price. */
export function daysOf(product: ProductDetail, today: Dayjs): UseDay[] {
  const { id, aheadDays = 0, calendarStockFirst, currentPrice } = product
  // The second parameter is the index that filter passes. It equals the number of days from today
  // just because the filter runs on the full list; after another filter it would count something
  // else. The stay is closed on the day four days ahead, and the tour on Mondays, Wednesdays and
  // Fridays (1, 3, 5).
  const isOpen = (day: Dayjs, ahead: number) =>
    ahead >= aheadDays &&
    !(id === showcase.stay && ahead === 4) &&
    !(id === showcase.tour && day.day() % 2 === 1)
  // Sunday is 0 and Saturday is 6, so the remainder by 6 is 0 on weekends alone. A price of 5000
  // then becomes 7000, but just for products with calendarStockFirst set to 1.
  const extra = (day: Dayjs) => (calendarStockFirst === 1 && day.day() % 6 === 0 ? 2000 : 0)

  // Today counts as day 0, so the last is 59 days ahead. Day.js returns a new object from add,
  // which leaves the caller's date unchanged.
  return Array.from({ length: 60 }, (_, ahead) => today.add(ahead, 'day'))
    .filter(isOpen)
    .map((day) => ({
      canUseDate: day.format('YYYY-MM-DD'),
      week: `周${'日一二三四五六'[day.day()]}`,
      currentPrice: currentPrice + extra(day),
    }))
}

/** The time slots of each day of a ticket that has them, before anything is sold. */
export const timeSlots = [
  { sessionId: '1', beginTime: '05:00:00', endTime: '07:00:00', surplusNum: 40 },
  { sessionId: '2', beginTime: '07:00:00', endTime: '11:00:00', surplusNum: 0 },
  { sessionId: '3', beginTime: '11:00:00', endTime: '14:00:00', surplusNum: 120 },
  { sessionId: '4', beginTime: '14:00:00', endTime: '18:00:00', surplusNum: 120 },
]
