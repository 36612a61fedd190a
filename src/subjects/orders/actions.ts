import { computed, proxyRefs, ref, shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { here } from '@/platform/onTop'
import { isOfType } from '@/subjects/products/sale'
import { type Shown, useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { useLatest } from '@/utils/latest'
import { open } from '@/utils/open'
import {
  cancelOrder,
  cancelRefundApply,
  confirmReceipt,
  type OrderKey,
  type OrderRecord,
  orderDetail,
  siblingOrders,
} from './api'
import type { ActionName } from './buttons'
import { byShop } from './byShop'
import { receiverOf } from './detail'
import { OrderStatus } from './orderDicts'
import { isInRefund, isToPay } from './orderState'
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

/** The actions that only lead to another page. */
const links = {
  use: ({ orderId }: OrderRecord) => open('/pages/myPKG/order/detail', { orderId }),
  rate: ({ orderId }: OrderRecord) => open('/pages/myPKG/order/order-rate', { orderId }),
  track(order: OrderRecord) {
    const { logisticsCompany: typename, phone } = receiverOf(order)
    return open('/pages/myPKG/order/logistics', { id: order.logisticsNum, typename, phone })
  },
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
  cancel: { call: cancelOrder, isDone: isIn(OrderStatus.cancelled) },
  cancelRefund: { call: cancelRefundApply, isDone: (order: OrderRecord) => !isInRefund(order) },
  received: { call: confirmReceipt, isDone: isIn(OrderStatus.received) },
}

type Joint = 'pay' | 'cancel'

const each = ({ orderId }: OrderKey) => orderId

/** What a visitor can do with the `orders` that `of` shows, one thing at a time with each. */
export function useOrderActions(of: Shown, orders: () => OrderRecord[]) {
  /** Only the order that was tapped last leads to a cashier or a question. */
  const newest = useLatest()
  /** Orders that are paid or cancelled together, for the visitor to see first. */
  const siblings = shallowRef<{ type: Joint; order: OrderRecord; pList: OrderRecord[][] }>()
  const opensSiblings = ref(false)
  const isTapped = (order: OrderKey) => each(order) === siblings.value?.order.orderId
  const showsSiblings = computed({
    // They may have been paid or cancelled elsewhere.
    get: () => opensSiblings.value && orders().some((order) => isTapped(order) && isToPay(order)),
    set(isOpen) {
      opensSiblings.value = isOpen
    },
  })
  function close(order: OrderKey) {
    if (isTapped(order)) showsSiblings.value = false
  }

  const run = useAction((_: OrderRecord, __: ActionName, work: () => Promise<unknown>) => work(), {
    each,
  })
  const isBusy = (order: OrderRecord, name: ActionName) => run.underWay(each(order))?.[1] === name

  const pay = useAction(usePayOpenOrder(newest), { each, of, after: (_, order) => close(order) })
  const change = useAction(
    ({ orderId }: OrderRecord, name: keyof typeof changes) => ask(changes[name].call, { orderId }),
    {
      each,
      of,
      async isDone({ orderId }, name) {
        const order = await ask(orderDetail, { orderId })
        return order && changes[name].isDone(order)
      },
      done: '操作成功',
      after: (_, order) => close(order),
    },
  )

  const complete = (order: OrderRecord, type: Joint) =>
    type === 'pay' ? pay(order) : change(order, type)

  const joint = (type: Joint) => (order: OrderRecord) =>
    run(order, type, async () => {
      const isNewest = newest()
      const together = order.parentId
        ? await here(ask(siblingOrders, { orderId: order.orderId }))
        : null
      if (!isNewest()) return
      if (together && together.length > 1) {
        const pList = byShop(together, ({ saleSubMerchantId }) => saleSubMerchantId)
        siblings.value = { type, order, pList }
        showsSiblings.value = true
      } else if (type === 'pay' || (await agrees(cancelQuestion(order))))
        await complete(order, type)
    })

  const confirmed = (name: keyof typeof changes, question: string) => async (order: OrderRecord) =>
    (await agrees(question)) && run(order, name, () => change(order, name))

  /** The answer to the list of siblings. */
  function onSubmit() {
    if (!siblings.value) return
    const { type, order } = siblings.value
    return run(order, type, () => complete(order, type))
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
