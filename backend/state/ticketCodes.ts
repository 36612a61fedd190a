import { randomInt, randomUUID } from 'node:crypto'
import type { OrderRecord, OrderTrip, TicketCode } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { showcase } from '../world/products'

const UNUSED: number[] = [OrderStatus.toCheck, OrderStatus.toUse, OrderStatus.expired]
const USED: number[] = [OrderStatus.checked, OrderStatus.used]

const newCode = () => randomUUID().replaceAll('-', '').slice(0, 16).toUpperCase()

/** One for each named holder, else one for the whole order. */
const ticketsOf = ({ realName, orderPersonList }: OrderRecord): TicketCode[] =>
  (realName && orderPersonList?.length ? orderPersonList : [{}]).map((holder) => ({
    ...holder,
    code: newCode(),
    codeType: 0,
    assistCode: String(randomInt(10_000_000, 100_000_000)),
    writeOff: 0,
  }))

const tripsOfTour = (): OrderTrip[] =>
  [
    ['第1天', '鲸歌崖海景酒店'],
    ['第2天', '鲸歌崖'],
  ].map(([name, tripName]) => ({
    name,
    tripName,
    code: newCode(),
    status: 0,
    statusName: '待核销',
  }))

/** Keeps the codes of a ticket or a voucher in step with its state. */
export function issueCodes(order: OrderRecord) {
  if (![...UNUSED, ...USED].includes(order.status)) return
  if (order.productId === showcase.tour) order.orderTripList ??= tripsOfTour()
  else order.ticketCode ??= ticketsOf(order)
  if (!USED.includes(order.status)) return
  for (const ticket of order.ticketCode ?? []) ticket.writeOff = 1
  for (const trip of order.orderTripList ?? [])
    Object.assign(trip, { status: 1, statusName: '已核销' })
}
