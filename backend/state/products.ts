import type { ProductDetail } from '../../src/subjects/products/api'
import { Refusal } from '../service'
import { catalogue, daysOf, timeSlots } from '../world/catalogue'
import { products, showcase } from '../world/products'
import { now, stamp, state } from './sample'
import { type Item, soldOf, stockOf } from './stock'
import type { User } from './users'

const saleOpens = state(() => stamp(now().add(2, 'minute')))

const afterSales = <T extends { purchasedNumber?: number }>(record: T, item: Item) => ({
  ...record,
  surplusNum: stockOf(item),
  purchasedNumber: (record.purchasedNumber ?? 0) + soldOf(item),
})

/** The products as the lists show them now. */
export const productsNow = () =>
  products.map((one) => ({ ...one, sales: one.sales + soldOf({ productId: one.id }) }))

/** A product as it is now; refuses an id that names none. */
export function productOf(id: unknown): ProductDetail {
  const product = catalogue.get(String(id))
  if (!product) throw new Refusal('30001', '商品不存在或已下架')
  const productId = product.id
  const skuList = product.skuList?.map((sku) => afterSales(sku, { productId, skuId: sku.skuId }))
  return {
    ...afterSales(product, { productId }),
    skuList,
    defaultCheckedSku: skuList?.[0],
    ...(productId === showcase.opening && { saltBeginTime: saleOpens() }),
  }
}

/** The SKU of a product that has several; refuses an id that names none of them. */
export function skuOf({ skuList }: ProductDetail, skuId: Item['skuId']) {
  const sku = skuList?.find((one) => one.skuId === skuId)
  if (skuList && !sku) throw new Refusal('30003', '请选择商品规格')
  return sku
}

export const slotsOf = (productId: string, day: string) =>
  timeSlots.map((slot) => ({
    ...slot,
    surplusNum: stockOf({ productId, day, sessionId: slot.sessionId }),
  }))

const isNow = (start = '', end = '') => start <= stamp() && stamp() < end

export const isInFlashSale = (product: ProductDetail) =>
  isNow(product.seckillStartTime, product.seckillEndTime)

export const isInGroupBuy = (product: ProductDetail) =>
  isNow(product.useStartTime, product.useEndTime)

/** Refuses a product whose sale has not begun, or not today. */
export function checkOnSale({ saltBeginTime = '', payBeginTime = '', payEndTime }: ProductDetail) {
  const time = now().format('HH:mm')
  if (stamp() < saltBeginTime || time < payBeginTime) throw new Refusal('30004', '商品暂未开售')
  if (payEndTime && time > payEndTime) throw new Refusal('30004', '今日已停止销售')
}

/** What one piece costs now: in a flash sale, else on its day, else as its SKU. */
export function priceNow({ productId, skuId, day }: Item) {
  const product = productOf(productId)
  if (isInFlashSale(product)) return product.seckillPrice ?? product.currentPrice
  const ofDay = day ? daysOf(product, now()).find((one) => one.canUseDate === day) : undefined
  return (skuOf(product, skuId) ?? ofDay ?? product).currentPrice
}

/** The percentage of the price that a member pays. */
export const memberRate = ({ memberDiscountList }: ProductDetail, { member }: User) =>
  memberDiscountList?.[0]?.memberDiscount.find(({ gradeId }) => gradeId === member.gradeId)
    ?.discount ?? 100
