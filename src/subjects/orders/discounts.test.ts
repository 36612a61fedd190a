import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import type { CardCouponLists } from '../coupons/api'
import type { PayChoice } from '../payment/payRows'
import type { Deal } from './amounts'
import { useDiscounts } from './discounts'

vi.mock('@/utils/ask')

const coupons = (...prices: number[]) => ({
  userCardCouponEffectList: prices.map((price, id) => ({ id: `c${id}`, couponName: '', price })),
})

function checkout() {
  const { call, asked } = byHand<CardCouponLists>()
  vi.mocked(ask).mockImplementation(call)
  const product = { subMchId: '1', currentPrice: 5000, pointExchange: 10, pointCost: 500 }
  const deal = reactive({ product, quantity: 1, nights: 1 })
  const pay = reactive({ isOnline: true, chosen: { name: -1 } })
  const form = { isSent: false }
  const { result: discounts } = setUp(() =>
    useDiscounts({
      deal: () => deal as Deal,
      member: () => ({ point: 30, status: 1 }),
      pay: pay as PayChoice,
      isSent: () => form.isSent,
    }),
  )
  return { asked, deal, pay, form, discounts }
}

test('the largest coupon for the present total is chosen, and gives way to points while they are used', async () => {
  const { asked, deal, discounts } = checkout()
  deal.quantity = 2
  await settled()
  await asked[1].answer(coupons(500, 800, 800))
  await asked[0].answer(coupons(9000))
  expect([discounts.amount, discounts.fields.receiveIdList]).toEqual([800, ['c1']])

  discounts.points.option = 'most'
  await settled()
  expect(discounts.amount).toBe(300)
  expect(discounts.fields).toMatchObject({ receiveIdList: null, usePoint: 30 })

  discounts.points.option = 'none'
  await settled()
  expect(discounts.fields).toMatchObject({ receiveIdList: ['c1'], usePoint: 0 })
})

test.each<[string, (order: ReturnType<typeof checkout>) => unknown]>([
  ['a balance payment', ({ pay }) => Object.assign(pay, { isOnline: false, chosen: { name: 0 } })],
  ['a form that is on its way', ({ form }) => Object.assign(form, { isSent: true })],
])('a late coupon does not join %s', async (_, change) => {
  const order = checkout()
  change(order)
  await settled()
  await order.asked[0].answer(coupons(500))
  expect(order.discounts.amount).toBe(0)
})
