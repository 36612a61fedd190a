import { usePage } from '@/platform/lifecycle'
import { here } from '@/platform/onTop'
import type { Page } from '@/platform/page'
import { replace } from '@/platform/pageStack'
import { pageUrl } from '@/platform/query'
import { pause } from '@/platform/timers'
import { Told } from '@/platform/told'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { goOnTo, payDispatch, usePaidCheck } from '@/subjects/payment/payDispatch'
import { ask } from '@/utils/ask'
import { hasAnswered, lacksLogin, refusalOf, told } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'
import type { latest } from '@/utils/latest'
import { noteFailed, noteQueued } from '@/utils/tries'
import {
  type OrderForm,
  type OrderKey,
  type OrderProgress,
  orderProgress,
  payForOrder,
  placeOrder,
} from './api'
import { orderBook } from './orderBook'
import { type Checkout, useSubmit } from './submit'

const ORDER_LIST = '/pages/myPKG/order/main'
const MOST_RETRIES = 60
const MOST_FAILURES = 3
const PAUSE = 500

/** Waits until an order is no longer being placed; undefined where the service knows of none. */
async function follow(orderId: string, page: Page) {
  let failures = 0
  for (let retryTimes = 0; !page.isClosed; retryTimes++) {
    const progress = await ask(orderProgress, { orderId }).catch((failure) => {
      if (!hasAnswered(failure) && failures + 1 === MOST_FAILURES) throw failure
    })
    const goesOn = progress ? String(progress.flag) === '0' : ++failures < MOST_FAILURES
    if (!goesOn) return progress ?? undefined
    if (retryTimes === MOST_RETRIES) {
      // It may yet come about.
      const message = progress?.message
      if (!message) throw new Error()
      page.tell(() => $toast(message))
      break
    }
    await pause(PAUSE)
  }
  throw new Told()
}

const hasFailed = ({ flag }: OrderProgress) => String(flag) === '-1'

/** The names by which its orders are known in the book: a cart becomes several. */
const namesOf = (form: OrderForm) =>
  (form.cartList ?? [form]).map(({ productId }) => String(productId))

const toList = () => goOnTo(ORDER_LIST)

interface Options extends Checkout<OrderForm> {
  /**
   * Asked before an order is sent; some of its products may have been tried before, to no avail.
   * Where it answers false, it has told the visitor why.
   */
  mayBegin?: (tried: string[]) => boolean | Promise<boolean>
  /** Tells the page after a payment where the order came from. */
  from?: 'cartPay'
  /** Shows a refusal in place of the usual toast. */
  refused?: (message: string) => unknown
}

/**
 * The submit of a checkout: places the order, follows it, has it paid and leaves the page. It is
 * busy all that way, and can be used again only where no order has come about.
 */
export function usePlacing({ mayBegin, from, refused, ...checkout }: Options) {
  const paidCheck = usePaidCheck()
  const page = usePage()

  async function send(body: OrderForm) {
    const buyer = { subAppId: processEnv.APPID, purchaserOpenId: useMainStore().userInfo.openId }
    return ask(placeOrder, { ...buyer, ...body }).catch((failure) => {
      const message = refusalOf(failure)
      if (!message || !refused || lacksLogin(failure)) throw failure
      page.tell(() => refused(message))
      throw told(failure)
    })
  }

  async function place(body: OrderForm): Promise<(OrderProgress & OrderKey) | null> {
    const orderId = await send(body)
    if (!orderId) return null
    noteQueued(orderBook, namesOf(body), orderId)
    const progress = await follow(orderId, page)
    if (!progress) return null
    if (!hasFailed(progress)) return { ...progress, orderId }
    noteFailed(orderBook, orderId)
    page.tell(() => $toast(progress.message || '下单失败，请重试'))
    throw new Told()
  }

  async function pay({ orderId, ...placed }: OrderProgress & OrderKey) {
    const { flag, noPayment, weChatAdvancedOrderRespVO } = placed
    const { productId: id } = checkout.form()
    let hasLeft: unknown
    if (String(flag) === '1') {
      const success = pageUrl('/pages/myPKG/order/pay-success', { id, orderId, from })
      if (noPayment) return replace(success).catch(toList)
      hasLeft = await payDispatch({ weChatAdvancedOrderRespVO })
    }
    // Also where nothing says how it is paid: the list tells.
    await paidCheck(hasLeft)
    await toList()
  }

  return useSubmit(checkout, {
    orders: orderBook,
    nameOf: namesOf,
    async permit(tried) {
      if ((await mayBegin?.(tried)) === false) throw new Told()
    },
    async goOn(orderId) {
      const progress = await follow(orderId, page)
      // Why that one came to nothing says nothing of the next.
      return progress && (hasFailed(progress) ? null : { ...progress, orderId })
    },
    place,
    pay,
    list: ORDER_LIST,
    toList,
  })
}

/** Answers what sends the visitor to pay an open order, and with it those placed together. */
export function usePayOpenOrder(newest: ReturnType<typeof latest>) {
  return async ({ orderId }: OrderKey) => {
    const isNewest = newest()
    const payment = await here(ask(payForOrder, { orderId }))
    if (isNewest()) await payDispatch(payment ?? {})
  }
}
