import type { MemberInfo } from '../member/api'
import type { ProductDetail, SkuRecord } from '../products/api'
import { isOfType, memberCurrentPrice, seckillName } from '../products/sale'

// What the order of one product costs, in fen. The service prices it again; this is what is shown.

/** The product, with the `currentPrice` of its SKU, day or group, and how it is bought. */
export interface Deal {
  product: ProductDetail
  quantity: number
  /** 1 unless it is a stay. */
  nights: number
  isSeckill?: boolean
  isGroup?: boolean
  /** The prize of a mystery box, which is paid already. */
  isPrize?: boolean
}

export const unitPriceOf = ({ product, isSeckill }: Deal) =>
  (isSeckill ? product.seckillPrice : undefined) ?? product.currentPrice

/** Before coupon and points. A product that is priced by the day costs its first day. */
export function totalOf(deal: Deal) {
  const { product, quantity, nights, isSeckill, isPrize } = deal
  const isPricedByDay = product.calendarStockFirst === 1 && !isSeckill
  return isPrize ? 0 : unitPriceOf(deal) * quantity * (isPricedByDay ? 1 : nights)
}

/** Coupons, points and member prices apply only to an ordinary price. */
export const takesDiscounts = ({ product, isSeckill, isGroup, isPrize }: Deal) =>
  product.currentPrice > 0 && !isSeckill && !isGroup && !isPrize

/** The most points that an order may use. */
export function mostPoints(deal: Deal, held = 0) {
  const { pointExchange = 0, pointCost = 0, calendarStockFirst } = deal.product
  if (!(pointExchange > 0) || pointExchange > pointCost) return 0
  const covered = Math.min(
    pointCost * deal.quantity,
    calendarStockFirst === 1 ? totalOf(deal) : Infinity,
  )
  return Math.max(0, Math.min(Math.floor(covered / pointExchange), held))
}

/** A count of points as it was typed: a whole number from 0 to the most. */
export const wholePoints = (typed: string | number, most: number) =>
  Math.min(Math.max(Math.trunc(Number(typed)) || 0, 0), most)

export const priceName = ({ product, isSeckill, isGroup, isPrize }: Deal) =>
  isPrize ? '' : isSeckill ? seckillName(product) : isGroup ? '拼团价' : ''

interface Extras {
  /** What a coupon or points take off. */
  deduction?: number
  /** Given where a member price may apply: paid online, and without a coupon. */
  member?: MemberInfo
  addOnPrice?: number
}

/** What is to be paid, with the name of that price where it has one. */
export function dueOf(deal: Deal, { deduction = 0, member, addOnPrice = 0 }: Extras = {}) {
  const rest = Math.max(totalOf(deal) - deduction, 0)
  const memberPrice = takesDiscounts(deal) ? memberCurrentPrice(rest, deal.product, member) : 0
  return memberPrice > 0
    ? { name: '会员价', amount: Math.round(memberPrice) + addOnPrice }
    : { name: priceName(deal), amount: rest + addOnPrice }
}

export function isOutOfStock(product: ProductDetail, sku?: SkuRecord) {
  const { repertoryType, productTotal, purchasedNumber, calendarStockFirst } = product
  if (sku?.repertoryType === 1 && String(sku.surplusNum) === '0') return true
  return (
    !isOfType(product, 'hotel') &&
    (repertoryType === 1 || repertoryType === 3) &&
    calendarStockFirst !== 1 &&
    (productTotal ?? Infinity) <= (purchasedNumber ?? -1)
  )
}
