import { proxyRefs, ref } from 'vue'
import { onShow, usePage } from '@/platform/lifecycle'
import { here } from '@/platform/onTop'
import { remember } from '@/platform/pageStack'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { $toast } from '@/utils/globalMethods'
import type { PlacedOrder } from './api'
import { payDispatch, usePaidCheck } from './payDispatch'

interface HandedOver {
  userId?: string
  orderId: string
}

/**
 * Payments from a page that stays of use after them. Each time that the page is shown again it asks
 * after the last one, also where it was loaded anew meanwhile.
 */
export function usePayments(question: string, answered: (isPaid: boolean) => unknown) {
  const page = usePage()
  const userId = useMainStore().userInfo.id
  const paidCheck = usePaidCheck(question)
  const kept = page.kept as HandedOver | null | undefined
  /** The order of whose payment nothing is known yet. */
  const orderId = ref((kept?.userId === userId && kept?.orderId) || '')
  /** Until the present payment is on its way, or refused, nothing is asked about the last one. */
  let beginning: Promise<unknown> | undefined

  async function begin(order: Promise<PlacedOrder | null>) {
    const placed = await here(order)
    if (!placed) return $toast('下单失败，请重试')
    orderId.value = placed.orderId
    const handed: HandedOver = { userId, orderId: placed.orderId }
    remember(page, { kept: handed })
    const hasLeft = await payDispatch(placed)
    if (hasLeft === false) {
      orderId.value = ''
      remember(page, { kept: null })
    }
    return hasLeft
  }

  function pay(order: Promise<PlacedOrder | null>) {
    const work = begin(order)
    beginning = work.catch(() => {})
    return work
  }

  const check = useAction(async () => {
    const isPaid = await paidCheck(await beginning)
    remember(page, { kept: null })
    await answered(isPaid)
  })
  onShow(() => orderId.value && check())

  return proxyRefs({ orderId, pay })
}
