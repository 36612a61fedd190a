/*
 * Checks the texts, prices and marks that the list and detail pages derive from legacy orders.
 * `line` and `presale` build small records that the cases extend, and the results of `goods` and
 * `texts` are compared where both must agree on one order.
 */
import { expect, test } from 'vitest'
import { presentFacts } from '@/utils/facts'
import type { LegacyLine, LegacyOrder, Presale } from './api'
import { listedGoods, orderGoods, unpaidGoods } from './goods'
import { amountFacts, cardOf, groupStanding, orderStanding, pickupHours } from './texts'

/**
 * The three prices differ, so a result tells which field was read. `productNum` is a string, so
 * that a sum without conversion would show.
 */
const line = (productPresell?: Presale, more?: Partial<LegacyLine>): LegacyLine => ({
  productNum: '3',
  cartInfo: {
    productAttr: { price: 10 },
    productPresellAttr: { presell_price: 9 },
    productAssistAttr: { assist_price: 8 },
    productPresell,
  },
  ...more,
})
const presale = (presell_type: number, more?: LegacyOrder): LegacyOrder => ({
  activityType: 2,
  orderProduct: [line({ presell_type, delivery_type: 1, delivery_day: 5 })],
  ...more,
})

// The second column is the title, the third the name of the step reached. An unknown status such
// as 7 has no title and stays at the first step.
test.each<[LegacyOrder, string | undefined, string | undefined]>([
  [{ status: 0, orderType: 0 }, '待发货', '待发货'],
  [{ status: 0, orderType: 1 }, '待核销', '待核销'],
  [{ status: 9, orderType: 0 }, '等待其他人参加拼团', '待发货'],
  [{ status: 2, orderType: 1 }, '待评价', '待评价'],
  [{ status: 3, orderType: 0 }, '已完成', '已完成'],
  [{ status: -1 }, '已为您退款,感谢您的支持', undefined],
  [{ status: 7 }, undefined, '待付款'],
  [{ status: 10, activityType: 2 }, '待付尾款', undefined],
  [{ status: 11, activityType: 2 }, '交易已关闭', undefined],
])('%o reads %s, at the step %s', (order, title, step) => {
  // Refunds and presale deadlines have no `steps`, so their step is undefined whatever `reached`
  // defaults to.
  const { steps, reached = 0, ...standing } = orderStanding(order)
  expect([standing.title, steps?.[reached]]).toEqual([title, step])
})

// Type 1 is paid at once and has no stages; type 2 has a deposit and a balance, hence two.
test.each([
  [1, '待支付', '待付款', 0, '发货时间：支付成功后5天内'],
  [2, '待付定金', '待付定金', 2, '发货时间：支付尾款后5天内'],
])('an unpaid presale of type %i', (type, title, state, stages, promise) => {
  const group = { orderList: [presale(type)] }
  const [goods] = unpaidGoods(group.orderList[0])
  expect([groupStanding(group).title, cardOf(group).state]).toEqual([title, state])
  expect([goods.price, goods.stages.length, goods.notes]).toEqual([9, stages, [promise]])
})

// Status 11 closes the balance although it is itself due, and status 3 lies below `balanceDue`, so
// no stages are listed.
test.each([
  [10, 0, '阶段二：未开始'],
  [10, 1, '阶段二：等待买家付尾款'],
  [10, 2, '阶段二：交易已关闭'],
  [11, 1, '阶段二：交易已关闭'],
  [3, 1, undefined],
])(
  'the balance of a presale in state %i, itself in state %i: %s',
  (status, activeStatus, title) => {
    const [goods] = orderGoods(presale(2, { status, presellOrder: { activeStatus } }))
    expect(goods.stages[1]?.title).toBe(title)
  },
)

test('lines are counted as numbers, priced by their kind and marked', () => {
  const refunding = line(undefined, { isRefund: 1, refundNum: 1, isReply: 1 })
  const order = { status: 2, orderProduct: [refunding, line()] }
  // Two lines of "3" must give 6, not a joined "33".
  expect(cardOf(order).count).toBe(6)
  expect(orderGoods(order)[0].marks).toEqual(['退款中 x 2', '已评价'])
  // Kind 4 reads `activeSku`, which `line` leaves out, so the price is undefined rather than the
  // regular 10.
  const priceAs = (activity_type: number) => listedGoods({ ...order, activity_type })[0].price
  expect([0, 3, 4].map(priceAs)).toEqual([10, 8, undefined])
})

test('a presale that is picked up shows its whole price, and no freight', () => {
  // Freight is 8 but pickup suppresses it, and `presellPrice` wins over the `payPrice` of 20. The
  // facts that are false do not survive `presentFacts`.
  const order = presale(2, { orderType: 1, payPostage: 8, payPrice: 20, presellPrice: '99.50' })
  expect(presentFacts(amountFacts(order))).toEqual([['实付款：', '￥99.50', 'total']])
})

// Seven days collapse into one word; fewer are named one by one, and numeric strings work as
// numbers do.
test.each([
  [[1, 2, 3, 4, 5, 6, 7], '每日：09:00-17:00'],
  [['6', '7'], '周六,周日,09:00-17:00'],
])('the days %j read %s', (mer_take_day, text) => {
  expect(pickupHours({ mer_take_day, mer_take_time: ['09:00', '17:00'] })).toBe(text)
})
