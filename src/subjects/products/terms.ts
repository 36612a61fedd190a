import { serviceTime } from '@/platform/clock'
import { $isEmpty } from '@/utils/globalMethods'
import { momentOf } from '@/utils/time'
import type { BuyerLimitSetting, ProductDetail } from './api'
import { isOfType, rewardsSharing } from './sale'

type Terms = Partial<ProductDetail>

/** 0 is set too. */
const areSet = (...values: unknown[]) => !values.some($isEmpty)

/** Joins those of the phrases that apply. */
const join = (separator: string, ...phrases: unknown[]) => phrases.filter(Boolean).join(separator)

const POSTAGES = ['免运费', '普通快递到付', '顺丰快递到付', '到店自提']

export const postageOf = ({ freeShipping }: Terms) => POSTAGES[freeShipping ?? -1] ?? ''

const REFUNDS = ['不可退款', '可退款 · 无需审核', '可退款 · 需审核后退款']
const ON_EXPIRY = ['日自动退票', '日自动检票']

/** Whether a product is refunded, without the deadlines. */
export const refundSetting = ({ returnSet }: Terms) => REFUNDS[returnSet ?? -1] ?? ''

/** Until when a ticket is refunded. */
export function refundDaysOf(returnDays: number) {
  if (returnDays > 1) return `距离游玩日${returnDays}天可退`
  return returnDays === 1 ? '距离游玩日1天可退，游玩日当日不可退' : '游玩日当日可退'
}

function ticketDeadlines({ returnDays, autoCheckDays, expireSetting }: Terms) {
  const onExpiry = areSet(autoCheckDays) && ON_EXPIRY[expireSetting ?? -1]
  return [
    areSet(returnDays) && refundDaysOf(Number(returnDays)),
    onExpiry && `过期${autoCheckDays}${onExpiry}`,
  ]
}

export function refundRuleOf(product: Terms) {
  const setting = refundSetting(product)
  if (!setting || product.returnSet === 0) return setting
  if (isOfType(product, 'ticket')) return join(' · ', setting, ...ticketDeadlines(product))
  const days = isOfType(product, 'voucher') && product.returnDays
  return join(' · ', setting, days && `${days}天内可退款`)
}

const idLimits = ({ limitIdDays, limitIdNum, idMaxNumber }: Terms) => [
  areSet(limitIdDays, limitIdNum) && `每人每${limitIdDays}天限购${limitIdNum}份`,
  areSet(idMaxNumber) && `每人每个游玩日限购${idMaxNumber}份`,
]

function buyerLimits(setting: BuyerLimitSetting | undefined, who: string, countedBy: string) {
  const { limitCardDays: days, limitCardNum: most, limitTripMaxNum: daily } = setting ?? {}
  return [
    areSet(days, most) && `${who}${countedBy}每${days}天限购${most}份`,
    areSet(daily) && `${who}每个游玩日限购${daily}份`,
  ]
}

export interface ServiceItem {
  label: string
  text: string
  /** What the summary says of it. */
  summary: string
  /** In the buyer's favour. */
  isGood: boolean
}

const SHARE_REWARD: ServiceItem = {
  label: '分享奖励',
  text: '其他用户通过您分享的页面购买，您可获得分享奖励',
  summary: '分享有奖励',
  isGood: true,
}

/** What a buyer should know of a product. */
export function serviceItems(product: Terms): ServiceItem[] {
  const { aheadDays, limitType, purchaseQuantiyAtMost: most, purchaseQuantiyAtLeast } = product
  const isTicket = isOfType(product, 'ticket')
  const postage = postageOf(product)
  const refund = refundRuleOf(product)

  const item = (label: string, text: unknown, more?: Partial<ServiceItem>) =>
    text ? [{ label, text: String(text), summary: String(text), isGood: false, ...more }] : []
  const limit = (label: string, phrases: unknown[]) =>
    item(label, join('\n', ...phrases), { summary: label })

  const isPerOrder = isTicket ? Number(most) > 0 : limitType === 2 && areSet(most)
  const perPerson = limitType === 1 && areSet(most) && `每人限购${most}单`
  return [
    rewardsSharing(product) ? [SHARE_REWARD] : [],
    item('运费模式', postage, { isGood: !postage.includes('到付') }),
    item('预订规则', aheadDays && `需提前${aheadDays}天预订`),
    item('订单数量限购', isPerOrder && `每单限购${most}份`),
    limit('ID限购', isTicket ? idLimits(product) : [perPerson]),
    limit('预订人限购', isTicket ? buyerLimits(product.purchaserSetting, '预订人', '下单日') : []),
    limit('游客限购', isTicket ? buyerLimits(product.visitorSetting, '游客', '下单日') : []),
    item('起购规则', Number(purchaseQuantiyAtLeast) > 1 && `${purchaseQuantiyAtLeast}份起购`),
    item('退款规则', refund, { summary: refund.split(' · ')[0], isGood: !refund.startsWith('不') }),
    item('余额支付', product.useBalancePay && '可余额支付'),
  ].flat()
}

export const areaNames = (areas: { areaName: string }[]) =>
  areas.map(({ areaName }) => areaName).join('、')

function buyerRule(setting: BuyerLimitSetting | undefined, who: string) {
  if (setting?.needRealName !== 1) return ''
  const { limitSex, ageCalculationType, limitAgeRanges, limitAreaCodes: areas } = setting
  const ages = limitAgeRanges?.map(({ min, max }) => `${min}~${max}岁`).join('、')
  return join(
    '，',
    '实名制购票',
    limitSex && `仅限${limitSex === 1 ? '女士' : '男士'}进行购买`,
    ageCalculationType && ages && `${ages}可购买`,
    Array.isArray(areas) && `${areaNames(areas)}受到地区购买限制，具体情况请联系当地景区`,
    ...buyerLimits(setting, who, '身份证'),
  )
}

function saleHours({ saltBeginTime, payBeginTime, payEndTime }: Terms, now: number) {
  if (!saltBeginTime) return ''
  const hasBegun = now >= momentOf(saltBeginTime)
  const start = hasBegun ? payBeginTime && `${payBeginTime}起售` : `${saltBeginTime}开始销售`
  return join('，', start, payEndTime && `${payEndTime}停止销售`)
}

/** The rows of a ticket's table of purchase rules. */
export function ticketRules(product: Terms, now = serviceTime()) {
  const { aheadDays, latestPayTime, areaSwitch, areaCodes } = product
  const { purchaseQuantiyAtMost: most, purchaseQuantiyAtLeast: least } = product
  const limitsAreas = areaSwitch === 1 && Array.isArray(areaCodes)
  return Object.entries({
    售票时间: saleHours(product, now),
    提前预订: aheadDays && `需要提前${aheadDays}天预订门票`,
    当日购票: latestPayTime && `最晚${latestPayTime}可购今日票`,
    订单限购: most && `每单限购数量${most}份`,
    按ID限购: join('，', ...idLimits(product)),
    订单起购: least && `每单起购数量${least}份`,
    来源地限购: limitsAreas && `${areaNames(areaCodes)}受到购买限制，具体情况请联系当地景区`,
    预订人限购: buyerRule(product.purchaserSetting, '预订人'),
    游客限购: buyerRule(product.visitorSetting, '游客'),
  }).flatMap(([th, td]) => (td ? [{ th, td: String(td) }] : []))
}
