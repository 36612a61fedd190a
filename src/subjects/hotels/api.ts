import { reading } from '../../utils/endpoint'
import type { HotelRecord } from '../content/api'

export const hotelDetail = reading<{ id: string; dataSource: number | string }, HotelRecord>(
  'HOTEL_API',
  '/hotel-info/detail',
)
