/*
 * Words the time left before a live video starts.
 */
import { fixZero } from '@/utils/filters'
import { momentOf } from '@/utils/time'

export const CANNOT_PLAY = '暂时无法播放，请稍后再试！'

/** "2天03时5分9秒后开播". A second that has begun still counts. */
export function countdownText(startTime: string, now: number) {
  // A start already past gives 0. Otherwise 183,900 seconds make 2 days, and 51 hours modulo 24
  // leave "03".
  const left = Math.max(0, Math.ceil((momentOf(startTime) - now) / 1000))
  const days = Math.floor(left / 86_400)
  const hours = fixZero(Math.floor(left / 3600) % 24)
  return `${days ? `${days}天` : ''}${hours}时${Math.floor(left / 60) % 60}分${left % 60}秒后开播`
}
