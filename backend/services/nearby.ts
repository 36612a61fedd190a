/*
 * Tells what lies near a visitor: toilets, hotels, countries, the address of a point and places
 * found by keyword. The lists go through listOf, while the address and the keyword search read a
 * point from text and rank known places by distance. Whether the point lies in the province
 * decides if it gets a street address or bare coordinates, and where the public services stand.
 */
import {
  addressAt,
  countryPage,
  nearbyHotels,
  poisAround,
  toiletCalls,
} from '../../src/subjects/nearby/api'
import { hotelsAroundSpot } from '../../src/subjects/scenic/api'
import { answer } from '../service'
import { world } from '../world'
import { cities, PROVINCE_NAME } from '../world/cities'
import { publicServices } from '../world/facilities'
import { hotelChoice } from './hotelSearch'
import { listOf, metresBetween, retold } from './lists'

interface Point {
  latitude: number
  longitude: number
}

/**
 * The text gives the longitude first: "120.5,30.2" becomes latitude 30.2 and longitude 120.5.
 */
export function pointAt(location: string): Point {
  const [longitude, latitude] = location.split(',').map(Number)
  return { latitude, longitude }
}

/**
 * The rows are copied with their distance, so that neither the sorting nor the new field touches
 * the shared world data.
 */
const nearestFirst = <T extends Point>(rows: readonly T[], point: Point) =>
  rows
    .map((row) => ({ ...row, distance: metresBetween(point, row) }))
    .sort((a, b) => a.distance - b.distance)

/** What the map service knows by name. */
export const places = [...world.scenic, ...world.business, ...world.hotel, ...world.mall]

/** Metres from the nearest city at which the province ends. */
const BORDER = 120_000

/** The city around a point, if it lies in the province. */
export const cityAt = (point: Point) =>
  nearestFirst(cities, point).find(({ distance }) => distance <= BORDER)

/** Help is near wherever the visitor stands: abroad, that of the capital stands around them. */
function servicesAround(point: Point) {
  if (cityAt(point)) return publicServices
  // The first entry of cities must be the capital. Each of its services keeps its offset: one that
  // lies 0.01 degrees north of the capital comes to lie 0.01 degrees north of the point.
  const [capital] = cities
  return publicServices
    .filter(({ areaCode }) => areaCode === capital.areaCode)
    .map((service) => ({
      ...service,
      latitude: service.latitude - capital.latitude + point.latitude,
      longitude: service.longitude - capital.longitude + point.longitude,
    }))
}

const toilets = listOf(world.toilet)

/**
 * Both hotel queries use this list; the one around a spot only adds a name for the stars.
 */
const hotels = listOf(world.hotel, hotelChoice)

export default [
  answer(toiletCalls.page, toilets.page),
  answer(toiletCalls.areas, toilets.areas),
  answer(countryPage, listOf(world.country).page),
  answer(nearbyHotels, hotels.page),
  answer(hotelsAroundSpot, (query, call) =>
    retold(hotels.page(query, call), (hotel) => ({
      ...hotel,
      hotelStarName: ['舒适型', '高档型', '豪华型'][hotel.hotelStar - 3] ?? '经济型',
    })),
  ),

  answer(addressAt, ({ location }) => {
    const point = pointAt(location)
    const city = cityAt(point)
    // Too far from every city, the point is described by its coordinates alone, with no province
    // or city.
    if (!city)
      return {
        formatted_address: `北纬${point.latitude.toFixed(4)}°，东经${point.longitude.toFixed(4)}°`,
        addressComponent: {},
      }
    // The nearest known place lends its county and address. The county is cut out of the address
    // once, so that it does not appear twice: 东区 with 东区河路1号 gives 东区河路1号.
    const [{ countyName, address }] = nearestFirst([...places, ...publicServices], point)
    return {
      formatted_address: `${city.name}${countyName}${address.replace(countyName, '')}附近`,
      addressComponent: { province: PROVINCE_NAME, city: city.name },
    }
  }),
  answer(poisAround, ({ keywords, location, offset }) => {
    const point = pointAt(location)
    const known = [...places, ...servicesAround(point)]
    // The keyword filters before the cut, so offset is the number of matches returned, nearest
    // first, and not a place to start from.
    return nearestFirst(
      known.filter(({ name }) => name.includes(keywords)),
      point,
    )
      .slice(0, offset)
      .map(({ name, address, latitude, longitude, distance }) => ({
        name,
        address,
        location: `${longitude},${latitude}`,
        distance,
      }))
  }),
]
