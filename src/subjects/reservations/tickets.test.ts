import { expect, test } from 'vitest'
import type { ProductRecord } from '../products/api'
import { offerOf, purchaseNotice, refundRules } from './tickets'

const [past, recent, future] = ['2020', '2021', '2120'].map((year) => `${year}-01-01 00:00:00`)
const sale = { openSeckill: 2, seckillStartTime: past, seckillEndTime: future, seckillPrice: 1500 }
const group = { joinCollageActivity: 1, useStartTime: past, collageActivityPrice: 1200 }

test.each([
  [{}, { yuan: 19.9, unit: '起', word: '购 买' }],
  [{ currentPrice: 0 }, { yuan: undefined }],
  [{ ...sale, openSeckill: 4 }, { yuan: 19.9 }],
  [
    { ...sale, ...group, useEndTime: recent },
    { name: '限时折扣价', yuan: '15.00', word: '折 扣' },
  ],
  [
    { ...sale, ...group, useEndTime: future },
    { name: '拼团价', yuan: '12.00', word: '拼 团' },
  ],
])('the offer of a ticket, case %#', (more, offer) => {
  expect(offerOf({ currentPrice: 1990, ...more } as ProductRecord)).toMatchObject(offer)
})

const lines = (sections: { label: string; text: string }[]) =>
  sections.flatMap(({ label, text }) => `${label} ${text}`.split('\n'))

test('the purchase notice names limits only of those who buy with an identity card', () => {
  const limits = {
    limitSex: 2,
    limitAgeRanges: [
      { min: 6, max: 12 },
      { min: 60, max: 70 },
    ],
    canAreaCodes: [{ areaName: '澜川市' }],
    limitAreaCodes: [],
    limitTripMaxNum: 2,
  }
  const notice = { purchaserSetting: limits, visitorSetting: { ...limits, needRealName: 1 } }
  expect(lines(purchaseNotice(notice))).toEqual([
    '入园方式 扫描识别二维码入园。',
    '游客限购 实名制购票;',
    '仅限男士进行购买;',
    '仅6岁-12岁、60岁-70岁可购买；',
    '仅澜川市可购买；',
    '游客每个游玩日限购 2 份;',
  ])
})

test.each([
  [
    { returnSet: 0, expireSetting: 1, autoCheckDays: 3 },
    '退款模式 不可退款|自动检票 过期3日自动检票',
  ],
  [{ returnSet: 1, returnDays: 0 }, '退款模式 可退款|可退天数 游玩日当日可退'],
  [{ returnSet: 2, returnDays: 2 }, '退款模式 可退款，需要审核|可退天数 距离游玩日2天可退'],
])('the refund rules of %o', (notice, text) => {
  expect(lines(refundRules(notice)).join('|')).toBe(text)
})
