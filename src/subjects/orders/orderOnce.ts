import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import { storage } from '@/platform/storage'
import { parseDate } from '@/utils/date'
import { errorCodeOf, reportIfBug } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'

/** The wares of the orders that were sent, and of whose outcome the visitor has not been told. */
const IN_DOUBT = 'ordersInDoubt'
/** Wide, since the phone's clock and the service's may be time zones apart. */
const RECENT = 24 * 3_600_000

/** Orders that the visitor knows of. */
const known = new Set<string>()
/** The latest order request; its checkout may have been closed. */
let underWay: Promise<unknown> = Promise.resolve()

const doubts = () => storage.get<string[]>(IN_DOUBT) ?? []

function setDoubt(wares: string[], isInDoubt: boolean) {
  const others = doubts().filter((id) => !wares.includes(id))
  storage.set(IN_DOUBT, isInDoubt ? [...others, ...wares] : others)
}

interface Listed {
  orderId: string
  orderTime?: string
}

interface OrderBook {
  /** The visitor's newest orders of some wares, but for the cancelled ones. */
  ordersOf(wares: string[]): Promise<Listed[]>
  /** Leaves the checkout for the list of orders. */
  toList(): Promise<unknown>
}

interface Attempt<Placed> {
  /** What the list will know the order by, such as the ids of its products. */
  wares: string[]
  /** Rejects with the refusal where no order came about; null where the service did not say. */
  send(): Promise<Placed | null>
  /** Has the order paid, and leaves the checkout. */
  pay(placed: Placed): Promise<unknown>
}

/**
 * Answers what places an order, and never two for one. The services cannot tell a second try from a
 * second order: so where the outcome is unknown, also after a restart, the list is asked first.
 */
export function useOrderOnce({ ordersOf, toList }: OrderBook) {
  const onTop = useOnTop()
  let hasOrdered = false

  function settle(wares: string[], orders: Listed[]) {
    hasOrdered = true
    for (const { orderId } of orders) known.add(orderId)
    setDoubt(wares, false)
  }

  const isNews = ({ orderId, orderTime }: Listed) =>
    !known.has(orderId) && !(orderTime && parseDate(orderTime).getTime() < Date.now() - RECENT)

  /** Whether the list is without such an order. If not, or if it cannot say, the visitor is told. */
  async function isAbsent(wares: string[]) {
    await underWay
    const found = (await ordersOf(wares).catch(reportIfBug))?.filter(isNews)
    await onTop()
    if (found?.length === 0) return true
    const looks = await showModal({
      title: found ? '已查到订单' : '网络不给力',
      content: found
        ? `您已有一笔${found[0].orderTime ?? '刚才'}提交的订单，请先查看，避免重复下单`
        : '订单可能已经提交，请先查看订单，避免重复下单',
      confirmText: '查看订单',
      showCancel: !found,
    })
    if (found) settle(wares, found)
    if (found || looks) await toList()
    return false
  }

  return async <Placed extends Listed>({ wares, send, pay }: Attempt<Placed>) => {
    // The checkout is still here where the next page could not be fetched.
    if (hasOrdered) return toList()
    const doubted = wares.filter((id) => doubts().includes(id))
    if (doubted.length && !(await isAbsent(doubted))) return

    setDoubt(wares, true)
    const sent = send()
    underWay = sent.catch(() => {})
    const placed = await sent.catch((failure) => {
      if (errorCodeOf(failure) === undefined) return reportIfBug(failure)
      setDoubt(wares, false)
      throw failure
    })
    if (!placed) return (await isAbsent(wares)) && $toast('网络不给力，暂未查到订单，请稍后再试')
    await onTop()
    settle(wares, [placed])
    return pay(placed)
  }
}
