import { computed, proxyRefs, type Ref, shallowRef, watch } from 'vue'
import { ask } from '@/utils/ask'
import { price } from '@/utils/filters'
import { $toast } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { addDays, dayOf, momentOf, nightsBetween } from '@/utils/time'
import { useChosen } from '@/utils/written'
import type { ProductDetail } from '../products/api'
import {
  type CanUseDateRecord,
  hotelDays,
  type TimeSlotRecord,
  ticketDays,
  ticketSlots,
  voucherDays,
} from '../products/days.api'
import { isOfType } from '../products/sale'

/** What tells the days on which a product can be used; undefined where it has no such days. */
export const daysCallOf = (product: ProductDetail) =>
  (isOfType(product, 'ticket') && ticketDays) ||
  (isOfType(product, 'hotel') && hotelDays) ||
  (isOfType(product, 'voucher') && product.needUseDate && voucherDays) ||
  undefined

/** The last day on which a stay can end: the first one, from its start on, that has no room. */
function lastCheckOut(open: readonly string[], start: string) {
  let day = start
  while (open.includes(day)) day = addDays(day, 1)
  return day
}

/** The days that a calendar offers once a stay has its start: an earlier start, or its end. */
export function daysAfterStart(open: readonly string[], start: string) {
  const last = lastCheckOut(open, start)
  return [...open.filter((day) => day < last), last]
}

/** Why a time slot of a day cannot be had; empty where it can. */
function slotObstacle({ endTime, surplusNum }: TimeSlotRecord, day: string, now: number) {
  if (now > momentOf(`${day} ${endTime}`)) return '已过期'
  return Number(surplusNum) === 0 ? '已订完' : ''
}

/**
 * The day or the stay that is ordered, and its time slot. What the visitor has picked, or has
 * `wished` for before, holds for as long as it can be had; else it is the first day.
 */
export function useSchedule(
  product: () => ProductDetail,
  days: () => CanUseDateRecord[],
  now: Readonly<Ref<number>>,
  wished?: string,
) {
  const today = computed(() => dayOf(now.value))
  const open = computed(() => days().map(({ canUseDate }) => canUseDate))
  const firstDay = computed(() => open.value[0] ?? today.value)
  /** It is used on a certain day, and none is left. */
  const isFull = computed(
    () => !open.value.length && product().useDayRulesType !== 0 && Boolean(daysCallOf(product())),
  )

  const isPricedByDay = computed(() => product().calendarStockFirst === 1)
  const prices = computed(
    () =>
      new Map(isPricedByDay.value ? days().map((one) => [one.canUseDate, one.currentPrice]) : []),
  )

  const picked = shallowRef(wished ? [wished, addDays(wished, 1)] : [])
  /** The id of a time slot, with the day that it belongs to. */
  const pickedSlot = shallowRef<[id: string, day: string]>()
  useChosen('schedule', [picked, pickedSlot])
  const held = computed(() => {
    const [start = '', end = ''] = picked.value
    return start < end && end <= lastCheckOut(open.value, start) ? [start, end] : undefined
  })
  const span = computed(() => held.value ?? [firstDay.value, addDays(firstDay.value, 1)])
  const day = computed(() => span.value[0])
  const isStay = () => isOfType(product(), 'hotel')

  const needsSlot = computed(
    () => isOfType(product(), 'ticket') && Boolean(product().appointType) && !isFull.value,
  )
  const slots = useLoad(
    async () => {
      if (!needsSlot.value) return null
      const found = await ask(ticketSlots, { productId: product().id, sessionDate: day.value })
      return found?.filter(({ beginTime, endTime }) => beginTime && endTime) ?? []
    },
    {
      query: () => needsSlot.value && day.value,
      refreshOnReturn: true,
      begun: (list) => list.length || $toast('该天无场次信息'),
    },
  )
  const obstacleOf = (slot: TimeSlotRecord) => slotObstacle(slot, day.value, now.value)
  watch(day, () => {
    pickedSlot.value = undefined
  })
  const slot = computed(() => {
    const [id, on] = pickedSlot.value ?? []
    if (on !== day.value) return undefined
    return slots.data?.find((one) => one.sessionId === id && !obstacleOf(one))
  })

  const periodFields = () => ({
    periodId: slot.value?.sessionId ?? '',
    periodStartTime: slot.value?.beginTime ?? '',
    periodEndTime: slot.value?.endTime ?? '',
  })
  const dayFields = () => ({
    useTime: day.value,
    useStartTime: `${day.value} 00:00:00`,
    // For all but a stay the service expects the day after the first open one, not after the chosen.
    useEndTime: `${isStay() ? span.value[1] : addDays(firstDay.value, 1)} 00:00:00`,
  })

  return proxyRefs({
    today,
    open,
    isFull,
    day,
    span,
    nights: computed(() => nightsBetween(span.value[0], span.value[1])),
    /** What is ordered though the visitor has not picked it; undefined while no day can be had. */
    unpicked: computed(() => {
      if (held.value || product().useDayRulesType === 0) return []
      if (!open.value.length) return undefined
      return isStay() ? span.value : [day.value]
    }),
    needsSlot,
    slots,
    slot,
    obstacleOf,
    isPricedByDay,
    priceOn: (asked: string) => prices.value.get(asked),
    /** What a chip writes under its day. */
    chipPrice(asked: string) {
      const fen = prices.value.get(asked)
      if (fen) return `￥${price(fen)}`
      const isDashed = prices.value.has(asked) || product().repertoryType === 5
      return isPricedByDay.value && isDashed ? '-' : ''
    },
    /** What a calendar writes under its days. */
    priceTexts: computed(() =>
      Object.fromEntries(
        [...prices.value].map(([date, fen]) => [date, fen ? `¥${price(fen)}` : '']),
      ),
    ),
    pick(start: string, end = addDays(start, 1)) {
      picked.value = [start, end]
    },
    pickSlot({ sessionId }: TimeSlotRecord) {
      pickedSlot.value = [sessionId, day.value]
    },
    /** The choice, as an order form carries it. */
    fields: computed(() => ({
      ...periodFields(),
      ...(product().useDayRulesType !== 0 && dayFields()),
    })),
  })
}

export type Schedule = ReturnType<typeof useSchedule>
