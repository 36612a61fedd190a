import { getCookie, setCookie } from 'hono/cookie'
import { PREFIX } from '../gateway'
import watch from '../h5/watch.js?raw'
import { door, serve } from '../service'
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
  // The app for a browser that tells a journey of no errors: the page notes them itself.
  serve('sample/app', async (context) => {
    const page = await fetch(new URL('/', context.req.url))
    const html = await page.text()
    const policy = page.headers.get('content-security-policy') ?? ''
    setCookie(context, 'sample', context.req.query('sample') ?? '')
    return context.html(
      html.replace('<head>', `<head><script src="${PREFIX}sample/watch.js"></script>`),
      { headers: { 'content-security-policy': policy } },
    )
  }),
  serve('sample/watch.js', (context) =>
    context.body(watch, { headers: { 'content-type': 'text/javascript' } }),
  ),
]
