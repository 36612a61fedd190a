import type { Fact } from '@/utils/facts'
import { fixZero, fmtPhone, formatDate } from '@/utils/filters'
import { isOfType, priceText } from '../products/sale'
import { skuText } from '../products/texts'
import type { OrderProductAttribute, OrderRecord } from './api'
import { OrderStatus } from './orderDicts'
import { isInRefund } from './orderState'

// What the page of one order says, block by block.

const BOX = 9

export const isBox = (order: OrderRecord) => Number(order.businessTypeId) === BOX

export const isBoxRefund = (order: OrderRecord) =>
  isBox(order) && isInRefund(order) && order.status !== OrderStatus.refundAsked

/** The order that is used or delivered: for a mystery box that of its prize, if it has one. */
export function fulfilled(order: OrderRecord) {
  if (!isBox(order)) return order
  return isBoxRefund(order) ? undefined : (order.subOrderDetail ?? undefined)
}

/** A mystery box shows the codes, the address and the parcel of its prize. */
export function withPrize(order: OrderRecord): OrderRecord {
  if (!isBox(order)) return order
  const { subOrderDetail: prize } = order
  const { orderTripList, ticketCode, receiptInfo, logisticsNum } = prize ?? {}
  const businessTypeId = prize?.businessTypeId ?? Number(prize?.businessType)
  const subOrderDetail = prize && { ...prize, businessTypeId }
  return { ...order, orderTripList, ticketCode, receiptInfo, logisticsNum, subOrderDetail }
}

/** Whom goods are sent to: those of a package may have been booked by somebody else. */
export const receiverOf = ({ receiptInfo, purchaserName, purchaserPhone }: OrderRecord) => ({
  ...receiptInfo,
  name: receiptInfo?.name || purchaserName,
  phone: receiptInfo?.phone || purchaserPhone,
})

/** "28分05秒" */
export function surplusTime(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000)
  if (!(seconds > 0)) return '00:00:00'
  return `${fixZero(Math.floor(seconds / 60) % 60)}分${fixZero(seconds % 60)}秒`
}

const yuan = (fen?: number) => priceText(fen) && `¥${priceText(fen)}`
const termsOf = (order?: OrderRecord | null): OrderProductAttribute =>
  order?.orderProductAttribute ?? {}

/** "09:00" */
const clockTime = (time = '') => time.slice(0, 5)

const timeSlot = ({ periodStartTime, periodEndTime }: OrderProductAttribute) =>
  periodStartTime && `${clockTime(periodStartTime)}-${clockTime(periodEndTime)}`

/** "2025/05/01 - 2025/06/30" */
export const validityRange = ({ validityStartTime, validityEndTime }: OrderProductAttribute) =>
  validityStartTime &&
  validityEndTime &&
  [validityStartTime, validityEndTime].map((day) => formatDate(day, 'yyyy/MM/dd')).join(' - ')

const validityDay = ({ validityStartTime, validityEndTime }: OrderProductAttribute) =>
  [...new Set([validityStartTime, validityEndTime])].filter(Boolean).join(' 至 ')

const discount = ({ discountPrice }: OrderRecord): Fact => [
  '优惠金额:',
  discountPrice > 0 && `-${yuan(discountPrice)}`,
]

const unitPrice = ({ currentPrice, quantity }: OrderRecord, nights = 1): Fact => [
  '商品单价:',
  yuan(Math.round(currentPrice / quantity / nights)),
]

const amounts = (order: OrderRecord): Fact[] => [
  ['商品数量:', order.quantity && `x${order.quantity}`],
  unitPrice(order),
  discount(order),
  order.discountPrice > 0
    ? ['实付金额:', yuan(order.paidPrice), 'total']
    : ['订单金额:', yuan(order.currentPrice), 'total'],
]

function stayFacts(order: OrderRecord): Fact[] {
  const nights = order.hotelSpecification || 1
  return [
    unitPrice(order, nights),
    ['入住日期:', formatDate(order.useStartTime, 'MM月dd日')],
    ['离店日期:', `${formatDate(order.useEndTime, 'MM月dd日')} 共${order.quantity}间${nights}晚`],
    discount(order),
    ['实付款:', yuan(order.paidPrice), 'total'],
  ]
}

