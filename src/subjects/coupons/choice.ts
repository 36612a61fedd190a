import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { processEnv } from '@/process.env'
import { ask } from '@/utils/ask'
import type { Endpoint } from '@/utils/endpoint'
import { useLatest } from '@/utils/latest'
import { type Load, useLoad } from '@/utils/load'
import type { PayChoice } from '../payment/payRows'
import type { CardCouponLists, UserCardCoupon } from './api'

export const isDiscountCoupon = ({ couponType }: { couponType?: number }) => couponType === 2

/** "折扣95%" */
export const discountText = ({ discountRatio }: { discountRatio?: number }) =>
  discountRatio ? `折扣${discountRatio}%` : '折扣券'

interface Options {
  /** Whether the largest is chosen unasked: not over the visitor's points. */
  picksBest?: () => boolean
  /** Another way to pay starts the choice anew. Only those online take a coupon. */
  pay?: PayChoice
  /** Milliseconds for which the query has to rest, where the amount is typed. */
  rest?: number
}

/**
 * The coupons of a checkout, the largest first and chosen. What the visitor chooses instead holds
 * until the next `query`, for as long as it can be had. While `query` is undefined, no coupon
 * applies.
 */
export function useCouponChoice<Body extends { channelId: string }>(
  call: Endpoint<Body, CardCouponLists>,
  query: () => Omit<NoInfer<Body>, 'channelId'> | undefined,
  { picksBest = () => true, pay, rest }: Options = {},
) {
  const newest = useLatest()
  const takesCoupon = () => pay?.isOnline !== false

  /** The newest request until its reply, also where nobody waits for that any more. */
  let underWay: unknown
  async function load(): Promise<CardCouponLists | undefined> {
    underWay = undefined
    // What is there waits for another way to pay, and nobody waits for more.
    if (!takesCoupon()) return found.data
    const isNewest = newest()
    const asked = query()
    if (asked && rest) await new Promise((goOn) => setTimeout(goOn, rest))
    if (!asked || !isNewest()) return {}
    const body = { ...asked, channelId: processEnv.SOURCE }
    const request = ask(call as Endpoint<object, CardCouponLists>, body)
    underWay = request
    const reply = await request.finally(() => {
      if (underWay === request) underWay = undefined
    })
    const usable = [...(reply?.userCardCouponEffectList ?? [])].sort((a, b) => b.price - a.price)
    return { ...reply, userCardCouponEffectList: usable }
  }
  const found: Load<CardCouponLists> = useLoad(load, {
    query,
    refreshOnReturn: true,
    optional: true,
  })
  const lists = computed(() => (takesCoupon() && found.data) || {})

  /** Null where the visitor wants none; undefined where they leave it to the app. */
  const wish = shallowRef<UserCardCoupon | null>()
  const startAnew = () => {
    wish.value = undefined
  }
  watch(() => JSON.stringify(query()), startAnew)
  watch(
    () => pay?.chosen.name,
    () => {
      startAnew()
      // What is still on its way is for this one, too.
      if (!underWay || !takesCoupon()) found.reload()
    },
  )
  const active = computed(() => {
    const usable = lists.value.userCardCouponEffectList ?? []
    const best = wish.value !== null && picksBest() ? usable[0] : undefined
    return usable.find(({ id }) => id === wish.value?.id) ?? best ?? null
  })

  return proxyRefs({
    lists,
    active,
    hasFailed: computed(() => found.state === 'failed'),
    renew: () => found.restart(),
    /** Without a choice it is the largest again. */
    choose(coupon?: UserCardCoupon | null) {
      wish.value = coupon
    },
    /** What the chosen coupon takes off, in fen. */
    amount: computed(() => Number(active.value?.price) || 0),
    /** The choice, as an order form carries it. */
    receiveIdList: computed(() => active.value && [active.value.id]),
  })
}

export type CouponChoice = ReturnType<typeof useCouponChoice>
