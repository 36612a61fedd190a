import { expect, test } from 'vitest'
import { quantityRange, skuOf, skuWith } from './skus'

const left = (surplusNum: number) => ({ repertoryType: 1, surplusNum })

test.each([
  [{ purchaseQuantiyAtMost: 5 }, left(3), false, 1, 3],
  [{ purchaseQuantiyAtMost: 5 }, left(10), false, 1, 5],
  [{ purchaseQuantiyAtMost: 5 }, left(0), false, 1, 5],
  [{}, {}, false, 1, 999],
  [{ purchaseQuantiyAtLeast: 2 }, { repertoryType: 0, surplusNum: 4 }, false, 2, 999],
  [{ purchaseQuantiyAtLeast: 2, purchaseQuantiyAtMost: 5 }, left(10), true, 2, 2],
])('the quantity of %j with %j, as a prize: %s', (product, stock, isPrize, min, max) => {
  expect(quantityRange(product, stock, isPrize)).toEqual({ min, max })
})

const skuList = ['1|3', '12|3', '12|4'].map((specIds, index) => ({
  skuId: String(index),
  skuName: '',
  specIds,
  currentPrice: 100,
}))
const product = { specType: 2, skuList, defaultCheckedSku: skuList[1] }

test('another value of one group keeps those of the others', () => {
  expect(skuWith(product, skuList[1], 1, '4')).toBe(skuList[2])
  expect(skuWith(product, skuList[2], 0, '1')).toBeUndefined()
})

test('an SKU that is gone gives way to the proposed one', () => {
  expect(skuOf(product, '2')).toBe(skuList[2])
  expect(skuOf(product, '7')).toBe(skuList[1])
  expect(skuOf({ ...product, specType: 1 }, '2')).toBeUndefined()
})
