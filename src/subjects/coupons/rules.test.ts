import { expect, test } from 'vitest'
import type { ActivitySeason, CardActivity, SeasonCoupon } from './activities.api'
import { listedPhaseOf, placesOf } from './centre'
import { groupedCode, thresholdText } from './promo'
import { isInArea } from './range'
import { evaluate, type Mode } from './rules'

const NOON = '2030-05-01 12:00:00'
const [BEFORE, AFTER] = ['2030-05-01 11:59:59', '2030-05-01 12:00:01']
const now = new Date(2030, 4, 1, 12, 0, 0, 700).getTime()

const coupon = (more: Partial<SeasonCoupon> = {}): SeasonCoupon => ({
  couponId: '1',
  hmId: '7',
  couponDenomination: 2000,
  couponQuantity: '10',
  usedStock: 9,
  receiveQuantityLimit: 5,
  receiveQuantityNum: '0',
  receiveQuantityDayNum: '0',
  isShowReceiveNum: 1,
  ...more,
})

const stateOf = (mode: Mode, season: Partial<ActivitySeason>, more: Partial<CardActivity> = {}) =>
  evaluate(
    { id: '1', activityName: '', hms: [{ hmName: '', coupons: [coupon()], ...season }], ...more },
    now,
    mode,
  )

/** The buttons; one that is disabled stands in brackets. */
const buttons = (...args: Parameters<typeof stateOf>) =>
  stateOf(...args)
    .seasons.flatMap(({ coupons }) => coupons)
    .map(({ btnText, disabled }) => (disabled ? `[${btnText}]` : btnText))
    .join(' ')

test.each<[Partial<SeasonCoupon>, string, string]>([
  [{ grantBeginTime: AFTER }, '[未开始]', ''],
  [{ grantEndTime: BEFORE }, '[已结束]', ''],
  [{ grantBeginTime: NOON, grantEndTime: NOON }, '可领5张', '领'],
  [{ usedStock: 10 }, '[已抢完]', ''],
  [{ isShowReceiveNum: 0 }, '领券', '领'],
  [{ receiveQuantityDayLimit: null, receiveQuantityNum: 2 }, '已领2张', '领'],
  [{ receiveQuantityNum: '5' }, '[已领5张]', '[已领]'],
  [{ receiveQuantityLimit: 1 }, '领券', '领'],
  [{ receiveQuantityLimit: 1, receiveQuantityNum: 1 }, '[已领取]', '[已领]'],
  [{ receiveQuantityDayLimit: 2 }, '今日可领2张', '领'],
  [
    { receiveQuantityDayLimit: 2, receiveQuantityDayNum: 1, receiveQuantityNum: 1 },
    '今日已领1张',
    '领',
  ],
  [
    { receiveQuantityDayLimit: 2, receiveQuantityDayNum: 2, receiveQuantityNum: 2 },
    '[今日已领2张]',
    '[已领]',
  ],
  [{ receiveQuantityDayLimit: 3, receiveQuantityLimit: 2 }, '可领2张', '领'],
])('a coupon with %o reads %s, and compact "%s"', (more, full, compact) => {
  const season = { coupons: [coupon(more)] }
  expect([buttons('full', season), buttons('compact', season)]).toEqual([full, compact])
})

const capped = (claimed: number) => ({
  singleReceiveAmountMax: 5000,
  singleReceiveAmount: claimed,
  coupons: [coupon(), coupon({ couponDenomination: 500 })],
})

test.each<[Partial<ActivitySeason>, string, string]>([
  [{ hmStartTime: AFTER }, `惠民季将于${AFTER}开始`, ''],
  [{ hmEndTime: BEFORE }, '惠民季已结束', ''],
  [capped(4500), '', '[领] 领'],
  [capped(4550), '已领取45.5元，惠民季领取上限为50元', '[领] [领]'],
  [capped(5000), '已领取50元达到上限', '[领] [领]'],
  [{ singleReceiveDayMax: '2', singleReceiveDay: 2 }, '今日已领取2次达到上限', '[领]'],
])('season %# has its tip', (season, tip, compact) => {
  expect(stateOf('full', season).seasons[0].tipText).toBe(tip)
  expect(buttons('compact', season)).toBe(compact)
  for (const one of stateOf('compact', season).seasons.flatMap(({ coupons }) => coupons))
    expect(one.disabledForHmRestrict).toBe(one.disabled)
})

test.each<[Partial<CardActivity>, string, string]>([
  [{ beginTime: AFTER }, '[可领5张]', ''],
  [{ endTime: BEFORE }, '[可领5张]', ''],
  [{ isAppointRange: 1 }, '[可领5张]', '[领]'],
  [{ isAppointRange: 1, userClockInFlag: true }, '可领5张', '领'],
])('an activity with %o', (more, full, compact) => {
  expect([buttons('full', {}, more), buttons('compact', {}, more)]).toEqual([full, compact])
})

test('a season without coupons is skipped', () => {
  const hms = [
    { hmName: '', coupons: [] },
    { hmName: '', coupons: null },
    { hmName: '', coupons: [coupon()] },
  ]
  expect(stateOf('full', {}, { hms }).seasons.map(({ hmId }) => hmId)).toEqual(['7'])
})

test('the centre reads times to the minute, and broken places as none', () => {
  const summary = { id: '1', name: '', beginTime: '2030-05-01 12:00:30' }
  expect(listedPhaseOf(summary, now)).toBe('running')
  const places = ['["澜川","云岫"]', '["澜川', '7', ''].map((address) =>
    placesOf({ ...summary, address }),
  )
  expect(places).toEqual(['澜川，云岫', '', '', ''])
})

test('a range is its circles, to ten metres, and its boundaries', () => {
  const north = (metres: number) => ({ longitude: 120, latitude: 36 + metres / 111_319.5 })
  const circle = { locations: [north(0)], centralRange: 500 }
  const path = [
    [119, 37],
    [121, 37],
    [120, 39],
  ].map(([longitude, latitude]) => ({ longitude, latitude }))
  expect([494, 496].map((metres) => isInArea(circle, north(metres)))).toEqual([true, false])
  expect(isInArea({ ...circle, boundary: [{ path }] }, north(200_000))).toBe(true)
  expect(isInArea({ boundary: [], locations: null }, north(0))).toBe(false)
})

test('a promo code shows in fours, and only the text "0" means any amount', () => {
  expect([' ab cdefghij', 'abcdefgh '].map(groupedCode)).toEqual(['abcd efgh ij', 'abcd efgh'])
  const lines = ['0', 0, '1050'].map((purchaseAbove) => thresholdText({ name: '', purchaseAbove }))
  expect(lines).toEqual(['任意金额可用', '', '满10.5元可用'])
})
