import { serviceTime } from '@/platform/clock'
import { processEnv } from '@/process.env'
import { price, showSharedBadge } from '@/utils/filters'
import { isSame } from '@/utils/ids'
import { momentOf } from '@/utils/time'
import type { MemberInfo } from '../member/api'
import type { ProductDetail, ProductRecord, Stock } from './api'

/** Names of the flash-sale price by the kind of the sale. */
const SECKILL_NAMES: Record<number, string> = { 1: '秒杀价', 2: '限时折扣价', 3: '抢购价' }

export const businessType = { ticket: '1', voucher: '3', hotel: '4', goods: '5' } as const

/** Some records have the type as a text, others as a number. */
export const isOfType = (
  { businessTypeId }: { businessTypeId?: string | number },
  type: keyof typeof businessType,
) => String(businessTypeId) === businessType[type]

type Time = string | undefined
type FlashSale = Pick<
  ProductRecord,
  'openSeckill' | 'seckillStartTime' | 'seckillEndTime' | 'seckillPrice'
>
type GroupBuy = Pick<ProductRecord, 'joinCollageActivity' | 'useStartTime' | 'useEndTime'>
type Offer = Pick<
  ProductRecord,
  'subMchId' | 'saleSubMchId' | 'currentPrice' | 'channelBasicPrice' | 'cloudWarehousePrice'
>
type Priced = Offer & FlashSale & GroupBuy & Pick<ProductRecord, 'collageActivityPrice'>

/** The end itself no longer counts. */
const isWithin = (now: number, start: Time, end: Time) =>
  Boolean(start && end) && now >= momentOf(start as string) && now < momentOf(end as string)

export const seckillName = ({ openSeckill = 0 }: FlashSale) => SECKILL_NAMES[openSeckill] ?? ''

/** The name of the sale itself: "秒杀". */
export const seckillLabel = (product: FlashSale) => seckillName(product).replace(/价$/, '')

/** One that names no price is none. */
export const isSeckill = (product: FlashSale, now = serviceTime()) =>
  product.seckillPrice !== undefined &&
  seckillName(product) !== '' &&
  isWithin(now, product.seckillStartTime, product.seckillEndTime)

export const isCollageActivity = (product: GroupBuy, now = serviceTime()) =>
  Boolean(product.joinCollageActivity) && isWithin(now, product.useStartTime, product.useEndTime)

/** Sold by another store than the one that owns it. */
const isResold = ({ subMchId, saleSubMchId }: Offer) =>
  Boolean(saleSubMchId) && saleSubMchId !== subMchId

/** The price outside any sale, in fen. */
export const listPrice = (product: Offer) =>
  isResold(product)
    ? (product.channelBasicPrice ?? 0) + (product.cloudWarehousePrice ?? 0)
    : product.currentPrice

/** The price before, where it is shown. */
export const formerPrice = (product: { openOriginalCost?: number; originalCost?: number }) =>
  product.openOriginalCost === 1 ? product.originalCost : undefined

export interface SalePrice {
  /** Name of the price; the list price has none. */
  name: string
  /** Fen. */
  amount: number
}

/** The price that a product sells at; a group buy that names one goes before a flash sale. */
export function salePrice(product: Priced, now = serviceTime()): SalePrice {
  const { collageActivityPrice: groupPrice, seckillPrice = 0 } = product
  if (groupPrice !== undefined && isCollageActivity(product, now))
    return { name: '拼团价', amount: groupPrice }
  if (isSeckill(product, now)) return { name: seckillName(product), amount: seckillPrice }
  return { name: '', amount: listPrice(product) }
}

/** Whether it can be known what it costs: some prices are set by the day. */
export const hasPrice = (
  product: Priced & Pick<ProductDetail, 'calendarStockFirst'>,
  sku?: { currentPrice?: number },
  now = serviceTime(),
) =>
  product.calendarStockFirst === 1 ||
  (sku?.currentPrice ?? product.currentPrice) !== undefined ||
  salePrice(product, now).name !== ''

/** Fen as yuan; none where there is no price, which is not the same as free. */
export const priceText = (fen = NaN, decimals?: number) =>
  Number.isNaN(fen) ? undefined : price(fen, decimals)

/** Whether a product in a list wears the share-to-earn badge. */
export const isShareRewarded = (product: Offer & { distributionRewards?: number }) =>
  !isResold(product) && showSharedBadge(product)

/** Fen, maybe with a fraction, as yuan without trailing zeros: 17.99 */
export const mPrice = (fen = 0) => Math.round(fen) / 100

/** What a member pays for `fen`, unrounded; 0 where that is no other price. */
export function memberCurrentPrice(
  fen: number,
  { memberDiscount, memberDiscountList }: Pick<ProductDetail, `memberDiscount${'' | 'List'}`>,
  { gradeId }: MemberInfo = {},
) {
  if (!gradeId || memberDiscount !== 2) return 0
  const discount = memberDiscountList
    ?.find(({ source }) => source === processEnv.SOURCE)
    ?.memberDiscount?.find((entry) => isSame(entry.gradeId, gradeId))?.discount
  const reduced = (fen * (discount ?? 0)) / 100
  return reduced === fen ? 0 : reduced
}

export const SOLD_OUT = '已售罄'

/** The stock of the chosen SKU, else of the product, as a text. */
export function getSurplusNum(product: Stock, sku?: Stock) {
  const { repertoryType, surplusNum } = sku ?? product
  const left = Number(surplusNum ?? -1)
  if (repertoryType === 0 || left > 999) return '剩余 999+'
  if (left > 0) return `剩余 ${left}`
  return sku || left === 0 ? SOLD_OUT : '剩余 999+'
}

export const soldText = (count = 0) =>
  count > 0 ? `已售 ${count > 99_999 ? '99999+' : count}` : ''

type Shared = GroupBuy & Pick<ProductDetail, 'shareAmount' | 'authed'>

/** What a sharer earns when a friend buys, in yuan; empty for nothing. */
export function shareAward(product: Shared, now = serviceTime()) {
  const fen = product.authed === 1 ? 0 : (product.shareAmount ?? 0)
  return fen >= 10 && !isCollageActivity(product, now) ? price(fen) : ''
}

/** Whether a sharer earns money or points. */
export const rewardsSharing = (product: Shared & Pick<ProductDetail, 'exitPoint'>) =>
  Boolean(shareAward(product) || product.exitPoint)

/** How the visitor came to a product. */
export interface Arrival {
  shareUserId?: string
  /** The mystery box whose prize is being redeemed. */
  boxOrderId?: string
}

/** The cart knows no special price, and would lose the sharer's reward. */
export const canAddCart = (
  product: Shared & FlashSale & Pick<ProductDetail, 'businessTypeId'>,
  { shareUserId, boxOrderId }: Arrival,
  now = serviceTime(),
) =>
  isOfType(product, 'goods') &&
  product.authed !== 1 &&
  !(shareUserId && shareAward(product, now)) &&
  !isSeckill(product, now) &&
  !isCollageActivity(product, now) &&
  !boxOrderId
