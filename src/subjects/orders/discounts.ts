import { computed, proxyRefs, ref, watch } from 'vue'
import { merchantType } from '../coupons/activities.api'
import { couponsForOrder } from '../coupons/api'
import { useCouponChoice } from '../coupons/choice'
import type { MemberInfo } from '../member/api'
import type { PayChoice } from '../payment/payRows'
import { isOfType, memberCurrentPrice } from '../products/sale'
import { type Deal, mostPoints, takesDiscounts, totalOf, wholePoints } from './amounts'

export type PointsOption = 'none' | 'most' | 'custom'

function usePoints(deal: () => Deal, member: () => MemberInfo) {
  const option = ref<PointsOption>('none')
  const typed = ref('')
  const held = computed(() => member().point ?? 0)
  const most = computed(() => mostPoints(deal(), held.value))
  const count = computed(
    () =>
      ({ none: 0, most: most.value, custom: wholePoints(typed.value, most.value) })[option.value],
  )
  watch(option, () => {
    typed.value = ''
  })
  /** Fen that one point is worth. */
  const worth = computed(() => deal().product.pointExchange ?? 0)
  const amount = computed(() => count.value * worth.value)
  const isOffered = computed(
    () => worth.value > 0 && (deal().product.pointCost ?? 0) > 0 && member().status === 1,
  )
  return proxyRefs({ option, typed, held, most, count, worth, amount, isOffered })
}

export type Points = ReturnType<typeof usePoints>

interface Order {
  deal: () => Deal
  member: () => MemberInfo
  pay: PayChoice
}

/** A coupon or points for one product, never both. Another total or way to pay starts anew. */
export function useDiscounts({ deal, member, pay }: Order) {
  const apply = computed(() => pay.isOnline && takesDiscounts(deal()))
  const points = usePoints(deal, member)

  function couponQuery() {
    const { product } = deal()
    if (!takesDiscounts(deal()) || !product.subMchId) return undefined
    return {
      subMchId: isOfType(product, 'ticket') ? product.scenicId : product.subMchId,
      price: totalOf(deal()),
      productId: product.id,
      merchantType: merchantType.store,
      currentPrice: product.currentPrice,
    }
  }
  const hasMemberPrice = () => memberCurrentPrice(totalOf(deal()), deal().product, member()) > 0
  const coupons = useCouponChoice(couponsForOrder, couponQuery, {
    pay,
    picksBest: () => points.option === 'none' && !hasMemberPrice(),
  })

  const dropPoints = () => {
    points.option = 'none'
  }
  watch([() => totalOf(deal()), () => pay.chosen.name, apply], dropPoints)
  // They may have been spent on another phone.
  watch(
    () => points.most,
    (most) => most || dropPoints(),
  )
  watch(
    () => coupons.active,
    (coupon) => coupon && dropPoints(),
  )
  watch(
    () => points.option,
    (option) => option === 'none' || coupons.choose(),
  )

  return proxyRefs({
    apply,
    coupons,
    points,
    amount: computed(() => coupons.amount + points.amount),
    /** The choice, as an order form carries it. */
    fields: computed(() => ({
      couponId: null,
      receiveIdList: coupons.receiveIdList,
      usePointFlag: points.option !== 'none',
      usePoint: points.count,
    })),
  })
}
