/*
 * Turns a session's phase and status, or a grabbed coupon's record, into the texts, stamp and
 * target to show. The caller passes in the current time or the phase, so nothing here reads a
 * clock.
 */
import { parseJson } from '@/platform/query'
import { fixZero, formatDate } from '@/utils/filters'
import { type Phase, phaseOf } from '../coupons/rules'
import type { Jump } from '../targets/api'
import { cpStatus, type GrabSession, type GroupCoupon } from './api'

/** Each figure of a countdown with its unit. */
export function countdownOf(milliseconds: number) {
  // Counts whole units in the total. The remainders below take off what larger units show:
  // 93,784,900 ms holds 26 hours, and 26 % 24 leaves 2.
  const whole = (unit: number) => Math.floor(milliseconds / unit)
  return [
    [String(whole(86_400_000)), '天'],
    [fixZero(whole(3_600_000) % 24), '时'],
    [fixZero(whole(60_000) % 60), '分'],
    [fixZero(whole(1000) % 60), '秒'],
  ]
}

/** What a session says, and its button. Before the start, the countdown is its line. */
export function grabTexts(phase: Phase, status: number) {
  // Phase goes before status, so an ended session says so even when it is sold out.
  if (phase === 'ended') return { line: '活动已结束', label: '本期活动已结束' }
  // The empty line is falsy, which makes sessionNote fall back to the opening time.
  if (phase === 'early')
    return { line: '', label: status === cpStatus.unknown ? '抢券' : '尚未开始' }
  if (status === cpStatus.soldOut)
    return { line: '券已抢完，可在【券包】查看抢到的券', label: '券已抢完' }
  return { line: '活动火爆进行中!', label: status === cpStatus.grabbed ? '券已抢到' : '抢券' }
}

/** What the list says of a session. */
export const sessionNote = ({ startTime, endTime }: GrabSession, now: number) =>
  grabTexts(phaseOf(now, startTime, endTime), cpStatus.unknown).line ||
  `${formatDate(startTime, 'MM-dd hh:mm')} 开抢`

const VOID = { stamp: 'ffsb', name: '已作废', note: '券已作废，详情请咨询客服' }

const LOOKS: Partial<Record<number, { stamp: string; name: string; note?: string }>> = {
  0: { stamp: 'qsy', name: '去使用' },
  1: { stamp: 'ysy', name: '已使用' },
  2: { stamp: 'ygq', name: '已过期' },
  3: { stamp: 'ffz', name: '发放中', note: '正在发券中，请稍候' },
  4: { ...VOID, note: '不符合发券规则，券已作废' },
  5: VOID,
  6: VOID,
}

const toMinute = (time: string) => formatDate(time, 'yyyy-MM-dd hh:mm')

/** How a grabbed coupon shows, and where a tap on it leads. */
export function lookOf({ status, useStartTime, useEndTime, source }: GroupCoupon, now: number) {
  const isEarly = phaseOf(now, useStartTime) === 'early'
  const look = status === 0 && isEarly ? { stamp: 'wks', name: '未开始' } : LOOKS[status]
  // The look is spread after the default note, so its own note wins. A status outside the table
  // spreads nothing, leaving stamp and name undefined.
  return {
    note: isEarly ? `${toMinute(useStartTime)}后可使用` : `有效期至${toMinute(useEndTime)}`,
    ...look,
    isHighlighted: status === 0 || status === 3,
    target: status === 0 && !isEarly ? parseJson<Jump>(source) : undefined,
  }
}
