import { expect, test } from 'vitest'
import { refundRuleOf, serviceItems, ticketRules } from './terms'

test.each([
  [{ businessTypeId: '1', returnSet: 0, returnDays: 2 }, '不可退款'],
  [{ businessTypeId: '5', returnSet: 2, returnDays: 7 }, '可退款 · 需审核后退款'],
  [{ businessTypeId: '3', returnSet: 1, returnDays: 7 }, '可退款 · 无需审核 · 7天内可退款'],
  [
    { businessTypeId: 1, returnSet: 1, returnDays: 1, autoCheckDays: 0, expireSetting: 0 },
    '可退款 · 无需审核 · 距离游玩日1天可退，游玩日当日不可退 · 过期0日自动退票',
  ],
])('the refund rule of %j', (product, text) => {
  expect(refundRuleOf(product)).toBe(text)
})

test.each([
  [{ businessTypeId: '5', limitType: 1, purchaseQuantiyAtMost: 3 }, 'ID限购', '每人限购3单', false],
  [
    { businessTypeId: '5', limitType: 2, purchaseQuantiyAtMost: 3 },
    '订单数量限购',
    '每单限购3份',
    false,
  ],
  [{ businessTypeId: '1', purchaseQuantiyAtMost: 0, freeShipping: 0 }, '运费模式', '免运费', true],
  [{ purchaseQuantiyAtLeast: 1, freeShipping: 2 }, '运费模式', '顺丰快递到付', false],
  [
    {
      businessTypeId: '1',
      visitorSetting: { limitCardDays: 7, limitCardNum: 2, limitTripMaxNum: 1 },
    },
    '游客限购',
    '游客下单日每7天限购2份\n游客每个游玩日限购1份',
    false,
  ],
])('the one service item of %j', (product, label, text, isGood) => {
  expect(serviceItems(product)).toMatchObject([{ label, text, isGood }])
})

test("a ticket's rules stand in their order, and those that say nothing are left out", () => {
  const rules = ticketRules({
    saltBeginTime: '2999-01-01 09:00:00',
    payBeginTime: '08:00',
    payEndTime: '17:00',
    aheadDays: 0,
    limitIdDays: 0,
    limitIdNum: 0,
    purchaserSetting: { needRealName: 0, limitSex: 1 },
    visitorSetting: {
      needRealName: 1,
      limitSex: 1,
      ageCalculationType: 1,
      limitAgeRanges: [
        { min: 6, max: 18 },
        { min: 60, max: 120 },
      ],
      limitCardDays: 7,
      limitCardNum: 2,
    },
  })
  expect(rules.map(({ th, td }) => `${th} ${td}`)).toEqual([
    '售票时间 2999-01-01 09:00:00开始销售，17:00停止销售',
    '按ID限购 每人每0天限购0份',
    '游客限购 实名制购票，仅限女士进行购买，6~18岁、60~120岁可购买，游客身份证每7天限购2份',
  ])
  expect(ticketRules({})).toEqual([])
})
