import { onScopeDispose } from 'vue'
import { useOnTop } from '@/platform/onTop'
import { replace } from '@/platform/pageStack'
import { pageUrl } from '@/platform/query'
import { storage } from '@/platform/storage'
import { processEnv } from '@/process.env'
import { goOnTo, payDispatch, usePaidCheck } from '@/subjects/payment/payDispatch'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { errorCodeOf, refusalOf, reportIfBug } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'
import { type OrderForm, orderProgress, payForOrder, placeOrder } from './api'
import { useLostReplyWarning } from './lostReply'

const ORDER_LIST = '/pages/myPKG/order/main'
const MOST_RETRIES = 60
const PAUSE = 500

/** Asks after an order until it is no longer being placed; null where the service did not say. */
async function follow(orderId: string, isWanted: () => boolean) {
  for (let retryTimes = 0; isWanted(); retryTimes++) {
    const progress = await ask(orderProgress, { orderId }).catch(() => null)
    if (String(progress?.flag) !== '0' || retryTimes === MOST_RETRIES) return progress
    await new Promise((goOn) => setTimeout(goOn, PAUSE))
  }
  return null
}

interface Options {
  /** What is missing in the form, as a text for the visitor. */
  check?: () => string | false | undefined
  /** Asked before anything is sent. Where it answers false, it has told the visitor why. */
  mayBegin?: () => boolean
  /** Tells the page after a payment where the order came from. */
  from?: 'cartPay'
  /** Shows a refusal in place of the usual toast. */
  refused?: (message: string) => unknown
}

/**
 * The submit of a checkout: places the order, follows it, has it paid and leaves the page. It is
 * busy all that way, and can be used again only where no order has come about.
 */
export function usePlacing(
  form: () => OrderForm,
  { check, mayBegin, from, refused }: Options = {},
) {
  const onTop = useOnTop()
  const paidCheck = usePaidCheck()
  const warnOfLostReply = useLostReplyWarning(ORDER_LIST)
  let isOpen = true
  let hasOrdered = false
  onScopeDispose(() => {
    isOpen = false
  })

  /** Answers the order's id, or undefined where no reply came. */
  async function place(body: OrderForm) {
    const buyer = { subAppId: processEnv.APPID, purchaserOpenId: storage.get<string>('openid') }
    try {
      return await ask(placeOrder, { ...buyer, ...body }, { quiet: Boolean(refused) })
    } catch (failure) {
      if (errorCodeOf(failure) === undefined) return void reportIfBug(failure)
      const message = refusalOf(failure)
      if (message) refused?.(message)
      throw failure
    }
  }

  async function submit() {
    // The page is still here where the next one could not be fetched.
    if (hasOrdered) return goOnTo(ORDER_LIST)
    if (mayBegin?.() === false) return
    const body = form()
    const orderId = await place(body)
    if (orderId === undefined) return warnOfLostReply()
    const progress = orderId ? await follow(orderId, () => isOpen) : null
    const { flag, message, noPayment, weChatAdvancedOrderRespVO } = progress ?? {}
    await onTop()

    if (['-1', '0'].includes(String(flag))) return $toast(message || '下单失败，请重试')
    hasOrdered = true
    if (String(flag) === '1') {
      const success = pageUrl('/pages/myPKG/order/pay-success', {
        id: body.productId,
        orderId,
        from,
      })
      if (noPayment) return replace(success).catch(() => goOnTo(ORDER_LIST))
      await payDispatch({ weChatAdvancedOrderRespVO })
    }
    // Also where nothing is known of the order: the list tells, and no second one is placed.
    await paidCheck()
    await goOnTo(ORDER_LIST)
  }

  return useAction(submit, { check })
}

/** Answers what sends the visitor to pay an open order, and with it those placed together. */
export function usePayOpenOrder() {
  const onTop = useOnTop()
  return async (orderId: string) => {
    const payment = await ask(payForOrder, { orderId })
    await onTop()
    await payDispatch(payment ?? {})
  }
}
