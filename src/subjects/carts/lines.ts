import { parseJson } from '@/platform/query'
import { quantityRange } from '@/subjects/products/skus'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { type CartEntry, type CartGroup, type CartLine, cartGroups, lineStatus } from './api'

/** The shops of the whole cart, or those of the products that `productList` names. */
export async function loadShops(productList?: CartEntry[]) {
  const groups = await ask(cartGroups, { productList })
  return groups?.filter((group) => group.productList) ?? []
}

/** In fen. */
export const totalOf = (lines: readonly CartLine[]) =>
  lines.reduce((sum, { currentPrice, quantity }) => sum + currentPrice * quantity, 0)

export const rangeOf = (line: Partial<CartLine>) =>
  quantityRange(line, { repertoryType: 1, surplusNum: line.remainStock })

/** Why it cannot be bought as it stands. */
export function shortageOf({ status, remainStock, quantity }: CartLine) {
  if (status === lineStatus.invalid || status === lineStatus.needsSku) return '失效'
  return remainStock && remainStock < quantity ? `仅剩${remainStock}件` : undefined
}

/** The entries that a link names. */
export function entriesIn(text?: string): CartEntry[] {
  const entries = parseJson<CartEntry[]>(text)
  return Array.isArray(entries) ? entries.filter(({ productId }) => productId) : []
}

const names = ({ skuId, productId }: CartEntry, line: CartLine) =>
  skuId ? isSame(skuId, line.skuId) : isSame(productId, line.productId)

/** Whether the cart holds them all: it may have been ordered on another phone. */
export async function areInCart(entries: CartEntry[]) {
  const lines = (await ask(cartGroups, {}))?.flatMap((group) => group.productList ?? [])
  return entries.every((entry) => lines?.some((line) => names(entry, line)))
}

function quantityOf(line: CartLine, entries: CartEntry[]) {
  const entry = entries.find((one) => names(one, line))
  return Math.max(Math.trunc(Number(entry?.quantity)) || 1, 1)
}

/** The service's groups, with the quantities that are to be bought. */
export const withQuantities = (groups: CartGroup[], entries: CartEntry[]): CartGroup[] =>
  groups.map((group) => ({
    ...group,
    productList: group.productList.map((line) => ({
      ...line,
      quantity: quantityOf(line, entries),
    })),
  }))
