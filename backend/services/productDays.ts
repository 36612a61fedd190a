/*
 * Answers the day calendars of tickets, vouchers and hotels with one shared handler, based on the
 * product and the current sample time, and the slots of a ticket for one date.
 */
import {
  hotelDays,
  ticketDays,
  ticketSlots,
  voucherDays,
} from '../../src/subjects/products/days.api'
import { answer } from '../service'
import { productOf, slotsOf } from '../state/products'
import { now } from '../state/sample'
import { daysOf } from '../world/catalogue'

export default [
  ...[ticketDays, voucherDays, hotelDays].map((days) =>
    answer(days, ({ productId }) => daysOf(productOf(productId), now())),
  ),
  answer(ticketSlots, ({ productId, sessionDate }) => slotsOf(productId, sessionDate)),
]
