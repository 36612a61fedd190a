import dayjs from 'dayjs'
import { idOf } from '../../backend/world/entry'
import { showcase } from '../../backend/world/products'
import { scenicNamed } from '../../backend/world/scenic'
import { hotelDetail } from '../../src/subjects/hotels/api'
import { memberBalance } from '../../src/subjects/member/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { productDetail } from '../../src/subjects/products/api'
import { planOfSpot } from '../../src/subjects/reservations/api'
import { expect } from '../journey'
import { payAtCashier } from '../paying'
import type { Visitor } from './visitor'
import type { Road } from './walk'

type Step = (visitor: Visitor) => Promise<unknown>

const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

const taps =
  (name: string | RegExp): Step =>
  (visitor) =>
    visitor.goOn(() => visitor.tap(name))

const paysWith =
  (way: string): Step =>
  (visitor) =>
    visitor.choose((name) => visitor.screen.getByRole('radio', { name }).check(), way, '云闪付支付')

const atCashier: Step = async ({ page, amount }) => {
  const cashier = page.url()
  await payAtCashier(page, amount)
  await page.waitForURL((url) => url.href !== cashier)
}

/** Pays the newest order where it is unpaid, and else opens it. */
const inList: Step = async (visitor) => {
  const newest = visitor.screen.getByRole('article').first()
  const pay = visitor.button(/^(立即|去)支付$/, newest)
  const next = (await pay.isVisible()) ? pay : newest.getByRole('button').first()
  await visitor.goOn(() => next.click())
}

const paying = {
  'pay/main': atCashier,
  'indexPKG/webView/main': atCashier,
  'myPKG/order/pay-success': taps('查看订单'),
  'myPKG/order/main': inList,
  'hotelPKG/order/list': inList,
}

/** Two tickets for tomorrow noon. */
const ticket = (choose: Step, taken: Road['meant'], from: string): Road => ({
  link: `pages/shopPKG/shopDetail/main?id=${showcase.ticket}`,
  steps: {
    'shopPKG/shopDetail/main': taps(/立即(购买|预订)/),
    async 'myPKG/order/order-pay'(visitor) {
      await visitor.choose(visitor.tap, /^明天/, /^后天/)
      await visitor.choose(visitor.count, 2, 3)
      await visitor.wait()
      await visitor.tap('11:00-14:00')
      await visitor.lookAway()
      await choose(visitor)
      await visitor.order()
    },
    ...paying,
  },
  goal: ['myPKG/order/detail', /待检票.*拾云顶门票/s],
  meant: (fen) => ({
    orders: [
      {
        status: OrderStatus.toCheck,
        paidPrice: fen,
        quantity: 2,
        useStartTime: inDays(1),
        orderProductAttribute: { periodStartTime: '11:00:00' },
      },
    ],
    reservations: [{ reservationDate: inDays(1), beginTime: '11:00', reservationNum: 2 }],
    stock: -2,
    ...taken(fen),
  }),
  from,
})

const spendsPoints: Step = async (visitor) => {
  await paysWith('支付宝支付')(visitor)
  await visitor.tap(/^积分抵扣/)
  await visitor.tap(/^\d+积分抵扣/)
  await visitor.tap(/^关闭$/)
}

/** Two bags of dried shrimps, by way of the cart. */
const cart = (choose: Step, taken: Road['meant'], from: string): Road => ({
  link: `pages/shopPKG/shopDetail/main?id=${showcase.plain}`,
  steps: {
    async 'shopPKG/shopDetail/main'(visitor) {
      await taps('加入购物车')(visitor)
      await taps(/^购物车/)(visitor)
    },
    async 'shopPKG/shoppingCart/main'(visitor) {
      if (await visitor.button('去逛逛').isVisible())
        return visitor.goOn(() => visitor.page.goBack())
      await visitor.choose(visitor.count, 2, 3)
      // A refusal brings the former number back.
      if (!visitor.wavers) {
        await visitor.wait()
        await visitor.count(2)
      }
      await visitor.screen.getByRole('checkbox', { name: '全选' }).check()
      await taps('去结算')(visitor)
    },
    async 'myPKG/order/cart-pay'(visitor) {
      await choose(visitor)
      await visitor.order()
    },
    ...paying,
  },
  goal: ['myPKG/order/detail', /[待已]发货.*淡干虾皮/s],
  meant: (fen) => ({
    orders: [{ payNo: expect.any(String), paidPrice: fen, quantity: 2 }],
    stock: -2,
    ...taken(fen),
  }),
  from,
})

