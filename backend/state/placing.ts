/*
 * Turns an order form into a purchase whose orders carry their final prices. `place` starts an
 * empty purchase, and `fill` routes it by form: a box, a package, or ordinary lines with a special
 * price, coupon, points or member rate. Claims, coupon, points and stock push their reversal onto
 * the shared `undo` list, so a refusal thrown halfway can be rolled back. Discounts change the
 * order records in place and later steps read them again, so their order matters.
 */
import { BOX_TYPE } from '../../src/subjects/boxes/api'
import type { OrderForm, OrderLine, OrderRecord } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { groupStatus } from '../../src/subjects/products/groups.api'
import { fillWithBox } from './boxes'
import { cartOf } from './carts'
import { payFromFunds } from './funds'
import { groupRecordOf, groupRecords } from './groups'
import { type Line, orderable, readLine, recordOf, refuse } from './orderLines'
import { amountOf, enter, markPaid, orderOf, type Purchase, setStatus } from './orders'
import { packageOf } from './packages'
import { isInFlashSale, memberRate, productOf } from './products'
import { giveBackStock, takeStock } from './stock'
import { reward, type User } from './users'
import { chosenCoupon } from './wallet'

/**
 * A purchase with an add-on also has a `cartList`, but the mark on that line makes it count as
 * single, like a form without a list.
 */
const isFromCart = ({ cartList }: OrderForm) =>
  Boolean(cartList?.every((line) => !line.markUpSubProduct))

function addOnPrice({ productId, quantity }: OrderLine, main: OrderLine) {
  const offers = productOf(main.productId).productAddPurchaseList
  const offer = offers?.find((one) => one.productId === productId)
  return offer && quantity === 1 ? offer.price : refuse('该商品不能顺手买')
}

/** The price of a mystery box's prize or of a formed group, which this purchase uses up. */
function claimSpecialPrice({ user, undo }: Purchase, form: OrderForm) {
  if (form.boxOrderId) {
    const { order: box } = orderOf(user, form.boxOrderId)
    const isPrize = box.boxProductInfo?.productId === form.productId && form.quantity === 1
    if (box.status !== OrderStatus.paid || !isPrize) refuse('该盲盒不能兑换')
    // Changed at once, so a second claim on this box fails the check for `paid` unless the undo
    // has restored it.
    setStatus(box, OrderStatus.exchanged)
    undo.push(() => setStatus(Object.assign(box, { subOrderDetail: null }), OrderStatus.paid))
    return 0
  }
  // `undefined` means no special price, while a prize's 0 is a real one: callers must compare with
  // `undefined`, not test for truth.
  if (!form.collageOrderId) return undefined
  const place = groupRecordOf(user, form.collageOrderId)
  if (place.productId !== form.productId) refuse('该拼团不能下单')
  place.status = groupStatus.ordered
  undo.push(() => Object.assign(place, { status: groupStatus.formed }))
  return productOf(place.productId).collageActivityPrice
}

/** Takes an amount off some orders, off each by its share. */
function takeOff(orders: OrderRecord[], fen: number) {
  // Each share comes from what remains of both sums, so rounding loses no fen: 100 off three
  // orders of 100 gives 33, 34 and 33. The cap keeps prices from going below zero.
  let base = orders.reduce((sum, order) => sum + order.paidPrice, 0)
  let left = Math.min(fen, base)
  for (const order of orders) {
    const share = base && Math.round((left * order.paidPrice) / base)
    base -= order.paidPrice
    left -= share
    order.discountPrice += share
    order.paidPrice -= share
  }
}

/** Answers what the coupon takes off. */
function lockCoupon(purchase: Purchase, id: string, lines: Line[]) {
  const items = lines.map((line) => ({
    ...line,
    subMchId: line.product.scenicId ?? line.product.subMchId,
  }))
  const { coupon, worth } = chosenCoupon(purchase.user, id, items)
  purchase.coupon = Object.assign(coupon, { use: 'locked' })
  purchase.undo.push(() => Object.assign(coupon, { use: 'free' }))
  return worth
}

/** Answers what the points take off. */
function spendPoints(purchase: Purchase, points: number, line: Line) {
  const { user, undo } = purchase
  const { member } = user
  const { pointExchange = 0, pointCost = 0 } = line.product
  const worth = points * pointExchange
  // With a `pointExchange` of 2, a `pointCost` of 300 and two pieces, 300 points are worth 600 and
  // just pass; 301 are refused.
  const isHeld = Number.isInteger(points) && points > 0 && points <= (member.point ?? 0)
  if (!isHeld || member.status !== 1 || worth > pointCost * line.quantity) refuse('积分不可用')
  reward(user, -points, 0, '积分抵扣')
  purchase.points = points
  undo.push(() => reward(user, points, 0, '积分退回'))
  return worth
}

function addLine({ orders, undo }: Purchase, line: Line, form: OrderForm) {
  takeStock(line, line.quantity)
  // Pushed only after `takeStock` has succeeded, so a refused line does not give back what it
  // never took.
  undo.push(() => giveBackStock(line, line.quantity))
  orders.push(recordOf(line, form))
}

