import type { WidgetSettings } from '@/subjects/layouts/widgets'
import { momentOf } from '@/utils/time'

/** What a countdown says at a moment, and the hours, minutes and seconds left, if any. */
export function phaseAt(
  { text = '', startTime, endTime }: WidgetSettings['McCountdown']['value'],
  now: number,
) {
  const [start, end] = [startTime, endTime].map((time) => momentOf(time ?? ''))
  const isOver = !(now < end) || Number.isNaN(start)
  if (isOver) return { label: `${text}已经结束` }
  const isWaiting = now < start
  return {
    label: `距${text}${isWaiting ? '开始' : '结束'}`,
    rest: clock((isWaiting ? start : end) - now),
  }
}

function clock(milliseconds: number) {
  const seconds = Math.ceil(milliseconds / 1000)
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map((part) =>
    String(part).padStart(2, '0'),
  )
}
