import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { sortKeys } from '@/utils/sortKeys'
import type { Book } from '@/utils/tries'
import { type HotelOrderRecord, HotelOrderStatus, hotelOrderPage } from './api'

/** The visitor's hotel orders. */
export const hotelOrderBook = {
  noun: '酒店订单',
  async list() {
    const query = { orderBy: sortKeys.hotelOrders, orderStatusList: [], evaluationState: null }
    const page = { pageNo: 1, pageSize: 20, openId: useMainStore().userInfo.openId }
    const newest = await ask(hotelOrderPage, { ...query, ...page })
    return newest?.records ?? []
  },
  idOf: ({ orderId }) => orderId,
  /** An order names its hotel by another id than the form may, so it is known by its first night. */
  nameOf: ({ useStartTime }: { useStartTime: string }) => useStartTime.slice(0, 10),
  textOf: ({ hotelName, useStartTime }) => `${hotelName}\n${useStartTime.slice(0, 10)}入住`,
  isPaid: true,
  isVoid: ({ orderStatus }) => orderStatus === HotelOrderStatus.closed,
} satisfies Book<HotelOrderRecord>
