/*
 * Serves the cart of the logged-in user. Counting, adding, changing and removing go straight to
 * the cart state. Listing turns entries into groups by sub-merchant, and looks up product, price
 * and stock on each request instead of keeping them in the cart.
 */
import {
  addToCart,
  type CartEntry,
  type CartGroup,
  cartCount,
  cartGroups,
  deleteCartLines,
  deleteCartProduct,
  lineStatus,
  updateCartLine,
} from '../../src/subjects/carts/api'
import { answer } from '../service'
import { cartOf, changeCartLine, putInCart, takeFromCart } from '../state/carts'
import { priceNow, productOf, skuOf } from '../state/products'
import { stockOf } from '../state/stock'

/**
 * Entries may come from the request instead of the cart and then need no id; they get an empty
 * one.
 */
function groupsOf(entries: (CartEntry & { id?: string })[]) {
  const groups = new Map<string, CartGroup>()
  for (const { id = '', productId, skuId, quantity } of entries) {
    const product = productOf(productId)
    const sku = skuOf(product, skuId)
    const item = { productId, skuId: sku?.skuId ?? '' }
    const remainStock = stockOf(item)
    // Matters only when no stock remains: a line whose SKU still exists asks for another SKU, and
    // a line without one is invalid.
    const soldOut = sku ? lineStatus.needsSku : lineStatus.invalid
    const { subMchId = '', subMchName = '' } = product
    // A Map keeps the order of insertion, so groups stand in the order of their first line: lines
    // from A, B, A give A with two products, then B with one. Products without a sub-merchant
    // share one group.
    const group = groups.get(subMchId) ?? { subMchId, subMchName, productList: [] }
    groups.set(subMchId, group)
    group.productList.push({
      id,
      ...item,
      quantity,
      subMchId,
      merchantId: product.saleMerchantId,
      businessTypeId: product.businessTypeId,
      productName: product.name,
      skuName: sku?.skuName,
      coverUrl: sku?.specImage || product.coverUrl,
      currentPrice: priceNow(item),
      status: remainStock ? lineStatus.valid : soldOut,
      remainStock,
      purchaseQuantiyAtLeast: product.purchaseQuantiyAtLeast,
      purchaseQuantiyAtMost: product.purchaseQuantiyAtMost,
      freeShipping: product.freeShipping,
      useBalancePay: product.useBalancePay,
    })
  }
  return [...groups.values()]
}

export default [
  answer(cartCount, (_, call) => cartOf(call.login()).length),
  answer(addToCart, (line, call) => putInCart(call.login(), line)),
  answer(cartGroups, ({ productList }, call) => {
    // The login is asked for even when the request brings its own product list and the cart goes
    // unused.
    const cart = cartOf(call.login())
    return groupsOf(productList ?? cart)
  }),
  answer(updateCartLine, (line, call) => changeCartLine(call.login(), line)),
  answer(deleteCartProduct, ({ productId }, call) =>
    takeFromCart(call.login(), (line) => line.productId === productId),
  ),
  answer(deleteCartLines, (lines, call) =>
    takeFromCart(call.login(), (line) => lines.some(({ id }) => id === line.id)),
  ),
]
