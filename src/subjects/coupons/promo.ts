import { newPrice } from '@/utils/filters'
import type { CouponActivityRecord } from './promo.api'
import { phaseOf } from './rules'

export const bareCode = (text: string) => text.replace(/\s/g, '')

/** A promo code in groups of four. */
export const groupedCode = (text: string) => bareCode(text).replace(/.{4}(?=.)/g, '$& ')

export const hasEnded = ({ status, useEndTime }: CouponActivityRecord, now: number) =>
  status === 2 || phaseOf(now, undefined, useEndTime) === 'ended'

export function thresholdText({ purchaseAbove }: CouponActivityRecord) {
  if (purchaseAbove === '0') return '任意金额可用'
  return purchaseAbove ? `满${newPrice(purchaseAbove)}元可用` : ''
}

export const validityText = (promo: CouponActivityRecord) =>
  promo.validTimeType === 1
    ? `领取后${promo.useTimePeriod}天内可用`
    : `${promo.useStartTime ?? ''} - ${promo.useEndTime ?? ''}`
