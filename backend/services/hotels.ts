import { contentCalls } from '../../src/subjects/content/api'
import { hotelDetail } from '../../src/subjects/hotels/api'
import { answer } from '../service'
import { world } from '../world'
import { listOf, type Order, orders } from './lists'

export const hotelSorts: Record<string, Order<(typeof world.hotel)[number]>> = {
  1: orders.best,
  3: (a, b) => a.price - b.price,
  4: (a, b) => b.price - a.price,
  5: orders.near,
}

export default [
  answer(contentCalls.hotel.page, listOf(world.hotel, { sorts: hotelSorts }).page),
  answer(hotelDetail, ({ id }) => world.hotel.find((hotel) => hotel.id === id)),
]
