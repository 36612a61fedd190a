/*
 * Checks the checkout button against the amount: undefined and NaN disable it and say that there
 * is no price, while zero is a real price and can be submitted.
 */
import { expect, test } from 'vitest'
import { mount } from '../../../tests/mount'
import CheckoutFrame from './CheckoutFrame.vue'

const submit = Object.assign(async () => true, { busy: false })

test.each([
  ['is not known', undefined, '暂无价格', true],
  ['is no number', NaN, '暂无价格', true],
  ['is nothing', 0, '提交订单', false],
])('an order whose amount %s: %s', (_, amount, text, isClosed) => {
  const { button } = mount(CheckoutFrame, { amount, priceName: '拼团价', submit })
  expect(button(text)?.disabled).toBe(isClosed)
})
