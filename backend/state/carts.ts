/*
 * Keeps a list of cart lines for each user id. putInCart, takeFromCart and changeCartLine reach
 * that list through cartOf. Adding checks the product, the quantity and the stock before anything
 * is written, so a refusal leaves the cart as it was.
 */
import { Refusal } from '../service'
import { checkOnSale, productOf, skuOf } from './products'
import { newId, state } from './sample'
import { stockOf } from './stock'
import type { User } from './users'

export interface CartLine {
  id: string
  productId: string
  /** Empty for a product without SKUs. */
  skuId: string
  quantity: number
}

const carts = state(() => new Map<string, CartLine[]>())

export function cartOf({ id }: User) {
  const cart = carts().get(id) ?? []
  // Storing the new empty list as well makes the result the live cart: putInCart adds to it in
  // place.
  carts().set(id, cart)
  return cart
}

/** More of what is in the cart already joins its line. */
export function putInCart(user: User, { productId, skuId, quantity }: Omit<CartLine, 'id'>) {
  const product = productOf(productId)
  if (product.businessTypeId !== '5') throw new Refusal('30005', '该商品不能加入购物车')
  if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal('30005', '购买数量有误')
  checkOnSale(product)

  const item = { productId, skuId: skuOf(product, skuId)?.skuId ?? '' }
  const cart = cartOf(user)
  const line = cart.find((one) => one.productId === productId && one.skuId === item.skuId)
  // With 2 in the cart and 3 more asked for, 5 is held against the stock.
  const total = quantity + (line?.quantity ?? 0)
  if (total > stockOf(item)) throw new Refusal('30002', '商品库存不足')
  if (line) line.quantity = total
  else cart.unshift({ id: newId(), ...item, quantity })
}

export function takeFromCart(user: User, isGone: (line: CartLine) => boolean) {
  carts().set(
    user.id,
    cartOf(user).filter((line) => !isGone(line)),
  )
}

/** A line that becomes the SKU of another one joins it. */
export function changeCartLine(
  user: User,
  change: { id: string; skuId?: string; quantity: number },
) {
  const line = cartOf(user).find(({ id }) => id === change.id)
  if (!line) throw new Refusal('30005', '该商品已不在购物车中')
  const { productId } = line
  const { quantity, skuId = '' } = change
  if (skuId !== line.skuId) {
    // Adding comes first because it may refuse, and the old line must then survive. The removal
    // goes by object identity, so the joined line stays.
    putInCart(user, { productId, skuId, quantity })
    return takeFromCart(user, (one) => one === line)
  }
  if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal('30005', '购买数量有误')
  if (quantity > stockOf(line)) throw new Refusal('30002', '商品库存不足')
  line.quantity = quantity
}
