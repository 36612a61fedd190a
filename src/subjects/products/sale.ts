import { parseDate } from '@/utils/date'
import { showSharedBadge } from '@/utils/filters'
import type { ProductRecord } from './api'

/** Names of the flash-sale price by the kind of the sale. */
const SECKILL_NAMES: Record<number, string> = { 1: '秒杀价', 2: '限时折扣价', 3: '抢购价' }

type Time = string | undefined
type FlashSale = Pick<ProductRecord, 'openSeckill' | 'seckillStartTime' | 'seckillEndTime'>
type GroupBuy = Pick<ProductRecord, 'joinCollageActivity' | 'useStartTime' | 'useEndTime'>
type Offer = Pick<
  ProductRecord,
  'subMchId' | 'saleSubMchId' | 'currentPrice' | 'channelBasicPrice' | 'cloudWarehousePrice'
>
type Priced = Offer &
  FlashSale &
  GroupBuy &
  Pick<ProductRecord, 'seckillPrice' | 'collageActivityPrice'>

/** The end itself no longer counts. */
const isWithin = (now: number, start: Time, end: Time) =>
  Boolean(start && end) &&
  now >= parseDate(start as string).getTime() &&
  now < parseDate(end as string).getTime()

export const seckillName = ({ openSeckill = 0 }: FlashSale) => SECKILL_NAMES[openSeckill] ?? ''

export const isSeckill = (product: FlashSale, now = Date.now()) =>
  seckillName(product) !== '' && isWithin(now, product.seckillStartTime, product.seckillEndTime)

export const isCollageActivity = (product: GroupBuy, now = Date.now()) =>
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

/** The price that a product sells at; a group buy goes before a flash sale. */
export function salePrice(product: Priced, now = Date.now()): SalePrice {
  if (isCollageActivity(product, now))
    return { name: '拼团价', amount: product.collageActivityPrice ?? 0 }
  if (isSeckill(product, now))
    return { name: seckillName(product), amount: product.seckillPrice ?? 0 }
  return { name: '', amount: listPrice(product) }
}

/** Whether a product in a list wears the share-to-earn badge. */
export const isShareRewarded = (product: Offer & { distributionRewards?: number }) =>
  !isResold(product) && showSharedBadge(product)
