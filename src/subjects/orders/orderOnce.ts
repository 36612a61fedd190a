import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import { storage } from '@/platform/storage'
import { parseDate } from '@/utils/date'
import { errorCodeOf, reportIfBug } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'

/** By ware, when an order was first sent of whose outcome the visitor has not been told. */
const IN_DOUBT = 'ordersInDoubt'
/** By how much the phone's clock may be ahead of the service's. */
const CLOCK_SLACK = 10 * 60_000

/** Orders that the visitor knows of. */
const known = new Set<string>()
/** The latest order request; its checkout may have been closed. */
let underWay: Promise<unknown> = Promise.resolve()

const doubts = () => storage.get<Record<string, number>>(IN_DOUBT) ?? {}

function raiseDoubt(wares: string[]) {
  const sent = Object.fromEntries(wares.map((ware) => [ware, Date.now()]))
  storage.set(IN_DOUBT, { ...sent, ...doubts() })
}

function dropDoubt(wares: string[]) {
  const others = Object.entries(doubts()).filter(([ware]) => !wares.includes(ware))
  storage.set(IN_DOUBT, Object.fromEntries(others))
}

/** Only where that is sure: the phone may be in another time zone than the service. */
const isBefore = (time: string, moment: number) =>
  parseDate(time).getTime() < moment && Date.parse(`${time.replace(' ', 'T')}+08:00`) < moment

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
    dropDoubt(wares)
  }

  /** Whether the list is without such an order. If not, or if it cannot say, the visitor is told. */
  async function isAbsent(wares: string[]) {
    const since = Math.min(...wares.map((ware) => doubts()[ware])) - CLOCK_SLACK
    const isNews = ({ orderId, orderTime = '' }: Listed) =>
      !known.has(orderId) && !isBefore(orderTime, since)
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
    const doubted = wares.filter((ware) => ware in doubts())
    if (doubted.length && !(await isAbsent(doubted))) return

    raiseDoubt(wares)
    const sent = send()
    underWay = sent.catch(() => {})
    const placed = await sent.catch((failure) => {
      if (errorCodeOf(failure) === undefined) return reportIfBug(failure)
      dropDoubt(wares)
      throw failure
    })
    if (!placed) return (await isAbsent(wares)) && $toast('网络不给力，暂未查到订单，请稍后再试')
    await onTop()
    settle(wares, [placed])
    return pay(placed)
  }
}
