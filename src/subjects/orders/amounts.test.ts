import { expect, test } from 'vitest'
import { processEnv } from '@/process.env'
import type { ProductDetail } from '../products/api'
import { type Deal, dueOf, isOutOfStock, mostPoints, wholePoints } from './amounts'

const productWith = (terms: Partial<ProductDetail> = {}) =>
  ({ businessTypeId: '5', currentPrice: 10_000, ...terms }) as ProductDetail
const deal = (terms: Partial<ProductDetail> = {}, how: Partial<Deal> = {}): Deal => ({
  product: productWith(terms),
  quantity: 2,
  nights: 1,
  ...how,
})

const flashSale = { openSeckill: 1, seckillPrice: 1990 }
const memberPrices = () => ({
  memberDiscount: 2,
  memberDiscountList: [
    { source: processEnv.SOURCE, memberDiscount: [{ gradeId: 2, discount: 85 }] },
  ],
})
const member = { gradeId: 2 }

test.each([
  ['a stay', deal({}, { nights: 3 }), {}, '', 60_000],
  ['a stay priced by the day', deal({ calendarStockFirst: 1 }, { nights: 3 }), {}, '', 20_000],
  ['a stay in a flash sale', deal(flashSale, { nights: 3, isSeckill: true }), {}, '秒杀价', 11_940],
  ['a coupon above the total', deal(), { deduction: 30_000, addOnPrice: 900 }, '', 900],
  ['a group with an add-on', deal({}, { isGroup: true }), { addOnPrice: 900 }, '拼团价', 20_900],
  ['a prize in a flash sale', deal(flashSale, { isPrize: true, isSeckill: true }), {}, '', 0],
])('what is due for %s', (_, bought, extras, name, amount) => {
  expect(dueOf(bought, extras)).toEqual({ name, amount })
})

test('a member price follows the points, and leaves add-on and group price alone', () => {
  const extras = { member, deduction: 10, addOnPrice: 900 }
  expect(dueOf(deal(memberPrices()), extras)).toEqual({ name: '会员价', amount: 16_992 + 900 })
  expect(dueOf(deal(memberPrices(), { isGroup: true }), { member }).amount).toBe(20_000)
})

test.each([
  [{ pointExchange: 10, pointCost: 500 }, 30, 30],
  [{ pointExchange: 30, pointCost: 500 }, 999, 33],
  [{ pointExchange: 600, pointCost: 500 }, 999, 0],
  [{ pointExchange: 10, pointCost: 500, calendarStockFirst: 1, currentPrice: 100 }, 999, 20],
  [{ pointCost: 500 }, 999, 0],
])('%o with %i points held allows %i', (terms, held, most) => {
  expect(mostPoints(deal(terms), held)).toBe(most)
})

test('typed points are whole, and within the limits', () => {
  const typed = ['', '-4', '2.9', 'abc', '31']
  expect(typed.map((text) => wholePoints(text, 30))).toEqual([0, 0, 2, 0, 30])
})

test('a product is sold out by its counts, unless its stock is set by the day', () => {
  const counts = { businessTypeId: 1, repertoryType: 1, productTotal: 100, purchasedNumber: 100 }
  const variants = [{}, { calendarStockFirst: 1 }, { productTotal: undefined }]
  expect(variants.map((more) => isOutOfStock(productWith({ ...counts, ...more })))).toEqual([
    true,
    false,
    false,
  ])
})
