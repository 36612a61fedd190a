// What the cards of a colour line make of its spots.

import type { LineSpot } from './api'

type Opening = Pick<LineSpot, `open${'Start' | 'End'}${'Month' | 'Time'}`>

export function openingText({ openStartMonth, openEndMonth, openStartTime, openEndTime }: Opening) {
  if (!openStartMonth) return ''
  const until = openEndMonth ? `~${openEndMonth}月` : '起'
  const months = openStartMonth === openEndMonth ? '全年开放' : `${openStartMonth}月${until}`
  return openStartTime && openEndTime ? `${months} ${openStartTime}~${openEndTime}` : months
}
