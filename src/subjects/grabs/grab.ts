import { computed, proxyRefs, ref } from 'vue'
import { serviceTime } from '@/platform/clock'
import { showModal, whileLoading } from '@/platform/dialog'
import { onShow, usePage } from '@/platform/lifecycle'
import { useOnTop } from '@/platform/onTop'
import type { PageQuery } from '@/platform/pageStack'
import { useNow } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { aesDecrypt, aesEncrypt } from '@/utils/cipher'
import { errorCodeOf, tellRefusal } from '@/utils/failure'
import { $goLogin, $toast } from '@/utils/globalMethods'
import { momentOf } from '@/utils/time'
import type { Phase } from '../coupons/rules'
import {
  cpStatus,
  distributeCoupon,
  type GrabDetail,
  type GrabPayload,
  NOT_STARTED,
  sessionDetail,
} from './api'
import { useClockCheck } from './clock'
import { useCrowdedLoad } from './crowded'

const KEY = import.meta.env.VITE_GRAB_KEY

/** What a grab came to. */
export type Outcome = 'robSuccess' | 'robEnd'

const notify = (content: string) =>
  showModal({ title: '活动提示', content, showCancel: false, confirmText: '知道了' })

/** The end is looked at when the page shows: a session does not close under the visitor's finger. */
function usePhase(startTime: string, endTime: string) {
  const now = useNow(250)
  const shownAt = ref(serviceTime())
  onShow(() => {
    shownAt.value = serviceTime()
  })
  const remaining = computed(() => momentOf(startTime) - now.value)
  const phase = computed((): Phase => {
    const isAhead = momentOf(endTime) > shownAt.value
    if (!isAhead) return 'ended'
    return remaining.value > 0 ? 'early' : 'running'
  })
  return { remaining, phase }
}

/** One session of a voucher group, from its countdown to the grab. */
export function useGrab({ id, vouchersId: groupId, startTime = '', endTime = '' }: PageQuery) {
  const store = useMainStore()
  const page = usePage()
  const { remaining, phase } = usePhase(startTime, endTime)
  const status = ref<number>(cpStatus.unknown)
  const outcome = ref<Outcome>()

  const compareClock = useClockCheck()
  const onTop = useOnTop()
  const [detail, dialog] = useCrowdedLoad(
    async (): Promise<GrabDetail> =>
      JSON.parse(aesDecrypt((await ask(sessionDetail, { id })) ?? '', KEY)),
    {
      refreshOnReturn: true,
      shown(found) {
        status.value = found.cpStatus
        compareClock(found.time)
      },
    },
  )

  function send() {
    const payload: GrabPayload = { userId: store.userInfo.id, groupId, couponActivityId: id }
    const data = aesEncrypt(JSON.stringify(payload), KEY)
    return whileLoading('拼命抢券中，请耐心等待…', () => ask(distributeCoupon, { data }))
  }

  async function settle(code?: string) {
    if (code === '0') {
      status.value = cpStatus.grabbed
      outcome.value = 'robSuccess'
    } else if (code === '1' || code === '3') {
      status.value = cpStatus.soldOut
      outcome.value = 'robEnd'
    } else if (code === '2') {
      await notify('不能重复抢券！')
      status.value = cpStatus.grabbed
    } else $toast('运气不佳，再接再厉', { duration: 1200, mask: true })
  }

  const grab = useAction(async () => {
    if (!store.token) return $goLogin().catch(() => {})
    try {
      await settle((await send().finally(onTop))?.code)
    } catch (failure) {
      if (errorCodeOf(failure) === NOT_STARTED) await notify('活动还未开始！')
      else {
        // Whoever has just lost the login is being asked for it.
        dialog.show = Boolean(store.token)
        tellRefusal(page, failure)
      }
    }
  })

  return proxyRefs({
    detail,
    dialog,
    remaining,
    phase,
    status,
    outcome,
    isActive: computed(() => phase.value === 'running' && status.value === cpStatus.available),
    grab,
    dismiss() {
      outcome.value = undefined
      return detail.reload()
    },
  })
}
