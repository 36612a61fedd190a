import { ask } from '@/utils/ask'
import type { Fact } from '@/utils/facts'
import { formatDate, price } from '@/utils/filters'
import { dayOf, nightsBetween } from '@/utils/time'
import { isOwn } from '../hotels/api'
import { cancelRuleUntil, cancelText } from '../hotels/rules'
import type { RatedProduct } from '../ratings/api'
import { type GiftPack, type HotelOrderRecord, orderCalls, orderKind } from './api'

/** Where an order of a kind is paid and refunded. */
export const callsOf = (orderType?: number) =>
  orderType === orderKind.own ? orderCalls.own : orderCalls.supplier

/** Where it is read and closed: here a kind that is unknown counts as the platform's. */
export const recordCallsOf = (orderType?: number) =>
  orderType === orderKind.supplier ? orderCalls.supplier : orderCalls.own

/** The kind that a link names. */
export const linkedKind = (text?: string) => Number(text) || orderKind.supplier

export async function loadOrder(id: string | undefined, orderType: number) {
  const order = id ? await ask(recordCallsOf(orderType).detail, { id }) : null
  return order && { ...order, orderType }
}

const nightCount = ({ useNight, useStartTime, useEndTime }: HotelOrderRecord) =>
  useNight || nightsBetween(dayOf(useStartTime), dayOf(useEndTime))

export function freeCancellation({ dataSource, attribute }: HotelOrderRecord) {
  const until = isOwn({ dataSource }) ? attribute?.latestFreeRefundTime : attribute?.refundTime
  return cancelText(cancelRuleUntil(until), 'order')
}

/** What one night costs, as a row of the fees. */
export const nightFact = (
  day: string | undefined,
  meal: string,
  rooms: number,
  fen: number,
): Fact => [[day, meal].filter(Boolean).join(' '), `${rooms}×¥${price(fen)}`]

/** The rows of an order's page, panel by panel. */
export function factsOf(order: HotelOrderRecord) {
  const { mealInfo, roomBedName, maxGuest, useableArea, ...room } = order.attribute ?? {}
  const days = [order.useStartTime, order.useEndTime].map((day) => formatDate(day, 'yyyy-MM-dd'))
  const panels = {
    booker: [
      ['预订人:', order.contactName],
      ['手机号:', order.contactPhone],
    ],
    stay: [
      ...(order.persons ?? []).map(({ name }, index): Fact => [`入住人${index + 1}:`, name]),
      ['数量:', `${order.quantity}间·${nightCount(order)}晚`],
      ['入离日期:', days.join(' 至 ')],
      ['发票模式:', '如需发票，请向酒店前台索取'],
    ],
    placing: [
      ['订单号', order.orderId, 'copied'],
      ['下单时间', order.orderTime],
    ],
    fees: [
      ...(order.nightInfos ?? []).map((night) =>
        nightFact(
          night.nightDate,
          night.mealInfo || night.breakFastName || '',
          night.quantity,
          night.sellPrice,
        ),
      ),
      ['优惠金额：', `-¥${price(order.discountPrice)}`],
    ],
  } satisfies Record<string, Fact[]>
  const size = [maxGuest && `${maxGuest}人入住`, useableArea && `${useableArea}㎡`]
  return { ...panels, room: [mealInfo, roomBedName, ...size, room.window, room.internetWay] }
}

const GIFT_PERIODS = ['', '预订期间', '入住期间', '预订和入住期间']

export const giftLine = ({ availableDateType, giveType, giftPrice, giftName }: GiftPack) =>
  [
    GIFT_PERIODS[availableDateType ?? 0],
    giveType === 4 ? '每天赠送一次' : '赠送一次',
    Number(giftPrice) > 0 ? `价值${price(giftPrice)}的` : '',
    giftName,
  ].join('')

export const ratedHotel = (order: HotelOrderRecord): RatedProduct => ({
  service: 'hotel',
  productId: order.hotelId,
  productName: order.hotelName,
  productType: -1,
  productTypeName: '酒店',
  mchId: order.merchantId,
  merchantName: order.merchantName,
  subMchId: null,
  subMchName: null,
  moduleTag: -1,
})
