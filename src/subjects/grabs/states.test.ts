/*
 * Checks the countdown figures and the look of a grabbed coupon, with each case changing a few
 * fields of one valid, unused coupon.
 */
import { expect, test } from 'vitest'
import type { GroupCoupon } from './api'
import { countdownOf, lookOf } from './states'

test('a countdown drops the started second', () => {
  // 93,784,900 ms is 1 day, 2 hours, 3 minutes, 4 seconds and 900 ms; the 900 ms are dropped.
  expect(countdownOf(93_784_900).flat().join(' ')).toBe('1 天 02 时 03 分 04 秒')
})

const VALID = '有效期至2030-06-01 23:59'

test.each<[Partial<GroupCoupon>, string | undefined, string, boolean]>([
  [{}, 'qsy', VALID, true],
  [{ source: '{"type":' }, 'qsy', VALID, false],
  [{ useStartTime: '2030-05-02 08:00:00' }, 'wks', '2030-05-02 08:00后可使用', false],
  [{ status: 1 }, 'ysy', VALID, false],
  [{ status: 4 }, 'ffsb', '不符合发券规则，券已作废', false],
  [{ status: 6 }, 'ffsb', '券已作废，详情请咨询客服', false],
  [{ status: 9 }, undefined, VALID, false],
])('a grabbed coupon with %o', (more, stamp, note, leadsOn) => {
  const coupon = {
    couponName: '',
    spent: 0,
    price: 0,
    status: 0,
    useStartTime: '2030-05-01 00:00:00',
    useEndTime: '2030-06-01 23:59:59',
    source: '{"type":"scenic","sourceId":"1"}',
  }
  // Month 4 is May, so the moment equals the default start, which must already count as usable.
  const look = lookOf({ ...coupon, ...more }, new Date(2030, 4, 1).getTime())
  expect([look.stamp, look.note, Boolean(look.target)]).toEqual([stamp, note, leadsOn])
})
