import { isSame } from '@/utils/ids'
import type { ProductDetail, PurchaseLimits, SkuRecord, Stock } from './api'

type Skus = Pick<ProductDetail, 'specType' | 'skuList' | 'defaultCheckedSku'>

export const hasSkus = ({ specType }: Skus) => specType === 2

export const isSoldOut = ({ repertoryType, surplusNum }: Stock) =>
  repertoryType === 1 && Number(surplusNum) <= 0

/** The SKU of an id, else the one that the product proposes. */
export function skuOf(product: Skus, skuId?: string) {
  if (!hasSkus(product)) return undefined
  const named = product.skuList?.find((sku) => isSame(sku.skuId, skuId))
  return named ?? product.defaultCheckedSku ?? product.skuList?.[0]
}

export const specIdsOf = (sku?: SkuRecord) => sku?.specIds?.split('|') ?? []

/** The SKU that differs from `sku` only by the value of one spec group. */
export function skuWith({ skuList }: Skus, sku: SkuRecord | undefined, group: number, id: string) {
  const ids = specIdsOf(sku ?? skuList?.[0])
  ids[group] = id
  return skuList?.find(({ specIds }) => specIds === ids.join('|'))
}

/** How many may be bought at once. A prize comes in the least quantity. */
export function quantityRange(product: PurchaseLimits, stock: Stock, isPrize = false) {
  const min = product.purchaseQuantiyAtLeast || 1
  if (isPrize) return { min, max: min }
  const left = stock.repertoryType === 1 ? Number(stock.surplusNum) : 0
  const bounds = [left, product.purchaseQuantiyAtMost ?? 0].filter((bound) => bound > 0)
  return { min, max: Math.max(min, bounds.length ? Math.min(...bounds) : 999) }
}

export function stockText(product: Stock, sku?: Stock) {
  const isLimited = sku ? sku.repertoryType === 1 : Number(product.surplusNum) !== -1
  return isLimited ? String((sku ?? product).surplusNum ?? '') : '999+'
}
