import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import { $toast } from '@/utils/globalMethods'
import { useAttempts } from '@/utils/once'

interface Listed {
  orderId: string
  orderTime?: string
}

interface OrderBook<Order extends Listed> {
  kind: string
  /** The visitor's newest orders, but for the cancelled ones. */
  orders(): Promise<Order[]>
  /** What an order is of, such as its product. */
  wareOf(order: NoInfer<Order>): string
  /** Leaves the checkout for the list of orders. */
  toList(): Promise<unknown>
}

interface Attempt<Placed> {
  wares: string[]
  /** Rejects with the refusal where no order came about; null where the service did not say. */
  send(): Promise<Placed | null>
  /** Has the order paid, and leaves the checkout. */
  pay(placed: Placed): Promise<unknown>
}

/** Answers what places an order, and never two for one. */
export function useOrderOnce<Order extends Listed>({
  kind,
  orders,
  wareOf,
  toList,
}: OrderBook<Order>) {
  const onTop = useOnTop()
  let hasOrdered = false

  const attempt = useAttempts({
    kind,
    list: orders,
    idOf: ({ orderId }) => orderId,
    nameOf: wareOf,
    async told({ found }) {
      await onTop()
      hasOrdered = true
      if (!found) return
      await showModal({
        title: '已查到订单',
        content: `您已有一笔${found.orderTime ?? '刚才'}提交的订单，请先查看，避免重复下单`,
        confirmText: '查看订单',
        showCancel: false,
      })
    },
  })

  return async <Placed>({ wares, send, pay }: Attempt<Placed>) => {
    // The checkout is still here where the next page could not be fetched.
    if (hasOrdered) return toList()
    const outcome = await attempt(wares, async () => {
      const placed = await send()
      if (!placed) throw new Error('no word of the order')
      return placed
    })
    if ('made' in outcome) return pay(outcome.made)
    if ('found' in outcome) return toList()
    await onTop()
    if (outcome.isAbsent) return $toast('网络不给力，暂未查到订单，请稍后再试')
    const looks = await showModal({
      title: '网络不给力',
      content: '订单可能已经提交，请先查看订单，避免重复下单',
      confirmText: '查看订单',
    })
    if (looks) await toList()
  }
}
