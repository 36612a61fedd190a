import { expect, test } from 'vitest'
import { cardButtons, detailButtons, type OrderButton, type OrderState, refundNews } from './states'

const texts = (buttons: OrderButton[]) => buttons.map(({ text }) => text).join(' ')

test.each<[OrderState, card: string, detail: string]>([
  [{ orderStatus: 10 }, '关闭订单 去支付', '支付订单 关闭订单'],
  [{ orderStatus: 13 }, '', '支付订单'],
  [{ orderStatus: 10, oldOrder: 1, evaluationState: 1 }, '去评价', ''],
  [{ orderStatus: 20 }, '', ''],
  [{ orderStatus: 20, canRefundForUser: true }, '', '申请退款'],
  [{ orderStatus: 21, refundable: 1, refundStatus: 11 }, '', '再次预订 申请退款 退款详情'],
  [{ orderStatus: 23, refundable: 1, evaluationState: 1 }, '去评价', '再次预订 去评价'],
  [{ orderStatus: 30, refundStatus: 10 }, '', ''],
  [{ orderStatus: 31, refundStatus: 20 }, '', '再次预订'],
])('the buttons of %o', (order, card, detail) => {
  expect([texts(cardButtons(order)), texts(detailButtons(order))]).toEqual([card, detail])
})

test.each([
  [{ status: 0 }, '退款申请中'],
  [{ status: '10' }, '退款申请中'],
  [{ status: 11 }, '非常抱歉，您的退款申请未通过'],
  [{ status: 20 }, '退款成功'],
  [{ status: null }, undefined],
  [{}, undefined],
  [null, undefined],
])('the refund result %o reads %s', (result, title) => {
  expect(refundNews(result)?.title).toBe(title)
})
