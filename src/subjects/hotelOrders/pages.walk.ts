import { ratePlans } from '../../../backend/world/hotelRooms'
import type { Visit, Visits } from '../../../tests/walk/visits'
import { HotelOrderStatus, hotelOrderPage } from './api'

const [{ id, hotel, room, supplier }] = ratePlans

/** Opens a page with one of the user's hotel orders in a state. */
const withStayIn = (status: number, key = 'id'): Visit => ({
  async prepare({ sample, user }) {
    const filter = { orderStatusList: [status], evaluationState: null, orderBy: '' }
    const { records } = await sample.ask(
      hotelOrderPage,
      { ...filter, pageNo: 1, pageSize: 1 },
      user,
    )
    return { [key]: records[0].orderId, orderType: records[0].orderType }
  },
})

export default {
  '/pages/hotelPKG/order/confirm': {
    query: { id, dataSource: supplier, subMchId: hotel.id, roomId: room.id },
  },
  '/pages/hotelPKG/order/detail': withStayIn(HotelOrderStatus.booked),
  '/pages/hotelPKG/order/refund': withStayIn(HotelOrderStatus.booked, 'orderId'),
  '/pages/hotelPKG/order/order-rate': withStayIn(HotelOrderStatus.stayed),
} satisfies Visits
