/*
 * Derives the wording of legacy orders: the card in the list, the head of a detail page, and the
 * rows of facts below it. `isGroup` separates unpaid groups from single orders, while `isPresale`
 * and `awaitsBalance` pick the presale wording before the ordinary status tables are consulted.
 * Prices and presale terms come from `goods`. A fact whose value is false or undefined stays in
 * the returned list, and `presentFacts` can sort it out afterwards.
 */
import type { Fact } from '@/utils/facts'
import {
  type LegacyGroupOrder,
  type LegacyMallOrder,
  type LegacyOrder,
  LegacyStatus,
  type PickupPoint,
} from './api'
import { isPresale, listedGoods, presaleOf, yuan } from './goods'

export const isGroup = (entry: LegacyMallOrder) => Boolean(entry.orderList?.length)
export const isPickup = (order: LegacyOrder) => order.orderType === 1

const awaitsBalance = ({ status }: LegacyOrder) =>
  status === LegacyStatus.balanceDue || status === LegacyStatus.closed

/**
 * For a presale `payPrice` is not the whole cost, so the amount comes from `presellPrice`.
 */
const paidFor = (order: LegacyOrder) => (isPresale(order) ? order.presellPrice : order.payPrice)

const STATES: Record<string, string> = { 0: '待发货', 1: '待收货', 2: '待评价', 3: '已完成' }

/** What the card of the list says. */
export function cardOf(entry: LegacyMallOrder) {
  const goods = listedGoods(entry)
  const [first] = entry.orderList ?? []
  if (first) {
    // The first order speaks for the group: only a presale of type 2 asks for a deposit.
    const state = isPresale(first) && presaleOf(first)?.presell_type === 2 ? '待付定金' : '待付款'
    return {
      goods,
      state,
      title: entry.groupOrderSn,
      count: entry.totalNum ?? 0,
      amount: entry.payPrice,
    }
  }
  // A status outside `STATES`, such as 9 or 10, leaves the card without a state.
  return {
    goods,
    state: entry.status === LegacyStatus.refunded ? '已退款' : STATES[String(entry.status)],
    title: entry.merchant?.merName,
    count: goods.reduce((sum, { count }) => sum + count, 0),
    amount: paidFor(entry),
  }
}

/** The head of a detail page. */
export interface Standing {
  /** A deadline is drawn with a clock, a refund in grey. */
  kind?: 'deadline' | 'refund'
  title?: string
  note?: string
  steps?: string[]
  /** The index of the last step that is reached. */
  reached?: number
}

const DELIVERY_STEPS = ['待付款', '待发货', '待收货', '待评价', '已完成']
const PICKUP_STEPS = ['待付款', '待核销', '待评价', '已完成']
const DELIVERY_REACHED: Record<string, number> = { 0: 1, 9: 1, 1: 2, 2: 3, 3: 4 }
/**
 * Places are indexes into `PICKUP_STEPS`, which has no shipping step: statuses 0, 9 and 1 all stay
 * at "待核销", and the later ones lie one lower than for delivery. Changing a step list means
 * changing its table too.
 */
const PICKUP_REACHED: Record<string, number> = { 0: 1, 9: 1, 1: 1, 2: 2, 3: 3 }

const deadline = (title?: string, time?: string): Standing => ({
  kind: 'deadline',
  title,
  note: `请在${time ?? ''}前完成支付,超时订单将自动取消`,
})

export function groupStanding({
  orderList,
  cancelTime,
  addTimeY,
  createTime,
}: LegacyGroupOrder): Standing {
  const first = orderList?.[0]
  // Without orders the kind of purchase is unknown, so only the deadline is shown, with no title.
  if (!first) return deadline(undefined, cancelTime)
  if (isPresale(first))
    return deadline(presaleOf(first)?.presell_type === 1 ? '待支付' : '待付定金', cancelTime)
  // `join` turns a missing part into an empty string, and `trim` removes the space it leaves.
  const note = [addTimeY, createTime].join(' ').trim()
  return { title: `请在${cancelTime ?? ''}前完成支付!`, note, steps: DELIVERY_STEPS, reached: 0 }
}

