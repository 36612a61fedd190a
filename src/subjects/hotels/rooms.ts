import { computed, proxyRefs, ref } from 'vue'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { $goLogin } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { open } from '@/utils/open'
import {
  type HotelRatePlan,
  type HotelRecord,
  type HotelRoomType,
  hotelSource,
  roomList,
} from './api'
import { nightsOf, stayAhead, useStay } from './stay'

const { meituan, ctrip, both } = hotelSource

const suppliers = [
  { name: '美团', value: meituan as number },
  { name: '携程', value: ctrip as number },
]

interface Offers {
  /** Who was asked. */
  dataSource: number
  types: HotelRoomType[]
  plans: HotelRatePlan[]
  isEmpty: boolean
}

/** What a hotel offers for the stay. Of two suppliers, the first that has rooms is chosen. */
export function useRooms(hotel: Pick<HotelRecord, 'id' | 'dataSource'>) {
  const stay = useStay()
  const source = Number(hotel.dataSource)
  const active = ref<number>()
  /** Who is asked while no supplier is chosen. */
  let candidates = source === both ? [meituan, ctrip] : [source]

  async function askAt([dataSource, ...next]: number[]): Promise<Offers> {
    const reply = await ask(roomList, {
      ...nightsOf(stay.value),
      innerHotelId: hotel.id,
      dataSource,
    })
    const [types, plans] = [reply?.bindList ?? [], reply?.unBindList ?? []]
    const isEmpty = !types.length && !plans.length
    return isEmpty && next.length ? askAt(next) : { dataSource, types, plans, isEmpty }
  }

  const offers = useLoad(() => askAt(active.value === undefined ? candidates : [active.value]), {
    query: () => nightsOf(stay.value),
    refreshOnReturn: true,
    shown({ dataSource, isEmpty }) {
      if (!isEmpty) active.value = dataSource
      candidates = [source]
    },
  })

  const supplier = computed({
    get: () => active.value,
    set(chosen) {
      active.value = chosen
      offers.restart()
    },
  })
  /** What the prices are for, where that is more than one night. */
  const span = computed(() => (stay.value.checkInDays > 1 ? `/${stay.value.checkInDays}晚` : ''))
  return proxyRefs({ offers, span, supplier, tabs: source === both ? suppliers : [] })
}

/** A plan, and the room type that it belongs to, if any. */
export interface PlanChoice {
  id: string
  dataSource: number
  roomId?: string
}

/** Leads to the booking of a plan, as the service last named it, or first to the login. */
export function reserve(
  { id: hotelId, hotelName }: HotelRecord,
  plan: PlanChoice,
  named: Partial<PlanChoice>,
) {
  const { token, calendar } = useMainStore()
  if (!token) return $goLogin().catch(() => {})
  const { beginDate, endDate } = nightsOf(stayAhead(calendar))
  return open('/pages/hotelPKG/order/confirm', {
    id: named.id ?? plan.id,
    dataSource: named.dataSource ?? plan.dataSource,
    subMchId: hotelId,
    hotelId,
    roomId: plan.roomId,
    hotelName,
    useStartTime: beginDate,
    useEndTime: endDate,
  })
}
