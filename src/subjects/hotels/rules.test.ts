import { expect, test } from 'vitest'
import { bookingRuleText, cancelRuleUntil, cancelText, houseRules, inOutTimes } from './rules'

const dated = { cancelType: 1, aheadCancelDate: '2027-01-02', aheadCancelHours: '18:00' }

test.each([
  [dated, 'plan', '2027-01-02 18:00 前可取消'],
  [dated, 'room', '2027-01-02 18:00前可免费取消'],
  [dated, 'booking', '2027-01-02 18:00可以免费取消'],
  [{ cancelType: 2 }, 'plan', ''],
  [{ cancelType: 2 }, 'booking', '可以免费取消'],
  [{ ...dated, cancelType: 0 }, 'room', '该订单不可被取消更改，若未入住费用将不予退还'],
  [null, 'booking', '不可取消'],
  [cancelRuleUntil('2027-01-02 18:00:00'), 'order', '01月02日 18:00前可免费取消'],
  [cancelRuleUntil(''), 'order', '不可取消'],
] as const)('the cancel rule %j on the %s', (rule, screen, text) => {
  expect(cancelText(rule, screen)).toBe(text)
})

test('house rules count children only where they are welcome', () => {
  expect(houseRules({ childCapacity: 0 }, 'mustRead')[0].lines).toEqual([
    '该房型不可以携带儿童入住',
    '该房型不可以加床',
  ])
  const family = { childCapacity: 2, extraBed: true, extData: { extraBedContent: '折叠床' } }
  expect(houseRules(family, 'room')[0].lines).toEqual([
    '该房型允许携带儿童入住，',
    '每间客房最多容纳2名5岁及以下儿童，和成人共用现有床铺',
    '该房型可加折叠床',
  ])
})

test('a booking rule names only the limits that it has', () => {
  expect(bookingRuleText({ serialSheckinMin: 0, roomCountMax: 5 })).toBe(
    '最多预订5间，不支持凌晨预订',
  )
})

test('the times of arrival and departure are parted', () => {
  expect(inOutTimes('14:00以后&nbsp;&nbsp;12:00以前')).toEqual(['14:00以后', '12:00以前'])
  expect(inOutTimes('全天可入住')).toEqual(['全天可入住'])
})
