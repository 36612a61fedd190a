import { service } from '../service'
import { hotels } from '../world/hotels'
import { listOf, orders } from './lists'

const hotelSearch = service({
  '/hotel-search/searchHotels': listOf(hotels, {
    sorts: {
      1: orders.best,
      3: (a, b) => a.price - b.price,
      4: (a, b) => b.price - a.price,
      5: orders.near,
    },
  }).page,
})

export default [...hotelSearch('hotel-front-api')]
