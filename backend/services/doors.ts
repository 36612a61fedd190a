import { getCookie } from 'hono/cookie'
import { door } from '../service'
import { bookingsOf } from '../state/hotelOrders'
import { bookedNights } from '../state/hotelRooms'
import { ordersOf } from '../state/orders'
import { reservationsOf } from '../state/reservations'
import { forget, moveClock, rejectNext } from '../state/sample'
import { soldInAll } from '../state/stock'
import { userOf } from '../state/users'
import { walletOf } from '../state/wallet'

/** What a user has ordered, the newest first, and all that an order takes from. */
function ledgerOf({ phone }: { phone: string }) {
  const user = userOf(phone)
  return {
    orders: ordersOf(user),
    hotelOrders: bookingsOf(user).map(({ order }) => order),
    reservations: reservationsOf(user),
    balance: user.balance,
    points: user.member.point ?? 0,
    coupons: walletOf(user).filter(({ use }) => use === 'free').length,
    stock: -soldInAll(),
    rooms: -bookedNights(),
  }
}

/** What a journey does to its own sample. */
export default [
  door('/clock', ({ milliseconds }: { milliseconds: number }) => moveClock(milliseconds)),
  door('/ledger', ledgerOf),
  door('/rejectNext', rejectNext),
  door('/endLogins', ({ phone }: { phone: string }) => {
    userOf(phone).loginRound++
  }),
  door('/forget', (_, { context }) => forget(getCookie(context, 'sample') ?? '')),
]
