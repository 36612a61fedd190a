import { Refusal } from '../service'
import { catalogue, timeSlots } from '../world/catalogue'
import { state } from './sample'

/** What is bought of a product: an SKU, or a time slot of a day, or just the product. */
export interface Item {
  productId: string
  skuId?: string | null
  /** "YYYY-MM-DD". */
  day?: string
  sessionId?: string
}

const sales = state(() => new Map<string, number>())

const keyOf = ({ productId, skuId, day, sessionId }: Item) =>
  [productId, skuId || (sessionId && `${day} ${sessionId}`)].filter(Boolean).join('/')

/** How many were sold in this sample; a product counts all its SKUs and slots. */
export const soldOf = (item: Item) => sales().get(keyOf(item)) ?? 0

export const soldInAll = () =>
  [...catalogue.keys()].reduce((sum, productId) => sum + soldOf({ productId }), 0)

/** The world's figure less what was sold. */
export function stockOf(item: Item) {
  const product = catalogue.get(item.productId)
  const counted = item.skuId
    ? product?.skuList?.find(({ skuId }) => skuId === item.skuId)
    : item.sessionId
      ? timeSlots.find(({ sessionId }) => sessionId === item.sessionId)
      : product
  return Number(counted?.surplusNum ?? 0) - soldOf(item)
}

function count(item: Item, quantity: number) {
  for (const key of new Set([keyOf(item), item.productId]))
    sales().set(key, (sales().get(key) ?? 0) + quantity)
}

export function takeStock(item: Item, quantity: number) {
  if (quantity > stockOf(item)) throw new Refusal('30002', '商品库存不足')
  count(item, quantity)
}

export const giveBackStock = (item: Item, quantity: number) => count(item, -quantity)
