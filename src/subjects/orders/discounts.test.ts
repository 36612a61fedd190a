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
  const member = reactive({ point: 30, status: 1 })
  const { result: discounts, page } = setUp(() =>
    useDiscounts({ deal: () => deal as Deal, member: () => member, pay: pay as PayChoice }),
  )
  return { asked, deal, pay, member, discounts, page }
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

test('a late coupon does not join a balance payment', async () => {
  const { asked, pay, discounts } = checkout()
  Object.assign(pay, { isOnline: false, chosen: { name: 0 } })
  await settled()
  await asked[0].answer(coupons(500))
  expect(discounts.amount).toBe(0)
})

test('another way to pay keeps the coupon until the reply, and the balance waits for none', async () => {
  const { asked, pay, discounts, page } = checkout()
  const payBy = async (name: number) => {
    Object.assign(pay, { isOnline: name < 0, chosen: { name } })
    await settled()
    return [discounts.amount, asked.length, page.requests.size]
  }
  await settled()
  expect(await payBy(-2)).toEqual([0, 1, 1])
  await asked[0].answer(coupons(800))
  expect(await payBy(-1)).toEqual([800, 2, 1])
  expect(await payBy(0)).toEqual([0, 2, 0])
  expect(await payBy(-2)).toEqual([800, 3, 1])
  await asked[2].answer(coupons(500))
  expect(discounts.amount).toBe(500)
})

test('a refresh keeps what was chosen, unless that is spent', async () => {
  const { asked, member, discounts, page } = checkout()
  const all = coupons(800, 500)
  const [large, small] = all.userCardCouponEffectList
  await asked[0].answer(all)
  for (const [chosen, left, amount] of [
    [null, [large, small], 0],
    [small, [large, small], 500],
    [small, [large], 800],
  ] as const) {
    discounts.coupons.choose(chosen)
    page.renew()
    await asked.at(-1)?.answer({ userCardCouponEffectList: [...left] })
    expect(discounts.amount).toBe(amount)
  }

  discounts.points.option = 'most'
  await settled()
  member.point = 0
  await settled()
  expect(discounts.fields).toMatchObject({ receiveIdList: ['c0'], usePointFlag: false })
})