function factsOfType(order: OrderRecord): Fact[] {
  const terms = termsOf(order)
  if (isOfType(order, 'hotel')) return stayFacts(order)
  if (isOfType(order, 'goods')) return [['商品规格:', skuText(order.skuName)], ...amounts(order)]
  if (isOfType(order, 'ticket'))
    return [
      ...amounts(order),
      ['游玩日期:', terms.useDayRulesType === 0 ? terms.useDayRulesTypeStr : order.useStartTime],
      ['游玩时段:', timeSlot(terms)],
      ['使用有效期：', validityRange(terms)],
    ]
  if (isOfType(order, 'voucher'))
    return [
      ...amounts(order),
      ['有效期:', validityDay(terms)],
      ['截止退款:', Boolean(order.returnSet) && terms.returnableEndTime],
    ]
  return []
}

export const productFacts = (order: OrderRecord): Fact[] => [
  ...factsOfType(order),
  ['退款金额:', order.status === OrderStatus.refunded && yuan(order.refundMoney)],
]

export function roomText(order: OrderRecord) {
  const { hotelRoomType, hotelLabel } = termsOf(order)
  return hotelRoomType && [hotelRoomType, hotelLabel].filter(Boolean).join(' | ')
}

export const boxFacts = (order: OrderRecord): Fact[] => [
  ['商品名称', order.productName],
  ['盲盒订单号', order.orderId],
  ['盲盒价格', yuan(order.paidPrice)],
  ['退款时间', isBoxRefund(order) && order.refundApply?.refundApplyTime],
]

/** None before the box is paid, and none once it is refunded. */
export function prizeFacts(box: OrderRecord): Fact[] {
  if (!isBox(box) || box.status < OrderStatus.paid || isBoxRefund(box)) return []
  const { boxProductInfo: product, subOrderDetail: prize } = box
  const won: Fact[] = [
    ['商品名称', product?.productName],
    ['商品数量', `x${product?.quantity ?? box.quantity}`],
    ['商品价格', yuan(product?.price)],
  ]
  if (box.status < OrderStatus.exchanged) return won
  const isTicket = prize && isOfType(prize, 'ticket')
  return [
    ...won,
    ['商品小计', yuan(prize?.paidPrice)],
    ['交易状态', box.orderStatusName],
    ['订单编号', prize?.orderId],
    ['下单时间', box.orderTime],
    ['游玩时间', isTicket && [prize?.useStartTime, timeSlot(termsOf(prize))].join(' ').trim()],
  ]
}

export const bookerFacts = ({ purchaserName, purchaserPhone }: OrderRecord): Fact[] => [
  ['预订人:', purchaserName],
  ['手机号:', fmtPhone(purchaserPhone)],
]

/** The visitors of a ticket, or the guests of a room. */
export function personsOf(order: OrderRecord) {
  const role = isOfType(order, 'ticket') ? '游客' : isOfType(order, 'hotel') && '入住人'
  if (!role || !order.orderPersonList?.length) return undefined
  const facts = order.orderPersonList.map(({ name }, index): Fact => [`${role}${index + 1}:`, name])
  return { title: `${role}信息`, facts }
}

export const numberFacts = (order: OrderRecord): Fact[] => [
  ['父订单编号:', order.parentId, 'copied'],
  ['订单编号:', order.orderId, 'copied'],
  ['下单时间:', order.orderTime],
  ['支付编号:', order.payNo],
  ['支付时间:', order.payNo && order.payTime],
  ['完成时间:', order.completeTime],
]

/** Which codes show; what a gate would take is hidden while the money may go back. */
export function codeKind(order: OrderRecord) {
  if (order.couponCodeList?.length) return 'plain'
  if (isInRefund(order)) return undefined
  if (order.orderTripList?.length) return 'trips'
  return order.ticketCode?.length ? 'tickets' : undefined
}

const AT_THE_GATE: number[] = [OrderStatus.toCheck, OrderStatus.checked, OrderStatus.expired]

export function ticketNote(order: OrderRecord) {
  const needsId = isOfType(order, 'ticket') && order.realName && AT_THE_GATE.includes(order.status)
  const typed = order.ticketCode?.[0]?.assistCode ? '或券码' : ''
  return `凭${needsId ? '身份证、' : ''}二维码${typed}到商家进行消费`
}

/** The date line of the voucher that a text message opens. */
export function voucherDateLine(order: OrderRecord) {
  const { periodStartTime, periodEndTime, validityStartTime, validityEndTime } = termsOf(order)
  const day = (moment: string) => formatDate(moment, 'yyyy年MM月dd日')
  if (isOfType(order, 'ticket') && order.useStartTime) {
    const [from, to] = [periodStartTime, periodEndTime].map(clockTime)
    return `预计游玩日期：${day(order.useStartTime)}${from && to && ` ${from}至${to}`}`
  }
  return isOfType(order, 'voucher') && validityStartTime && validityEndTime
    ? `有效日期：${day(validityStartTime)}-${day(validityEndTime)}`
    : ''
}
