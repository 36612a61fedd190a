import { proxyRefs, ref } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { here } from '@/platform/onTop'
import { processEnv } from '@/process.env'
import { ask } from '@/utils/ask'
import { errorCodeOf, told } from '@/utils/failure'
import { $toast, tellOn } from '@/utils/globalMethods'
import { REAL_NAME_NEEDED, realNameInfo, receiveCoupon, type SeasonCoupon } from './activities.api'

const receiveCouponStatus = [
  '领取成功',
  '活动时间未开始',
  '脱离活动区域',
  '活动已结束',
  '单人领取次数限制',
  '单人领取金额上限',
  '惠民季未开始',
  '惠民季已结束',
  '优惠券今日可领取已达张数上限',
  '优惠券领取张数已达上限',
  '优惠券库存不足',
  '优惠券发放时间未开始',
  '优惠券发放时间已结束',
  '活动下架或删除',
  '惠民季下架或删除',
  '优惠券下架或删除',
]

/** Whether the popup that asks for a real name is open, and what opens it. */
export function useRealName() {
  const isShow = ref(false)
  const page = usePage()
  return proxyRefs({
    isShow,
    /** Passes a request on, and opens the popup if it is refused for want of a name. */
    guard: <T>(request: Promise<T>) =>
      request.catch((failure) => {
        if (errorCodeOf(failure) !== REAL_NAME_NEEDED) throw failure
        isShow.value = true
        throw told(failure)
      }),
    /** Goes on if a name is on record, else asks for it. */
    getCard: (goOn: () => unknown) =>
      here(ask(realNameInfo)).then(
        (known) => {
          isShow.value = !known
          if (known) goOn()
        },
        (failure) => tellOn(page, failure),
      ),
  })
}

export type RealNameCheck = ReturnType<typeof useRealName>

/**
 * Every tap sends a claim, also while another is under way: the service holds the limits. What is
 * shown is asked for again after a failure, too: the coupon may be claimed, or gone.
 */
export function useClaim(realName: RealNameCheck, refresh: () => unknown) {
  const page = usePage()
  return async (activityId: string, { hmId: seasonId, couponId }: SeasonCoupon) => {
    const claim = { activityId, seasonId, couponId, channelId: processEnv.SOURCE }
    try {
      const reply = await realName.guard(ask(receiveCoupon, claim))
      const status = Number(reply?.status ?? Number.NaN)
      page.tell(() => $toast(receiveCouponStatus[status] ?? '系统异常'))
    } catch (failure) {
      tellOn(page, failure)
    }
    if (!realName.isShow) await refresh()
  }
}
