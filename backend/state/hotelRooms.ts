import dayjs from 'dayjs'
import { type HotelRoomDetail, hotelSource, type Nights } from '../../src/subjects/hotels/api'
import { Refusal } from '../service'
import { IN_OUT_TIMES } from '../world/hotelDetails'
import { priceOf, type RatePlan, ratePlans } from '../world/hotelRooms'
import { now, state } from './sample'

const LONGEST_STAY = 30

/** Booked rooms, by room type and night. */
const booked = state(() => new Map<string, number>())

export const bookedNights = () => [...booked().values()].reduce((sum, rooms) => sum + rooms, 0)

export const planWith = (id: unknown) => ratePlans.find((plan) => plan.id === String(id))

const badStay = () => new Refusal('40001', '入离日期有误，请重新选择')

/** The nights of a stay, each by the day on which it begins. */
function eachNight({ beginDate, endDate }: Nights) {
  const length = dayjs(endDate).diff(beginDate, 'day')
  if (!(length > 0 && length <= LONGEST_STAY)) throw badStay()
  return Array.from({ length }, (_, night) =>
    dayjs(beginDate).add(night, 'day').format('YYYY-MM-DD'),
  )
}

function keysOf({ room }: RatePlan, stay: Nights) {
  if (now().isAfter(stay.beginDate, 'day')) throw badStay()
  return eachNight(stay).map((night) => `${room.id}/${night}`)
}

/** How many rooms are free on every night of a stay. */
export const freeRooms = (plan: RatePlan, stay: Nights) =>
  plan.room.rooms - Math.max(...keysOf(plan, stay).map((key) => booked().get(key) ?? 0))

/** Takes rooms, or refuses; answers what gives them back. */
export function takeRooms(plan: RatePlan, stay: Nights, quantity: number) {
  if (quantity > freeRooms(plan, stay)) throw new Refusal('40002', '该房型剩余房间不足')
  const keys = keysOf(plan, stay)
  const count = (change: number) => {
    for (const key of keys) booked().set(key, (booked().get(key) ?? 0) + change)
  }
  count(quantity)
  return () => count(-quantity)
}

const FACILITIES =
  '空调 24小时热水 独立卫浴 吹风机 电热水壶 免费瓶装水 遮光窗帘 书桌 保险箱 小冰箱 拖鞋 浴袍'

/** A plan with its prices and terms for a stay, also for a past one. */
export function termsOf(plan: RatePlan, stay: Nights) {
  const { id, hotel, room, supplier, breakfastNum, canCancel, gift } = plan
  const nights = eachNight(stay).map((date) => ({ date, breakfastNum, price: priceOf(plan, date) }))
  const isLarge = room.area > 40
  return {
    id,
    name: [room.name, plan.name].filter(Boolean).join(' · '),
    dataSource: supplier,
    hotelId: supplier === hotelSource.meituan ? hotel.meituanHotelId : hotel.id,
    hotelName: hotel.name,
    roomId: room.isType ? room.id : undefined,
    pictures: room.pictures.map((picUrl) => ({ picUrl })),
    bedContent: room.bed,
    bedTypeName: room.bed,
    areaRange: `${room.area}㎡`,
    floor: room.floor,
    windowStatus: '有窗',
    internetWayName: '免费WiFi',
    capacity: room.capacity,
    breakfastNum,
    facilities: FACILITIES.split(' ').map((name) => ({ name })),
    bookingRule: {
      serialSheckinMax: LONGEST_STAY,
      roomCountMin: 1,
      roomCountMax: 5,
      dayBreakBooking: true,
    },
    confirmType: canCancel ? 0 : 1,
    cancelRule: canCancel
      ? { cancelType: 1, aheadCancelDate: stay.beginDate, aheadCancelHours: '23:59' }
      : { cancelType: 0 },
    inOutTimeText: IN_OUT_TIMES,
    childCapacity: room.isType ? room.capacity - 1 : 0,
    extraBed: isLarge,
    extData: isLarge ? { extraBedContent: '1张折叠床，每晚120元' } : undefined,
    gifs: gift ? [{ title: gift, remark: '每日14:00至17:00在大堂吧享用' }] : [],
    price: nights.reduce((sum, { price }) => sum + price, 0),
    priceDetailList: nights,
  } satisfies HotelRoomDetail
}

/** The same for a stay to come, with whether a room is left. */
export const offerOf = (plan: RatePlan, stay: Nights) => ({
  ...termsOf(plan, stay),
  roomStatus: freeRooms(plan, stay) > 0 ? 1 : 0,
})
