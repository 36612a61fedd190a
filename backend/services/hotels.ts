/*
 * Answers the calls about single hotels: details, rooms and their plans, other hotels, and
 * favorites. Room answers start from ratePlans and take price and state for the given nights from
 * offerOf; rowOf and roomTypeOf then shape them into plans and room types. Distances to places
 * around a hotel are measured from the hotel, while those shown to the visitor come from select
 * and the visitor's position. Favorites are sets of hotel ids kept by phone number.
 */
import {
  favorHotel,
  favoriteHotels,
  type HotelRatePlan,
  hotelDetail,
  hotelReminder,
  type Nights,
  otherHotels,
  roomDetail,
  roomList,
} from '../../src/subjects/hotels/api'
import { answer } from '../service'
import { offerOf, planWith } from '../state/hotelRooms'
import { state } from '../state/sample'
import type { User } from '../state/users'
import { world } from '../world'
import { cities } from '../world/cities'
import type { Entry } from '../world/entry'
import { detailsOf } from '../world/hotelDetails'
import { type RatePlan, ratePlans } from '../world/hotelRooms'
import { type Hotel, hotels } from '../world/hotels'
import { stations } from '../world/places'
import { metresBetween, select } from './lists'

const hotelOf = (id: string) => world.hotel.find((hotel) => hotel.id === id)

/**
 * One user starts with the first eight hotels as favorites.
 */
const favorites = state(
  () => new Map([['13800000002', new Set(hotels.slice(0, 8).map(({ id }) => id))]]),
)
/**
 * Stores the new set at once, so that what a caller adds to it is kept. The returned set is the
 * stored one, not a copy.
 */
function favoritesOf({ phone }: User) {
  const ids = favorites().get(phone) ?? new Set()
  favorites().set(phone, ids)
  return ids
}

/**
 * At most four rows of the hotel's own area, without the hotel itself. The filter makes a copy, so
 * the sort does not touch the shared list.
 */
const nearest = <T extends Entry>(rows: readonly T[], hotel: Hotel) =>
  rows
    .filter((row) => row.id !== hotel.id && row.areaCode === hotel.areaCode)
    .sort((a, b) => metresBetween(hotel, a) - metresBetween(hotel, b))
    .slice(0, 4)

/** The map service's codes, by the last sign of a name; the first that fits. */
const stationTypes = Object.entries({ 机场: 150104, 总站: 150400, 站: 150200 })

/**
 * The order of stationTypes matters here: a name ending in 总站 also ends in 站, and gets 150400 only
 * because that entry is tried first. Names with none of the endings get no srcType.
 */
const surroundingsOf = (hotel: Hotel) =>
  Object.entries<readonly Entry[]>({
    交通: stations,
    景点: world.scenic,
    美食: world.business,
  }).map(([name, rows]) => ({
    name,
    itemList: nearest(rows, hotel).map((place) => ({
      title: place.name,
      srcType: stationTypes.find(([ending]) => place.name.endsWith(ending))?.[1],
      latitude: place.latitude,
      longitude: place.longitude,
      distance: metresBetween(hotel, place),
    })),
  }))

function rowOf(plan: RatePlan, stay: Nights): HotelRatePlan {
  // Leaves out what only the room detail shows, and takes out the price to send it as
  // displayPrice.
  const { price, pictures, facilities, priceDetailList, gifs, ...offer } = offerOf(plan, stay)
  return { ...offer, name: plan.room.isType ? plan.name : plan.room.name, displayPrice: price }
}

/**
 * Needs at least one plan. The first one speaks for the whole type: its beds, window and network
 * are shown, and its price goes out as minPrice, so the order of the plans decides it.
 */
function roomTypeOf(plans: RatePlan[], stay: Nights) {
  const [{ room }] = plans
  const roomList = plans.map((plan) => rowOf(plan, stay))
  const [{ bedTypeName, windowStatus, internetWayName, dataSource, displayPrice }] = roomList
  return {
    roomTypeId: room.id,
    roomTypeName: room.name,
    picUrl: room.pictures[0],
    areaRange: String(room.area),
    bedTypeName,
    windowStatus,
    internetWayName,
    dataSource,
    minPrice: displayPrice,
    roomList,
  }
}

