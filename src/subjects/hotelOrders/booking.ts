import { computed, proxyRefs, reactive, ref, toRef, watch } from 'vue'
import { onShow, usePage } from '@/platform/lifecycle'
import { relaunch, replace } from '@/platform/pageStack'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { reportIfBug, tellRefusal } from '@/utils/failure'
import { useChosen } from '@/utils/written'
import type { ContactRecord } from '../contacts/api'
import { merchantType } from '../coupons/activities.api'
import { couponsForOrder } from '../coupons/api'
import { useCouponChoice } from '../coupons/choice'
import { type HotelRoomDetail, isOwn, type Stay } from '../hotels/api'
import { linkedStay } from '../hotels/stay'
import { useDateNotice } from '../orders/dateNotice'
import { useSubmit } from '../orders/submit'
import { channelCodes } from '../payment/api'
import { usePaidCheck } from '../payment/payDispatch'
import { usePayRows } from '../payment/payRows'
import { ORDER_LIST, useOrderPay } from './actions'
import { type HotelOrderForm, orderCalls } from './api'
import { arrivalAt, timeList } from './arrival'
import { hotelOrderBook } from './orderBook'

/** A rate plan for a stay, with the hotel and the supplier that the link names. */
export interface Offer {
  room: HotelRoomDetail
  stay: Stay
  subMchId: string
  dataSource: string
  /** Why it can no longer be booked. What the visitor has ordered is still paid for here. */
  closed?: string
}

const toList = () => relaunch(ORDER_LIST).catch(() => replace(ORDER_LIST).catch(() => {}))

/** What the visitor enters to book an offer, and what it comes to. */
export function useBooking(offer: () => Offer) {
  const limits = computed(() => {
    const rule = offer().room.bookingRule
    return { min: rule?.roomCountMin || 1, max: rule?.roomCountMax || 99 }
  })
  const quantity = ref(limits.value.min)
  const arrival = reactive({ chosen: 0, earliest: 0 })
  useChosen('booking', [quantity, toRef(arrival, 'chosen')])
  const keepLimits = ({ min, max }: typeof limits.value) => {
    if (quantity.value < min || quantity.value > max) quantity.value = min
  }
  watch(limits, keepLimits, { immediate: true })

  const stay = computed(() => offer().stay)
  const closeSlots = () => Object.assign(arrival, arrivalAt(arrival, stay.value.startFullDate))
  onShow(closeSlots)
  watch(stay, closeSlots)

  const people = reactive<{ booker?: ContactRecord; guests: ContactRecord[] }>({ guests: [] })
  const pay = usePayRows()

  const total = computed(() => offer().room.price * quantity.value)
  const coupons = useCouponChoice(couponsForOrder, () => {
    const { room, subMchId } = offer()
    if (!total.value || !room.hotelId) return undefined
    return {
      subMchId,
      price: total.value,
      productId: room.hotelId,
      merchantType: merchantType.hotel,
      currentPrice: room.price,
    }
  })
  const couponSun = computed(() => Math.min(coupons.amount, total.value))
  const discountTotal = computed(() => total.value - couponSun.value)

  function form(): HotelOrderForm {
    const { room, stay, dataSource } = offer()
    return {
      dataSource,
      quantity: quantity.value,
      goodsId: room.id,
      useStartTime: stay.startFullDate,
      useEndTime: stay.endFullDate,
      contactName: people.booker?.name ?? '',
      contactPhone: people.booker?.phone ?? '',
      // Its checkout has no such row.
      remark: '',
      hotelId: room.hotelId,
      selectArriveTime: timeList[arrival.chosen].value,
      persons: people.guests.map((one) => ({
        ...one,
        personId: one.contactId,
        cardNo: one.cardId,
      })),
      purchaserOpenId: useMainStore().userInfo.openId,
      ...channelCodes(pay.chosen.payMode ?? '02'),
      subAppId: processEnv.APPID,
      receiveIdList: coupons.receiveIdList,
      roomId: room.roomId,
    }
  }

  const page = usePage()
  const orderPay = useOrderPay()
  const paidCheck = usePaidCheck()
  const submit = useSubmit(
    {
      form,
      amount: () => discountTotal.value,
      check: () =>
        offer().closed ||
        (!people.booker && '请选择预订人') ||
        (!people.guests.length && '请选择入住人'),
    },
    {
      orders: hotelOrderBook,
      nameOf: hotelOrderBook.nameOf,
      place: (body: HotelOrderForm) =>
        ask(orderCalls[isOwn(body) ? 'own' : 'supplier'].place, body),
      async pay(placed) {
        const { weChatAdvancedOrderRespVO: given } = placed
        const hasLeft = orderPay(placed, given).catch((failure) => {
          reportIfBug(failure)
          tellRefusal(page, failure)
        })
        await paidCheck(await hasLeft)
        await toList()
      },
      list: ORDER_LIST,
      toList,
    },
  )
  useDateNotice(
    () => stay.value.checkInArr,
    () => submit.busy,
    linkedStay(page.options)?.checkInArr,
  )

  return proxyRefs({
    limits,
    quantity,
    arrival,
    people,
    pay,
    coupons,
    total,
    couponSun,
    discountTotal,
    submit,
  })
}

export type Booking = ReturnType<typeof useBooking>
