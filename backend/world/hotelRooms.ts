import dayjs from 'dayjs'
import { hotelSource } from '../../src/subjects/hotels/api'
import { picture } from './entry'
import { allHotels, type Hotel } from './hotels'

/** On what terms a room is sold; `extra` is yuan a night. */
const terms = [
  { name: '', breakfastNum: 0, canCancel: false, extra: 0 },
  { name: '', breakfastNum: 0, canCancel: true, extra: 20 },
  { name: '含早', breakfastNum: 2, canCancel: true, extra: 60 },
  { name: '单人含早', breakfastNum: 1, canCancel: true, extra: 40 },
  { name: '含早特惠', breakfastNum: 2, canCancel: false, extra: 40 },
  { name: '延迟退房至14点', breakfastNum: 2, canCancel: true, extra: 90 },
  { name: '含双人下午茶', breakfastNum: 2, canCancel: true, extra: 130, gift: '双人下午茶' },
].sort((a, b) => a.extra - b.extra)

const kind = (
  name: string,
  bed: string,
  area: number,
  capacity: number,
  factor: number,
  rooms: number,
  plans = terms.filter(({ name }) => name === '' || name === '含早'),
) => ({ name, bed, area, capacity, factor, rooms, plans })

const kinds = [
  kind('雅致大床房', '1张1.8米大床', 28, 2, 1, 12, terms),
  kind('高级双床房', '2张1.2米单人床', 32, 2, 1.1, 8),
  kind('亲子家庭房', '1张大床和1张小床', 42, 3, 1.4, 4),
  kind('景观套房', '1张2米特大床', 60, 2, 1.9, 1),
]

/** Sold without a room type; the second is always gone. */
const leftovers = [
  kind('到店安排房型', '大床或双床', 26, 2, 1, 3, terms.slice(0, 1)),
  kind('今夜特价房', '1张1.5米双人床', 20, 2, 0.8, 0, terms.slice(0, 1)),
]

const { ctrip, meituan, both } = hotelSource

/** It is listed by both suppliers, and only the second has rooms. */
const SECOND_ONLY = '望海客舍'

function suppliersOf({ name, dataSource }: Hotel) {
  if (dataSource !== both) return [dataSource]
  return name === SECOND_ONLY ? [ctrip] : [meituan, ctrip]
}

/** Every way to book a room in the province. */
export const ratePlans = allHotels.flatMap((hotel) =>
  suppliersOf(hotel).flatMap((supplier) =>
    [...kinds, ...leftovers].flatMap(({ plans, ...room }, index) =>
      plans.map((plan, at) => ({
        ...plan,
        id: `${hotel.id}${supplier}${index}${at}`,
        hotel,
        supplier,
        room: {
          ...room,
          id: `${hotel.id}0${index}`,
          isType: index < kinds.length,
          floor: `${index + 2}-${index + 4}层`,
          pictures: [1, 2, 3].map((view) =>
            picture('hotel', `${hotel.id}-${view}${index}`, { subject: 'bedroom' }),
          ),
        },
      })),
    ),
  ),
)
export type RatePlan = (typeof ratePlans)[number]

/** A hotel's lowest price for one night: Friday and Saturday cost a fifth more. */
export const lowestPrice = ({ price }: Hotel, night?: string) =>
  night && dayjs(night).day() >= 5 ? Math.round(price * 0.012) * 100 : price

export function priceOf({ hotel, room, extra, supplier }: RatePlan, night: string) {
  const isDearer = supplier === ctrip && suppliersOf(hotel).length > 1
  const yuan = Math.round((lowestPrice(hotel, night) * room.factor) / 100)
  return (yuan + extra + (isDearer ? 6 : 0)) * 100
}
