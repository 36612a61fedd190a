import { expect, test } from 'vitest'
import { type Fact, presentFacts } from '@/utils/facts'
import type { OrderRecord } from './api'
import { detailButtons } from './buttons'
import {
  codeKind,
  fulfilled,
  prizeFacts,
  productFacts,
  surplusTime,
  ticketNote,
  voucherDateLine,
  withPrize,
} from './detail'
import { isRefundable, payDeadline } from './orderState'

const orderWith = (fields: Partial<OrderRecord>, orderProductAttribute = {}) =>
  ({
    businessTypeId: 1,
    status: 11,
    quantity: 2,
    currentPrice: 9000,
    discountPrice: 0,
    paidPrice: 9000,
    orderProductAttribute,
    ...fields,
  }) as OrderRecord
const read = (facts: Fact[]) =>
  presentFacts(facts)
    .map(([label, value]) => label + value)
    .join(' ')

const may = { validityStartTime: '2024-05-01', validityEndTime: '2024-06-30' }
const parcel = orderWith({ businessTypeId: 5, status: 17, logisticsNum: '1' })
const namedOtherwise = { ...parcel, businessTypeId: undefined, businessType: 5 } as never
const slot = { periodStartTime: '09:00:00', periodEndTime: '11:00:00' }

test.each([
  [
    orderWith({ useStartTime: '2024-05-01' }, { ...may, ...slot }),
    '商品数量:x2 商品单价:¥45.00 订单金额:¥90.00 游玩日期:2024-05-01 游玩时段:09:00-11:00 使用有效期：2024/05/01 - 2024/06/30',
  ],
  [
    orderWith(
      { status: 9, refundMoney: 9000 },
      { useDayRulesType: 0, useDayRulesTypeStr: '任意一天' },
    ),
    '商品数量:x2 商品单价:¥45.00 订单金额:¥90.00 游玩日期:任意一天 退款金额:¥90.00',
  ],
  [
    orderWith(
      { businessTypeId: 3 },
      { ...may, validityEndTime: '2024-05-01', returnableEndTime: '2024-04-30' },
    ),
    '商品数量:x2 商品单价:¥45.00 订单金额:¥90.00 有效期:2024-05-01',
  ],
  [
    orderWith({ businessTypeId: 5, skuName: '红色/XL', discountPrice: 500, paidPrice: 8500 }),
    '商品规格:红色;XL 商品数量:x2 商品单价:¥45.00 优惠金额:-¥5.00 实付金额:¥85.00',
  ],
  [
    orderWith({
      businessTypeId: 4,
      quantity: 3,
      hotelSpecification: 2,
      currentPrice: 59_800,
      paidPrice: 59_800,
      useStartTime: '2024-06-10',
      useEndTime: '2024-06-12',
    }),
    '商品单价:¥99.67 入住日期:06月10日 离店日期:06月12日 共3间2晚 实付款:¥598.00',
  ],
  // A price that the service leaves out is no price of nothing.
  [orderWith({ businessTypeId: 5, currentPrice: undefined }), '商品数量:x2'],
])('each type of order has its own rows %#', (order, text) => {
  expect(read(productFacts(order))).toBe(text)
})

test('plain codes come first, and a refund hides what a gate would take', () => {
  const ticketCode = [{ code: 'A' }]
  expect(codeKind(orderWith({ ticketCode }))).toBe('tickets')
  expect(codeKind(orderWith({ ticketCode, couponCodeList: [{ code: 'B' }] }))).toBe('plain')
  for (const status of [6, 7, 8, 9])
    expect(codeKind(orderWith({ ticketCode, status }))).toBeUndefined()
})

test('the note names what has to be shown', () => {
  expect(ticketNote(orderWith({ realName: 1 }))).toBe('凭身份证、二维码到商家进行消费')
  expect(ticketNote(orderWith({ ticketCode: [{ assistCode: '1' }] }))).toBe(
    '凭二维码或券码到商家进行消费',
  )
})

test('a mystery box shows its prize, until it is refunded', () => {
  const prize = orderWith(
    { orderId: '7', paidPrice: 0, useStartTime: '2024-05-01', ticketCode: [{ code: 'A' }] },
    slot,
  )
  const box = orderWith({ businessTypeId: 9, status: 22, subOrderDetail: prize })
  expect(codeKind(withPrize(box))).toBe('tickets')
  expect(read(prizeFacts(box))).toContain('商品小计¥0.00 订单编号7 游玩时间2024-05-01 09:00-11:00')
  expect(fulfilled(box)).toBe(prize)

  const refunded = { ...box, status: 8 }
  expect([prizeFacts(refunded), fulfilled(refunded)]).toEqual([[], undefined])
})

test.each([
  [{ businessTypeId: 5, status: 17, returnSet: 1, logisticsNum: '1' }, 'track refund received'],
  [{ businessTypeId: 5, status: 17, returnSet: 1, logisticsNum: '1', oldOrder: true }, ''],
  [{ status: 4 }, 'cancel pay'],
  [{ status: 12, orderEvaluationState: 1 }, 'rate'],
  [{ businessTypeId: 9, status: 22, subOrderDetail: namedOtherwise }, 'track received'],
  [{ businessTypeId: 9, status: 6, subOrderDetail: parcel }, 'track cancelRefund'],
])('the foot of an order %#', (fields, names) => {
  expect(detailButtons(withPrize(orderWith(fields))).join(' ')).toBe(names)
})

test.each([
  [0, '2024-05-01T10:00:54.500', '28分05秒'],
  [1, '2024-05-01T10:02:59', '00分01秒'],
  [1, '2024-05-01T10:03:00', '00:00:00'],
  [0, '2024-05-01T10:40:00', '00:00:00'],
])('an order of the create type %i reads at %s: %s', (createType, now, text) => {
  const deadline = payDeadline(orderWith({ createType, orderTime: '2024-05-01 10:00:00' }))
  expect(surplusTime(deadline - Date.parse(now))).toBe(text)
})

test('an order is refundable through the whole day of its deadline', () => {
  const order = orderWith({ returnSet: 1 }, { returnableEndTime: '2024-05-01' })
  const isOpenAt = (now: string, more = {}) => isRefundable({ ...order, ...more }, Date.parse(now))
  expect(isOpenAt('2024-05-01T23:59:59')).toBe(true)
  expect(isOpenAt('2024-05-02T00:00:00')).toBe(false)
  expect(isOpenAt('2024-05-01T08:00:00', { returnSet: 0 })).toBe(false)
  expect(isOpenAt('2024-05-01T08:00:00', { status: 12 })).toBe(false)
})

test.each([
  [orderWith({ useStartTime: '2024-05-01' }, slot), '预计游玩日期：2024年05月01日 09:00至11:00'],
  [orderWith({ businessTypeId: 3 }, may), '有效日期：2024年05月01日-2024年06月30日'],
  [orderWith({}, may), ''],
])('the date line of a voucher %#', (order, text) => {
  expect(voucherDateLine(order)).toBe(text)
})
