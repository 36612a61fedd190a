import { contentCalls } from '../../src/subjects/content/api'
import { hotelDetail } from '../../src/subjects/hotels/api'
import { answer } from '../service'
import { world } from '../world'
import { hotels } from '../world/hotels'
import { listOf, orders } from './lists'

const hotelSearch = listOf(hotels, {
  sorts: {
    1: orders.best,
    3: (a, b) => a.price - b.price,
    4: (a, b) => b.price - a.price,
    5: orders.near,
  },
})

export default [
  answer(contentCalls.hotel.page, hotelSearch.page),
  answer(hotelDetail, ({ id }) => world.hotel.find((hotel) => hotel.id === id)),
]
