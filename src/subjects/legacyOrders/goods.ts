/*
 * Turns order lines into `Goods` ready to draw. The exported readers for a card, an unpaid shop
 * order and a paid one each hand `goodsOf` a callback that returns what differs between them as a
 * `Reading`; `goodsOf` does the shared work of choosing picture, name, price and count and of
 * dropping empty texts. Presale price, promise and stages pass only where `isPresale` holds, so a
 * callback may offer them for an ordinary order without effect. No state is kept, and the entries
 * are not changed.
 */
import type { Fact } from '@/utils/facts'
import {
  type LegacyLine,
  type LegacyMallOrder,
  type LegacyOrder,
  type LegacyProduct,
  LegacyStatus,
  type Presale,
  type Yuan,
} from './api'

// How the list and the two detail pages read the lines of an order.

/** A line, ready to be drawn. */
export interface Goods {
  image?: string
  name?: string
  isPresale: boolean
  price?: Yuan
  count: number
  /** Its SKU, when it is shipped. */
  notes: string[]
  /** Refunded, rated. */
  marks: string[]
  /** The payments of a presale. */
  stages: { title?: string; facts: Fact[] }[]
}

/**
 * Only a missing amount becomes 0; an empty string is kept and leaves the bare sign.
 */
export const yuan = (amount?: Yuan | null) => `￥${amount ?? 0}`

export const isPresale = (order?: LegacyOrder) => order?.activityType === 2

/** The terms of an order's first product. */
export const presaleOf = (order?: LegacyOrder) => order?.orderProduct?.[0]?.cartInfo?.productPresell

const PAYMENTS: Record<number, string> = { 1: '支付成功后', 2: '支付尾款后' }

/**
 * Types without an entry in `PAYMENTS`, including the default 0, give undefined, which `present`
 * later drops. Type 2 with `delivery_type` 1 and 5 days reads "发货时间：支付尾款后5天内".
 */
function shippingPromise({ presell_type = 0, delivery_type, delivery_day }: Presale = {}) {
  const payment = PAYMENTS[presell_type]
  return (
    payment && `发货时间：${delivery_type === 1 ? payment : '预售结束后'}${delivery_day ?? ''}天内`
  )
}

/**
 * There is no fallback between prices: a product of kind 4 without `activeSku` has no price, even
 * if `productAttr` holds one.
 */
function priceOf(product: LegacyProduct, kind?: number) {
  if (kind === 3) return product.productAssistAttr?.assist_price
  return kind === 4 ? product.activeSku?.active_price : product.productAttr?.price
}

type Text = string | false | undefined
interface Reading {
  /** Which price counts, unless it is a presale. */
  kind?: number
  name?: string
  sku?: string
  promises?: boolean
  marks?: Text[]
  stages?: Goods['stages'] | false
}

const present = (texts: Text[]) => texts.filter((text): text is string => Boolean(text))

/**
 * `read` is called once for each line, with an empty product where `cartInfo` is missing, so
 * callbacks can destructure it. A `productNum` that is not numeric counts as 0.
 */
const goodsOf = (order: LegacyOrder, read: (product: LegacyProduct, line: LegacyLine) => Reading) =>
  (order.orderProduct ?? []).map((line): Goods => {
    const ordered = line.cartInfo ?? {}
    const { product, productAttr, productPresell, productPresellAttr } = ordered
    const { kind, name, sku, promises, marks = [], stages } = read(ordered, line)
    const presale = isPresale(order)
    return {
      image: productAttr?.image || product?.image,
      name: name ?? product?.store_name,
      isPresale: presale,
      price: presale ? productPresellAttr?.presell_price : priceOf(ordered, kind),
      count: Number(line.productNum) || 0,
      notes: present([sku, presale && promises && shippingPromise(productPresell ?? undefined)]),
      marks: present(marks),
      stages: (presale && stages) || [],
    }
  })

const stage = (title: string, labels: string[], amount?: Yuan) => ({
  title,
  facts: labels.map((label): Fact => [label, yuan(amount)]),
})
const DEPOSIT = ['商品定金', '定金需付款']
const BALANCE = ['商品尾款', '尾款需付款']
const REFUNDS: Record<number, string> = { 1: '退款中', 2: '部分退款', 3: '全部退款' }

/** On a card of the list. */
export function listedGoods(entry: LegacyMallOrder): Goods[] {
  const orders = entry.orderList ?? []
  // An empty `orderList` counts as none, as in `isGroup`, and the entry itself is then read as the
  // order.
  if (!orders.length)
    return goodsOf(entry, ({ product }, { is_refund = 0 }) => ({
      kind: entry.activity_type,
      name: isPresale(entry) ? product?.storeName : undefined,
      promises: entry.status === LegacyStatus.paid,
      marks: [REFUNDS[is_refund]],
    }))
  return orders.flatMap((order) => {
    const facts: Fact[] = [
      ['定金待支付', yuan(order.payPrice)],
      ['尾款待支付', yuan(order.presellOrder?.payPrice)],
    ]
    return goodsOf(order, ({ productPresell }) => ({
      kind: orders[0].activityType === 4 ? 4 : undefined,
      promises: true,
      stages: productPresell?.presell_type === 2 && [{ facts }],
    }))
  })
}

/** Of one shop in a group that was never paid. */
export const unpaidGoods = (order: LegacyOrder) =>
  goodsOf(order, ({ productAttr, productPresell }) => ({
    sku: productAttr?.sku,
    promises: true,
    stages: productPresell?.presell_type !== 1 && [
      stage('阶段一： 等待买家付款', DEPOSIT, order.payPrice),
      stage('阶段二： 未开始', BALANCE, order.presellOrder?.payPrice),
    ],
  }))

/**
 * A closed order overrides the balance's own state: status 11 with `activeStatus` 1 reads "交易已关闭".
 * Without an `activeStatus` the index is NaN, and the text is empty.
 */
function balanceState({ status, presellOrder }: LegacyOrder) {
  const states = ['未开始', '等待买家付尾款', '交易已关闭']
  return states[status === LegacyStatus.closed ? 2 : Number(presellOrder?.activeStatus)] ?? ''
}

/** Of an order that was paid, or whose deposit was. */
export function orderGoods(order: LegacyOrder) {
  // Relies on `balanceDue` (10) and `closed` (11) being the highest codes; a new status above them
  // would also show both stages. A missing status becomes NaN and compares false.
  const hasBalance = Number(order.status) >= LegacyStatus.balanceDue
  return goodsOf(order, ({ productAttr, product_type }, line) => {
    // `refundNum` is what remains, so it is subtracted: 3 ordered with 1 remaining reads "x 2".
    // Without it the whole quantity counts as refunded.
    const { isRefund = 0, isReply, productNum, refundNum = 0 } = line
    return {
      kind: product_type,
      sku: productAttr?.sku,
      promises: hasBalance || order.status === LegacyStatus.paid,
      marks: [
        isRefund > 0 && `${isRefund > 1 ? '已退款' : '退款中'} x ${Number(productNum) - refundNum}`,
        isReply === 1 && order.status === LegacyStatus.toRate && '已评价',
      ],
      stages: hasBalance && [
        stage('阶段一： 买家已付款', ['商品定金', '定金实付款'], order.pay_price),
        stage(`阶段二：${balanceState(order)}`, BALANCE, order.presellOrder?.pay_price),
      ],
    }
  })
}