export function orderStanding(order: LegacyOrder): Standing {
  const { status, payTime: note } = order
  // Must come before the status tables, which have no entry for 10 or 11. Such a presale shows a
  // deadline and no steps.
  if (isPresale(order) && awaitsBalance(order))
    return deadline(
      status === LegacyStatus.closed ? '交易已关闭' : '待付尾款',
      presaleOf(order)?.finalEndTime,
    )
  if (status === LegacyStatus.refunded)
    return { kind: 'refund', title: '已为您退款,感谢您的支持', note }
  const [steps, places] = isPickup(order)
    ? [PICKUP_STEPS, PICKUP_REACHED]
    : [DELIVERY_STEPS, DELIVERY_REACHED]
  // Status 0 takes its title from the second step, so a pickup reads "待核销" where a delivery reads
  // "待发货".
  const titles: typeof STATES = { ...STATES, 0: steps[1], 9: '等待其他人参加拼团' }
  return { title: titles[String(status)], note, steps, reached: places[String(status)] ?? 0 }
}

/**
 * An order that is refunded, waits for its balance or is closed cannot be written off, even if it
 * is a pickup.
 */
export const canBeWrittenOff = (order: LegacyOrder) =>
  isPickup(order) && order.status !== LegacyStatus.refunded && !awaitsBalance(order)

/** "周六,周日,09:00-17:00" */
export function pickupHours({ mer_take_day, mer_take_time }: PickupPoint) {
  // Days start at 1, `charAt` at 0: "6" takes index 5, which is "六". Each day carries its own
  // comma, so the hours can follow directly.
  const days = (mer_take_day ?? []).map((day) => `周${'一二三四五六日'.charAt(Number(day) - 1)},`)
  return (days.length === 7 ? '每日：' : days.join('')) + (mer_take_time ?? []).join('-')
}

const PAY_TYPES = ['余额支付', '微信支付', '微信支付', '微信支付', '支付宝支付', '支付宝支付']

export const courierFacts = (order: LegacyOrder): Fact[] => [
  ['配送方式：', '送货'],
  ['配送员：', order.deliveryName],
  ['联系电话：', order.deliveryId],
]

export const groupFacts = (group: LegacyGroupOrder): Fact[] => [
  ['订单编号：', group.groupOrderSn, 'copied'],
  ['下单时间：', group.createTime],
  ['支付状态：', '未支付'],
  ['商品总额：', yuan(group.totalPrice)],
]

/**
 * Without a `payType` the index is -1, which gives undefined and so no payment method.
 */
export const orderFacts = (order: LegacyOrder): Fact[] => [
  ['订单编号：', order.orderSn, 'copied'],
  ['下单时间：', order.createTime],
  ['支付状态：', '已支付'],
  ['支付时间：', order.payTime],
  ['商品总额：', yuan(order.totalPrice)],
  ['支付方式：', PAY_TYPES[order.payType ?? -1]],
  ['买家留言：', order.mark],
]

export function amountFacts(entry: LegacyMallOrder): Fact[] {
  const { payPostage, couponPrice } = entry
  // A group is judged by the coupon's amount, a single order by its `couponId`, so an order can
  // show a deduction of ￥0.
  const hasCoupon = isGroup(entry) ? Number(couponPrice) > 0 : Boolean(entry.couponId)
  return [
    ['运费：', Number(payPostage) > 0 && !isPickup(entry) && `+${yuan(payPostage)}`],
    ['优惠券抵扣：', hasCoupon && `-${yuan(couponPrice)}`],
    ['积分抵扣：', Boolean(entry.integral) && `-${yuan(entry.integralPrice)}`],
    ['实付款：', yuan(isGroup(entry) ? entry.payPrice : paidFor(entry)), 'total'],
  ]
}
