import { computed, onScopeDispose, proxyRefs, ref, shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { here } from '@/platform/onTop'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { UserCardCoupon } from '@/subjects/coupons/api'
import { channelCodes, type PayMode, type PlacedOrder } from '@/subjects/payment/api'
import { usePayments } from '@/subjects/payment/payments'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { $toast } from '@/utils/globalMethods'
import { useGone } from '@/utils/gone'
import { useLoad, useReplies } from '@/utils/load'
import { open } from '@/utils/open'
import { useChosen } from '@/utils/written'
import { fenOf, LIMIT, withKey } from './amount'
import { payableShop, placeOfflineOrder } from './api'

const STOPPED = '该店铺已停用'

/** The shop of a scanned code. Where it cannot be paid, the visitor is told why and led back. */
export function usePayableShop(id?: string) {
  const page = usePage()
  const leave = useGone(STOPPED)
  let reason = '没有获取到店铺信息'

  async function load() {
    if (!id) return null
    try {
      const shop = await ask(payableShop, { id })
      reason = STOPPED
      return [shop?.businessStatus, shop?.status].map(String).includes('0') ? null : shop
    } catch (failure) {
      // Whoever comes back from paying keeps the page, with what was typed.
      if (shop.data || page.kept) throw failure
      reason = '店铺信息获取失败'
      return null
    }
  }

  const shop = useLoad(load, { refreshOnReturn: true, quiet: true, gone: () => leave(reason) })
  return shop
}

/** Lets the bridge page in WeChat go on to the list of these orders. */
function asScanPay({ orderId, weChatAdvancedOrderRespVO: instruction }: PlacedOrder): PlacedOrder {
  const signed = instruction?.unifiedOrderSignRsp
  const unifiedOrderSignRsp = signed && { ...signed, payType: 3 }
  return { orderId, weChatAdvancedOrderRespVO: { ...instruction, unifiedOrderSignRsp } }
}

/** A payment to a shop, of an amount that the visitor types. */
export function useScanPayment(subMchId: () => string) {
  const store = useMainStore()
  const page = usePage()
  const replies = useReplies()
  const price = ref('')
  const remark = ref('')
  /** With it the same amount is kept again for the next payment. */
  const turn = ref(0)
  const forget = useChosen('payment', [price, remark, turn])
  const payments = usePayments('请确认当前支付订单是否已支付完成？', (isPaid) => {
    if (!isPaid) return
    forget()
    return open('/pages/myPKG/scanPay/order/main')
  })
  const coupon = shallowRef<UserCardCoupon | null>(null)
  const showActionSheet = ref(false)

  const dividePrice = computed(() => fenOf(price.value))
  const priceNum = computed(() => Math.max(dividePrice.value - (coupon.value?.price ?? 0), 0))

  function press(key: string) {
    price.value = withKey(price.value, key)
    if (Number(price.value) <= LIMIT) return
    $toast('支付金额不能超过限额')
    price.value = String(LIMIT)
  }

  function erase() {
    price.value = price.value.slice(0, -1)
  }

  const begin = useAction(async () => {
    // A quick tap does not cost the visitor the coupon that is still on its way.
    await here(replies())
    if (!dividePrice.value) return $toast('请输入需要支付的金额')
    showActionSheet.value =
      !coupon.value ||
      (await showModal({
        title: '提示',
        content: '点击确认支付，如果未支付成功，优惠券将会被锁定5分钟',
        confirmText: '确认支付',
      }))
  })

  const payBy = useAction(async (payMode: PayMode) => {
    turn.value++
    const { openId } = store.userInfo
    const placed = ask(placeOfflineOrder, {
      subMchId: subMchId(),
      price: dividePrice.value,
      receiveIdList: coupon.value ? [coupon.value.id] : [],
      remark: remark.value,
      subAppId: processEnv.APPID,
      wxOpenId: openId,
      purchaserOpenId: openId,
      ...channelCodes(payMode),
    }).catch((failure) => {
      // The coupon may have been spent on another phone.
      page.renew()
      throw failure
    })
    const order = placed.then((one) => one && asScanPay(one))
    await payments.pay(order)
  })

  // What is about to be paid stays as it is.
  const paying = {
    isWritten: () => false,
    isSending: () => false,
    isBusy: () => begin.busy || showActionSheet.value || payBy.busy,
  }
  page.drafts.add(paying)
  onScopeDispose(() => page.drafts.delete(paying))

  return proxyRefs({
    price,
    remark,
    coupon,
    dividePrice,
    priceNum,
    showActionSheet,
    /** Of the last one that was placed here. */
    orderId: computed(() => payments.orderId),
    press,
    erase,
    begin,
    payBy,
  })
}