/** One order for each line of a package; together they cost what the package does. */
function fillWithPackage(purchase: Purchase, form: OrderForm) {
  const { id, name, currentPrice, productList } = packageOf(form.productId)
  for (const { productId, skuId, quantity, currentPrice: amount } of productList) {
    const product = orderable(productId, form)
    const line = { product, productId, skuId, quantity, amount, unitPrice: amount / quantity }
    addLine(purchase, { ...line, remark: form.remark }, form)
  }
  for (const order of purchase.orders)
    Object.assign(order, { combineProdId: id, combineProdName: name })
  // Spreads the surplus over the package price: lines of 6000 and 4000 in a package of 9000 end at
  // 5400 and 3600.
  takeOff(purchase.orders, amountOf(purchase) - currentPrice)
}

/** Fills a purchase with its orders at their prices, and takes what they need. */
function fill(purchase: Purchase, form: OrderForm) {
  if (form.businessTypeId === BOX_TYPE) return fillWithBox(purchase, form)
  if (form.combineProd) return fillWithPackage(purchase, form)
  const specialPrice = claimSpecialPrice(purchase, form)
  const [first = form, ...others] = form.cartList ?? []
  // The special price was claimed for the form's product but is applied to the first line, so the
  // two must be the same.
  if (specialPrice !== undefined && first.productId !== form.productId) refuse('商品有误')
  const main = readLine(first, form, specialPrice)
  const lines = [
    main,
    ...others.map((one) =>
      readLine(one, form, one.markUpSubProduct ? addOnPrice(one, first) : undefined),
    ),
  ]
  for (const line of lines) addLine(purchase, line, form)
  if (form.boxOrderId)
    orderOf(purchase.user, form.boxOrderId).order.subOrderDetail = purchase.orders[0]

  const [couponId] = form.receiveIdList ?? []
  const points = form.usePointFlag ? form.usePoint : 0
  const isSingle = !isFromCart(form)
  const hasOwnPrice = specialPrice !== undefined || (isSingle && isInFlashSale(main.product))
  // Special prices, flash sales of a single product and payment from funds end here, before the
  // member rate as well.
  if (hasOwnPrice || !purchase.payMode) {
    if (couponId || points) refuse('该订单不能使用优惠券或积分')
    return
  }
  // An add-on keeps its price.
  const count = isSingle ? 1 : lines.length
  // `addLine` pushes one order per line in sequence, so the same count cuts orders and lines
  // alike.
  const orders = purchase.orders.slice(0, count)
  if (couponId && points) refuse('优惠券和积分不能同时使用')
  if (couponId) return takeOff(orders, lockCoupon(purchase, couponId, lines.slice(0, count)))
  if (!isSingle) return
  // Points come off before the member rate, which applies to the rest: 10000 less 1000 is 9000,
  // and a rate of 95 leaves 8550.
  if (points) takeOff(orders, spendPoints(purchase, points, main))
  const [{ paidPrice }] = orders
  takeOff(
    orders,
    paidPrice - Math.round((paidPrice * memberRate(main.product, purchase.user)) / 100),
  )
}

function removeFromCart({ user, orders }: Purchase) {
  const cart = cartOf(user)
  for (const { productId, skuId = '' } of orders) {
    const index = cart.findIndex((line) => line.productId === productId && line.skuId === skuId)
    // Without the check, an index of -1 would make `splice` remove the cart's last line.
    if (index >= 0) cart.splice(index, 1)
  }
}

export const titleOf = ({ orders }: Purchase) =>
  orders[0].combineProdName ??
  orders[0].productName + (orders.length > 1 ? ` 等${orders.length}件商品` : '')

/** Places an order whole or not at all. The balance or a family card pays it at once. */
export function place(user: User, form: OrderForm) {
  if (!form.purchaserName) refuse('请填写预订人信息')
  const { payMethod, payMode = '02', relativesCardId } = form
  // A missing `payMode` is what marks payment from funds, here and when a refund is paid back.
  const payer = payMethod === 20 ? { relativesCardId } : { payMode }
  const purchase: Purchase = { user, ...payer, orders: [], undo: [] }
  try {
    fill(purchase, form)
    // Funds are charged last because this step adds no undo: if it refuses, everything taken
    // before is returned.
    if (!purchase.payMode)
      payFromFunds(user, amountOf(purchase), titleOf(purchase), relativesCardId)
  } catch (refusal) {
    for (const undo of purchase.undo) undo()
    throw refusal
  }
  enter(purchase)
  const group = groupRecords().find(({ id }) => id === form.collageOrderId)
  if (group) group.orderId = purchase.orders[0].orderId
  if (isFromCart(form)) removeFromCart(purchase)
  // A purchase that costs nothing, such as a prize, has no payment to wait for.
  if (!purchase.payMode || amountOf(purchase) === 0) markPaid(purchase)
  return purchase
}
