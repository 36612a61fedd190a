import { expect, test } from 'vitest'
import { levelPriceOf, noChoice } from './levelPrice'

test.each([
  [0, 700, { min: 0, max: null, priceDescribe: '' }],
  [0, 100, { min: 0, max: 10000, priceDescribe: '0~100 ' }],
  [0, 800, { min: 0, max: 80000, priceDescribe: '0~800 ' }],
  [700, 800, { min: 70000, max: null, priceDescribe: '700以上' }],
  [750, 800, { min: 70000, max: null, priceDescribe: '700以上' }],
])('the range from %i to %i', (low, high, told) => {
  expect(levelPriceOf({ ...noChoice(), range: [low, high] })).toMatchObject(told)
})

test('stars are sent as they were chosen, and named from the lowest', () => {
  expect(levelPriceOf({ ...noChoice(), star: ['5', '2'] })).toMatchObject({
    star: ['5', '2'],
    starDescribe: ['经济型', '豪华/五钻'],
  })
})
