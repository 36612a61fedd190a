import { newPrice } from '@/utils/filters'
import type { IntegralRule, PointGrant, VipPosition } from './api'

/** How far the points have come towards the next level, in whole per cent. */
export function levelPercentage({ currentLevel, lastLevel, currentIntegral }: VipPosition) {
  if (!lastLevel) return 100
  if (!currentLevel || !lastLevel.upgrade) return 0
  const percentage = Math.trunc((100 * (currentIntegral ?? 0)) / lastLevel.upgrade)
  return Math.min(Math.max(percentage, 0), 100)
}

const exchange = (fen?: number, points?: number) => `${newPrice(fen ?? 0)}元=${points ?? 0}分`

const grants = (list?: PointGrant[]) =>
  (list ?? [])
    .filter(({ point }) => point)
    .map(({ type, point }) => `${Number(type) === 0 ? '每日' : '首次'}${point}分`)

/** Each way to earn points, with what it earns. */
export const earnings = (rule: IntegralRule) =>
  [
    ['消费', exchange(rule.consumeAmount, rule.consumePoint)],
    ['充值', exchange(rule.rechargeAmount, rule.rechargePoint)],
    ['登录', grants(rule.login).join('\n')],
    ['分享', grants(rule.share).join('\n')],
  ].filter(([, worth]) => worth)
