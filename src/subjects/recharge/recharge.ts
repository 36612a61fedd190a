import { computed, proxyRefs, ref } from 'vue'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { loadBalance, loadMember } from '@/subjects/member/member'
import { channelCodes, type PayMode } from '@/subjects/payment/api'
import { usePayments } from '@/subjects/payment/payments'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { fenToYuan } from '@/utils/filters'
import { $toast } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { useChosen } from '@/utils/written'
import { placeRecharge, RECHARGED, type RechargePlan, rechargeDetail, rechargePlans } from './api'

/** "赠送10元，到账110元" */
export function creditText({ rechargePrice, givePrice }: RechargePlan) {
  const bonus = Number(givePrice) || 0
  const credit = `到账${fenToYuan(Number(rechargePrice) + bonus)}元`
  return bonus ? `赠送${fenToYuan(bonus)}元，${credit}` : credit
}

/** The visitor's balance, the plans that add to it, and paying for one. */
export function useRecharge() {
  const store = useMainStore()
  const payments = usePayments('请确认当前充值订单是否已支付完成？', (isPaid) => {
    if (isPaid) verify(payments.orderId)
    // It may take long, and the next payment is to be asked about all the same.
    balance.reload()
  })
  const balance = useLoad(async () => loadBalance((await loadMember()).id))
  const plans = useLoad(async () => (await ask(rechargePlans)) ?? [])
  const active = ref(0)
  useChosen('plan', [active])
  const plan = computed(() => plans.data?.[active.value])

  const payBy = useAction(async (payMode: PayMode) => {
    if (!plan.value) return
    const order = ask(placeRecharge, {
      planId: plan.value.id,
      price: plan.value.rechargePrice,
      source: processEnv.SOURCE,
      subAppId: processEnv.APPID,
      purchaserOpenId: store.userInfo.openId,
      ...channelCodes(payMode),
    })
    await payments.pay(order)
  })

  const verify = useAction(
    async (id: string) => {
      const order = await ask(rechargeDetail, { id })
      // The next one may have been placed meanwhile.
      if (payments.orderId === id) payments.orderId = ''
      return Number(order?.status) === RECHARGED
    },
    { each: (id) => id, after: (isDone) => isDone && $toast('充值成功') },
  )

  return proxyRefs({ balance, plans, active, plan, payBy })
}