/** Two rooms for two nights from tomorrow. */
const hotel: Road = {
  link: `pages/hotelPKG/hotelDetail/main?id=${idOf('hotel', '观澜客舍')}&dataSource=1`,
  steps: {
    async 'hotelPKG/hotelDetail/main'(visitor) {
      const days = visitor.dialog.locator('[role=gridcell]:not(.van-calendar__day--disabled)')
      async function stay(ends: number[]) {
        await visitor.tap(/共\d晚/)
        for (const ahead of ends) await days.nth(ahead).click()
        await visitor.tap(/^确定/)
        await days.first().waitFor({ state: 'hidden' })
      }
      await visitor.choose(stay, [1, 3], [4, 5])
      await visitor.wait()
      await visitor.lookAway()
      await visitor.tap('雅致大床房')
      await visitor.goOn(() => visitor.button('在线订').nth(1).click())
    },
    async 'hotelPKG/order/confirm'(visitor) {
      await visitor.choose(visitor.count, 2, 4)
      await visitor.lookAway()
      await visitor.order()
    },
    ...paying,
  },
  goal: ['hotelPKG/order/detail', /(待确认|待入住).*观澜客舍/s],
  meant: (fen) => ({
    hotelOrders: [
      {
        orderStatusName: expect.stringMatching(/待确认|待入住/),
        totalAmount: fen,
        quantity: 2,
        useStartTime: inDays(1),
        useEndTime: inDays(3),
      },
    ],
    rooms: -4,
    coupons: -1,
  }),
  from: hotelDetail.path,
}

/** The last place of a session tomorrow. */
const reservation: Road = {
  link: `pages/scenicPKG/detail/main?id=${scenicNamed('帆影渔村').id}`,
  steps: {
    async 'scenicPKG/detail/main'(visitor) {
      const days = visitor.screen.getByRole('tablist', { name: '日期' }).getByRole('tab')
      // A spot whose plan is refused shows nothing of it.
      if (!(await days.count())) return visitor.page.reload()
      await visitor.choose((ahead) => days.nth(ahead).click(), 1, 3)
      await visitor.wait()
      await visitor.lookAway()
      const session = visitor.screen.getByRole('listitem').filter({ hasText: '13:00 - 15:00' })
      await visitor.goOn(() => visitor.tap(/[可已]预约/, session))
    },
    async 'appointmentPKG/reserve/main'(visitor) {
      const booker = visitor.button(/^沈知行$/)
      if ((await booker.getAttribute('aria-pressed')) !== 'true') await booker.click()
      await visitor.lookAway()
      await taps('提交预约信息')(visitor)
    },
  },
  goal: ['appointmentPKG/particulars/main', /核销码：ostrel-r/],
  meant: () => ({
    reservations: [{ reservationDate: inDays(1), beginTime: '13:00', reservationNum: 1 }],
  }),
  from: planOfSpot.path,
}

const fromBalance = (fen: number) => ({ balance: -fen })

export const roads: Record<string, Road> = {
  'a ticket with points': ticket(spendsPoints, () => ({ points: -100 }), productDetail.path),
  'a ticket from the balance': ticket(paysWith('余额支付'), fromBalance, memberBalance.path),
  'a cart with a coupon': cart(paysWith('微信支付'), () => ({ coupons: -1 }), productDetail.path),
  'a cart from the balance': cart(paysWith('余额支付'), fromBalance, memberBalance.path),
  'a hotel': hotel,
  'a reservation': reservation,
}
