import { proxyRefs, ref, shallowReactive, shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { isOfType } from '@/subjects/products/sale'
import { type Shown, useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { useLatest } from '@/utils/latest'
import { open } from '@/utils/open'
import {
  cancelOrder,
  cancelRefundApply,
  confirmReceipt,
  type OrderRecord,
  orderDetail,
  siblingOrders,
} from './api'
import type { ActionName } from './buttons'
import { OrderStatus } from './orderDicts'
import { isInRefund } from './orderState'
import { usePayOpenOrder } from './placing'

const agrees = (content: string) => showModal({ title: '提示', content })

const cancelQuestion = (order: OrderRecord) =>
  isOfType(order, 'hotel') ? '取消订单后将无法入住，请确认是否取消' : '您确定要取消当前选中订单吗？'

function refundQuestion(order: OrderRecord) {
  if (order.returnSet !== 2 || !isOfType(order, 'ticket')) return '是否确认退款'
  return order.status === OrderStatus.expired
    ? '该门票已过期，退款是需要景区审核，是否确定退款？'
    : '退款后需要等待景区确定，是否确定退款？'
}

const byShop = (orders: OrderRecord[]) =>
  [...new Set(orders.map((order) => order.saleSubMerchantId))].map((subMchId) => {
    const productList = orders.filter((order) => order.saleSubMerchantId === subMchId)
    return { subMchId, subMchName: productList[0].saleSubMerchantName, productList }
  })

/** The actions that only lead to another page. */
const links = {
  use: ({ orderId }: OrderRecord) => open('/pages/myPKG/order/detail', { orderId }),
  rate: ({ orderId }: OrderRecord) => open('/pages/myPKG/order/order-rate', { orderId }),
  track: ({ logisticsNum, receiptInfo, purchaserPhone }: OrderRecord) =>
    open('/pages/myPKG/order/logistics', {
      id: logisticsNum,
      typename: receiptInfo?.logisticsCompany,
      phone: purchaserPhone,
    }),
  redeem: ({ boxProductInfo: prize, orderId }: OrderRecord) =>
    open('/pages/shopPKG/shopDetail/main', {
      businessTypeId: prize?.businessTypeId,
      mchId: prize?.mchId,
      id: prize?.productId,
      boxOrderId: orderId,
    }),
  async refund(order: OrderRecord) {
    if (await agrees(refundQuestion(order)))
      await open('/pages/myPKG/order/refund', { id: order.orderId })
  },
}

const isIn = (wanted: number) => (order: OrderRecord) => order.status === wanted

/** The calls that change an order, and whether it stands as they leave it. */
const changes = {
  cancel: { call: cancelOrder, isMade: isIn(OrderStatus.cancelled) },
  cancelRefund: { call: cancelRefundApply, isMade: (order: OrderRecord) => !isInRefund(order) },
  received: { call: confirmReceipt, isMade: isIn(OrderStatus.received) },
}

type Joint = 'pay' | 'cancel'

/** What a visitor can do with an order, one thing at a time each; `of` shows it. */
export function useOrderActions(of: Shown) {
  /** Only the order that was tapped last leads to a cashier or a question. */
  const newest = useLatest()
  /** Orders that are paid or cancelled together, for the visitor to see first. */
  const siblings = shallowRef<{
    type: Joint
    order: OrderRecord
    pList: ReturnType<typeof byShop>
  }>()
  const showsSiblings = ref(false)

  const running = shallowReactive(new Map<string, ActionName>())
  const run = useAction(
    ({ orderId }: OrderRecord, name: ActionName, work: () => Promise<unknown>) => {
      running.set(orderId, name)
      return work().finally(() => running.delete(orderId))
    },
    { each: ({ orderId }) => orderId },
  )
  const isBusy = ({ orderId }: OrderRecord, name?: ActionName) =>
    name ? running.get(orderId) === name : running.has(orderId)

  function closeSiblings(orderId: string) {
    if (siblings.value?.order.orderId === orderId) showsSiblings.value = false
  }
  const pay = useAction(usePayOpenOrder(newest), {
    each: (orderId) => orderId,
    of,
    after: (_, orderId) => closeSiblings(orderId),
  })
  const change = useAction(
    (name: keyof typeof changes, { orderId }: OrderRecord) => ask(changes[name].call, { orderId }),
    {
      each: (_, { orderId }) => orderId,
      of,
      async isMade(name, { orderId }) {
        const order = await ask(orderDetail, { orderId })
        return order && changes[name].isMade(order)
      },
      done: '操作成功',
      after: (_, __, { orderId }) => closeSiblings(orderId),
    },
  )

  const complete = (type: Joint, order: OrderRecord) =>
    type === 'pay' ? pay(order.orderId) : change(type, order)

  const joint = (type: Joint) => (order: OrderRecord) =>
    run(order, type, async () => {
      const isNewest = newest()
      const together = order.parentId ? await ask(siblingOrders, { orderId: order.orderId }) : null
      if (!isNewest()) return
      if (together && together.length > 1) {
        siblings.value = { type, order, pList: byShop(together) }
        showsSiblings.value = true
      } else if (type === 'pay' || (await agrees(cancelQuestion(order))))
        await complete(type, order)
    })

  const confirmed = (name: keyof typeof changes, question: string) => async (order: OrderRecord) =>
    (await agrees(question)) && run(order, name, () => change(name, order))

  /** The answer to the list of siblings. */
  function onSubmit() {
    if (!siblings.value) return
    const { type, order } = siblings.value
    return run(order, type, () => complete(type, order))
  }

  return proxyRefs({
    ...links,
    pay: joint('pay'),
    cancel: joint('cancel'),
    cancelRefund: confirmed('cancelRefund', '您确定要取消退款吗？'),
    received: confirmed('received', '您是否要确认收货？'),
    isBusy,
    siblings,
    showsSiblings,
    onSubmit,
  })
}

export type OrderActions = ReturnType<typeof useOrderActions>
