import { computed, proxyRefs, ref, shallowRef } from 'vue'
import { onShow, usePage } from '@/platform/lifecycle'
import { useTimeout } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { errorCodeOf } from '@/utils/failure'
import { $isEmpty } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { type DrawPrizeRecord, doExecDraw, drawActivity, INVALID_LINK } from './api'
import { LAPS, middleOf, slotsOf, turnTo } from './disc'

export const SPIN_TIME = 4000

/** A wheel with its activity: the server draws, and the disc turns to what it drew. */
export function useDraw(id: string) {
  const page = usePage()
  const store = useMainStore()

  const activity = useLoad(
    () =>
      ask(drawActivity, { id }).catch((failure) => {
        if (errorCodeOf(failure) !== INVALID_LINK) throw failure
        return null
      }),
    {
      personal: true,
      refreshOnReturn: true,
      daily: true,
      shown({ title }) {
        page.title.value = title || '参与活动赢大奖'
      },
    },
  )
  const slots = computed(() => slotsOf(activity.data?.prizeDataItems))
  const hasChance = computed(
    () => !activity.data?.isLimitTimes || Boolean(activity.data.timesLimit),
  )

  /** Where a draw has sent the disc. */
  const turn = ref<number>()
  const isTurning = ref(false)
  const prize = shallowRef<DrawPrizeRecord>()
  const showsResult = ref(false)

  // A hidden disc reports no end of its turning, so the clock ends a spin.
  const spinning = useTimeout()
  const spin = () => new Promise((ended) => spinning.start(() => ended(null), SPIN_TIME))

  let isResultDue = false
  onShow(() => {
    if (isResultDue) showsResult.value = true
    else if (!isTurning.value && !showsResult.value) turn.value = undefined
    isResultDue = false
  })

  const draw = useAction(
    async () => {
      showsResult.value = false
      const reply = await ask(doExecDraw, {
        id: activity.data?.id ?? id,
        userId: store.userInfo.id,
      })
      const won = reply && !$isEmpty(reply) ? reply : undefined
      turn.value = turnTo(slots.value, won)
      isTurning.value = true
      await spin()
      isTurning.value = false
      turn.value -= LAPS
      prize.value = won
      if (page.isShown) showsResult.value = true
      else isResultDue = true
    },
    {
      // The next draw does not wait for what this one has changed.
      of: { reload: async () => void activity.reload() },
      check: () => (slots.value.length ? !hasChance.value && '抽奖次数已用完' : '活动暂无奖品'),
    },
  )

  const angle = computed(() => turn.value ?? -middleOf(0, slots.value.length || 1))
  return proxyRefs({ activity, slots, hasChance, angle, isTurning, prize, showsResult, draw })
}

export type Draw = ReturnType<typeof useDraw>
