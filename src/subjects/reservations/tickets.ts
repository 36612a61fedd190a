import { serviceTime } from '@/platform/clock'
import { newPrice, price } from '@/utils/filters'
import type { BuyerLimitSetting, ProductRecord } from '../products/api'
import { isCollageActivity, salePrice } from '../products/sale'
import { areaNames, refundDaysOf } from '../products/terms'
import type { TicketNoticeRecord } from './api'

const SALE_WORDS: Record<number, string> = { 1: '秒 杀', 2: '折 扣', 3: '抢 购' }

/** The price of a ticket, none if it is free, and the word that asks to buy it. */
export function offerOf(ticket: ProductRecord, now = serviceTime()) {
  const { name, amount } = salePrice(ticket, now)
  if (name) {
    const word = isCollageActivity(ticket, now) ? '拼 团' : SALE_WORDS[ticket.openSeckill ?? 0]
    return { name, yuan: price(amount), word }
  }
  return { yuan: newPrice(ticket.currentPrice) || undefined, unit: '起', word: '购 买' }
}

export const isRefundable = ({ returnSet }: ProductRecord) => Number(returnSet) !== 0

const sections = (texts: Record<string, unknown>) =>
  Object.entries(texts).flatMap(([label, text]) => (text ? [{ label, text: String(text) }] : []))

function limitsOf(setting: BuyerLimitSetting | undefined, who: '预订人' | '游客') {
  if (setting?.needRealName !== 1) return ''
  const { limitSex, limitAgeRanges, canAreaCodes, limitAreaCodes } = setting
  const { limitCardDays, limitCardNum, limitTripMaxNum } = setting
  const ages = limitAgeRanges?.map(({ min, max }) => `${min}岁-${max}岁`).join('、')
  return [
    '实名制购票;',
    limitSex && `仅限${limitSex === 1 ? '女士' : '男士'}进行购买;`,
    ages && `仅${ages}可购买；`,
    who === '游客' && canAreaCodes?.length && `仅${areaNames(canAreaCodes)}可购买；`,
    limitAreaCodes?.length &&
      `${areaNames(limitAreaCodes)}受到地区购买限制。具体情况请联系当地景区;`,
    limitCardDays && limitCardNum && `${who}身份证每 ${limitCardDays} 天内限购 ${limitCardNum} 份;`,
    limitTripMaxNum && `${who}每个游玩日限购 ${limitTripMaxNum} 份;`,
  ]
    .filter(Boolean)
    .join('\n')
}

export function purchaseNotice(notice: TicketNoticeRecord) {
  const least = notice.purchaseQuantityAtLeast
  return sections({
    费用说明: notice.packageContent,
    使用说明: notice.useRule,
    入园方式: notice.enterWay || '扫描识别二维码入园。',
    交通信息: notice.trafficInfo,
    优待政策: notice.preferlInfo,
    订单起购: least && `每个订单起购数量 ${least} 份`,
    预订人限购: limitsOf(notice.purchaserSetting, '预订人'),
    游客限购: limitsOf(notice.visitorSetting, '游客'),
  })
}

const REFUND_MODES = ['不可退款', '可退款', '可退款，需要审核']

export function refundRules(notice: TicketNoticeRecord) {
  const { returnSet, returnDays, expireSetting, autoCheckDays } = notice
  return sections({
    退款模式: REFUND_MODES[returnSet ?? -1],
    可退天数: returnSet !== 0 && refundDaysOf(returnDays ?? 0),
    过期可退: expireSetting === 0 && `过期${autoCheckDays ?? 0}日自动退票`,
    自动检票: expireSetting === 1 && `过期${autoCheckDays ?? 0}日自动检票`,
  })
}
