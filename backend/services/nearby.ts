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

export function pointAt(location: string): Point {
  const [longitude, latitude] = location.split(',').map(Number)
  return { latitude, longitude }
}

const nearestFirst = <T extends Point>(rows: readonly T[], point: Point) =>
  rows
    .map((row) => ({ ...row, distance: metresBetween(point, row) }))
    .sort((a, b) => a.distance - b.distance)

/** What the map service knows by name. */
const pois = [...world.scenic, ...world.business, ...world.hotel, ...world.mall, ...publicServices]

/** Metres from the nearest city at which the province ends. */
const BORDER = 120_000

const toilets = listOf(world.toilet)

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
    const [city] = nearestFirst(cities, point)
    if (city.distance > BORDER) return { addressComponent: {} }
    const [{ countyName, address }] = nearestFirst(pois, point)
    return {
      formatted_address: `${city.name}${countyName}${address.replace(countyName, '')}附近`,
      addressComponent: { province: PROVINCE_NAME, city: city.name },
    }
  }),
  answer(poisAround, ({ keywords, location, offset }) =>
    nearestFirst(
      pois.filter(({ name }) => name.includes(keywords)),
      pointAt(location),
    )
      .slice(0, offset)
      .map(({ name, address, latitude, longitude, distance }) => ({
        name,
        address,
        location: `${longitude},${latitude}`,
        distance,
      })),
  ),
]