/** Answers with some other hotels, and their distance from the visitor. */
const others =
  (choose: (hotel: Hotel) => Hotel[]) =>
  ({ id, ...position }: { id: string }) => {
    // An unknown hotel gives an empty answer, and choose is not called.
    const hotel = hotelOf(id)
    return hotel && select(choose(hotel), position)
  }

export default [
  answer(hotelDetail, ({ id, latitude, longitude }, { user }) => {
    const hotel = hotelOf(id)
    if (!hotel) return null
    // select is used on a list of one just to get the distance. If there is none, the two driving
    // values stay empty as well; 9000 metres give 11700 and 1000.
    const [{ distance }] = select([hotel], { latitude, longitude })
    return {
      ...hotel,
      ...detailsOf(hotel),
      sideDatas: surroundingsOf(hotel),
      dirverDistance: distance && Math.round(distance * 1.3),
      dirverTime: distance && Math.round(distance / 9),
      favoriteStatus: user && favoritesOf(user).has(id) ? 1 : 0,
    }
  }),
  answer(hotelReminder, ({ hotelId }) => {
    // This call brings a different id from the one hotelOf looks for.
    const hotel = world.hotel.find(({ meituanHotelId }) => meituanHotelId === hotelId)
    return (
      hotel && {
        hotelRemind: `${hotel.name}不主动提供一次性洗漱用品，如有需要请联系前台；晚于23点到店请提前致电。`,
      }
    )
  }),

  answer(roomList, ({ innerHotelId, dataSource, ...stay }) => {
    // Number allows for a dataSource that comes as text.
    const plans = ratePlans.filter(
      ({ hotel, supplier }) => hotel.id === innerHotelId && supplier === Number(dataSource),
    )
    // Each room type once; rooms that are no type are skipped here and go into unBindList plan by
    // plan. As the ids come from these plans, plansOf finds at least one for each, which
    // roomTypeOf needs.
    const types = new Set(plans.flatMap(({ room }) => (room.isType ? room.id : [])))
    const plansOf = (id: string) => plans.filter(({ room }) => room.id === id)
    return {
      bindList: [...types].map((id) => roomTypeOf(plansOf(id), stay)),
      unBindList: plans.filter(({ room }) => !room.isType).map((plan) => rowOf(plan, stay)),
    }
  }),
  answer(roomDetail, ({ id, hotelId, ...stay }) => {
    const plan = planWith(id)
    // The plan must belong to the hotel that was asked for, otherwise the answer is null.
    return plan?.hotel.id === hotelId ? offerOf(plan, stay) : null
  }),

  answer(
    otherHotels.similar,
    others((hotel) => {
      // Another city adds a million to the price gap, so hotels of the same city come first as
      // long as their gap is smaller. A gap of 20000 in the same city beats an equal price
      // elsewhere.
      const unlikeness = ({ areaCode, price }: Hotel) =>
        Math.abs(price - hotel.price) + (areaCode === hotel.areaCode ? 0 : 1e6)
      return world.hotel
        .filter((other) => other.id !== hotel.id)
        .sort((a, b) => unlikeness(a) - unlikeness(b))
        .slice(0, 5)
    }),
  ),
  answer(
    otherHotels.nearby,
    others((hotel) => nearest(world.hotel, hotel)),
  ),

  answer(favoriteHotels, (position, call) => {
    const ids = favoritesOf(call.login())
    const kept = select(world.hotel, position, { keep: ({ id }) => ids.has(id) })
    // Groups follow the order of the cities, and cities without a favorite are dropped.
    return cities
      .map(({ name, areaCode }) => ({
        areaName: name,
        areaCode,
        items: kept.filter((hotel) => hotel.areaCode === areaCode),
      }))
      .filter(({ items }) => items.length)
  }),
  answer(favorHotel, ({ hotelId, status }, call) => {
    // Repeating a call changes nothing, since a set ignores a second add or delete.
    favoritesOf(call.login())[status ? 'add' : 'delete'](hotelId)
  }),
]
