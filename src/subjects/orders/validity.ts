import { addDays } from '../../utils/time'
import type { RefundRules, UseRules } from '../products/api'

// Days are "YYYY-MM-DD".

/** The first and the last day; the product may leave either open. */
export type Span = [from?: string, to?: string]

const datePart = (moment?: string) => moment?.slice(0, 10)

export function ticketValidity(rules: UseRules, day: string, today: string): Span {
  switch (rules.useValidityDayType) {
    case 0:
      return [day, day]
    case 1:
      return [today, addDays(today, rules.afterPlaceOrderDay)]
    case 2:
      return [addDays(day, -(rules.beforeUseTimeDay ?? 0)), addDays(day, rules.afterUseTimeDay)]
    case 3:
      return [day, datePart(rules.useValidityEndTime)]
    default:
      return [datePart(rules.useValidityStartTime), datePart(rules.useValidityEndTime)]
  }
}

/** A voucher of one day has no end. */
export function voucherValidity(rules: UseRules, day: string): Span {
  if (rules.validityType === 0)
    return [datePart(rules.validityBeginTime), datePart(rules.validityEndTime)]
  return rules.validityType === 1 ? [day, addDays(day, (rules.validityDays ?? 1) - 1)] : [day]
}

export const voucherValidityText = (rules: UseRules, day: string) =>
  voucherValidity(rules, day).filter(Boolean).join('至')

/** The last day on which a voucher that is bought today can be refunded. */
export const refundDeadline = ({ returnDays }: RefundRules, today: string) =>
  addDays(today, (returnDays || 1) - 1)
