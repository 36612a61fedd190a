import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { nextPaint } from '@/platform/frames'
import { usePage } from '@/platform/lifecycle'
import { processEnv } from '@/process.env'
import { ask } from '@/utils/ask'
import type { Endpoint } from '@/utils/endpoint'
import { useLatest } from '@/utils/latest'
import type { CardCouponLists, UserCardCoupon } from './api'

export const isDiscountCoupon = ({ couponType }: { couponType?: number }) => couponType === 2

interface Options {
  /** Whether a reply may still choose: not over the visitor's points, nor during a submit. */
  picksBest?: () => boolean
  /** What else starts the choice anew, such as the way to pay. */
  watch?: () => unknown
  /** Milliseconds for which the query has to rest, where the amount is typed. */
  rest?: number
}

/**
 * The coupons of a checkout, the largest first and chosen. Each new `query` drops the choice and
 * asks again; while it is undefined, no coupon applies.
 */
export function useCouponChoice<Body extends { channelId: string }>(
  call: Endpoint<Body, CardCouponLists>,
  query: () => Omit<NoInfer<Body>, 'channelId'> | undefined,
  { picksBest = () => true, watch: occasion, rest }: Options = {},
) {
  const lists = shallowRef<CardCouponLists>({})
  const active = shallowRef<UserCardCoupon | null>(null)
  const hasFailed = shallowRef(false)
  const newest = useLatest()
  const page = usePage()

  function chooseBest() {
    if (picksBest()) active.value = lists.value.userCardCouponEffectList?.[0] ?? null
  }

  let renewal = Promise.resolve()
  const renew = () => {
    renewal = askAnew()
  }

  async function askAnew() {
    const isNewest = newest()
    const asked = query()
    lists.value = {}
    active.value = null
    hasFailed.value = false
    if (asked && page.isAboutToShow) await nextPaint()
    if (asked && rest) await new Promise((goOn) => setTimeout(goOn, rest))
    if (!asked || !isNewest()) return
    const body = { ...asked, channelId: processEnv.SOURCE }
    const reply = await ask(call as Endpoint<object, CardCouponLists>, body).catch(() => undefined)
    if (!isNewest()) return
    hasFailed.value = reply === undefined
    if (!reply) return
    const usable = [...(reply.userCardCouponEffectList ?? [])].sort((a, b) => b.price - a.price)
    lists.value = { ...reply, userCardCouponEffectList: usable }
    chooseBest()
  }
  watch(() => JSON.stringify([query(), occasion?.()]), renew, { immediate: true })

  return proxyRefs({
    lists,
    active,
    hasFailed,
    renew,
    chooseBest,
    /** Resolves once the service has answered the newest query, or has failed. */
    settled: () => renewal,
    choose(coupon: UserCardCoupon | null) {
      active.value = coupon
    },
    /** What the chosen coupon takes off, in fen. */
    amount: computed(() => Number(active.value?.price) || 0),
    /** The choice, as an order form carries it. */
    receiveIdList: computed(() => active.value && [active.value.id]),
  })
}

export type CouponChoice = ReturnType<typeof useCouponChoice>
