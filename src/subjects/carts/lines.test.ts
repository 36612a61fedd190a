import { expect, test } from 'vitest'
import type { CartGroup } from './api'
import { entriesIn, rangeOf, withQuantities } from './lines'

test.each([
  [5, 10, 5],
  [20, 10, 10],
  [0, 0, 999],
  [7, undefined, 7],
])('a stock of %i and a limit of %s allow %i', (remainStock, purchaseQuantiyAtMost, most) => {
  expect(rangeOf({ remainStock, purchaseQuantiyAtMost }).max).toBe(most)
})

test('a line takes the quantity of its SKU, else of its product, and never less than one', () => {
  const productList = [
    { productId: 'a', skuId: 'a1' },
    { productId: 'a', skuId: 'a2' },
    { productId: 'b' },
    { productId: 'c' },
  ]
  const link = JSON.stringify([
    null,
    { productId: 'a', skuId: 'a2', quantity: 3 },
    { productId: 'b', skuId: '', quantity: 2 },
    { productId: 'c', quantity: -4 },
  ])
  const [group] = withQuantities([{ productList } as CartGroup], entriesIn(link))
  expect(group.productList.map((line) => line.quantity)).toEqual([1, 3, 2, 1])
})
