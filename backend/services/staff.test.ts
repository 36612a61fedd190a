/*
 * Runs the staff services end to end: a visitor's request yields an order, and staff requests,
 * sent with the token kind 'check', then try to write it off. A new sample is made for each case,
 * because a write-off or a refund changes the state that later requests see. The verdicts are
 * compared by their codes in writeOffStatus, and time passes only through sample.advance.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { orderList, placeOrder } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { applyForRefund } from '../../src/subjects/refunds/api'
import { appointList } from '../../src/subjects/reservations/api'
import {
  consumeReservation,
  orderChecks,
  writeOffOrder,
  writeOffStatus,
} from '../../src/subjects/staff/api'
import { addDays, dayOf } from '../../src/utils/time'
import { newSample } from '../testing'
import { products } from '../world/products'

const GOLD = '13800000002'
const [GATE, TRAINEE] = ['13700000001', '13700000002']
const DAY = 86_400_000

const ordersIn = (status: number) => ({ statusArray: [status], pageNo: 1, pageSize: 1 })

// Each row gives the expected verdict, the staff phone, the status of the order to pick and the
// days to let pass first. The 400 days carry an order that is still unchecked out of its period.
test.each([
  ['accepted', GATE, OrderStatus.toCheck, 0],
  ['noRight', TRAINEE, OrderStatus.toCheck, 0],
  ['used', GATE, OrderStatus.checked, 0],
  ['wrongTime', GATE, OrderStatus.toCheck, 400],
  ['invalid', GATE, OrderStatus.refunded, 0],
] as const)('the write-off itself judges an order: %s', async (verdict, phone, status, days) => {
  const sample = newSample()
  // The visitor's own list supplies the order; with no order in that status the destructuring
  // throws, so the case cannot pass by accident.
  const [{ orderId }] = (await sample.ask(orderList, ordersIn(status), GOLD)).list
  sample.advance(days * DAY)
  const reply = await sample.ask(writeOffOrder, { orderId }, phone, 'check')
  expect(reply.status).toBe(writeOffStatus[verdict])
})

test('a ticket and the reservation that came with it let in once, by either code', async () => {
  const sample = newSample()
  const day = addDays(dayOf(), 1)
  const ticket = {
    productId: products.find(({ name }) => name === '鲸歌崖门票')?.id ?? '',
    ...{ businessTypeId: 1, quantity: 1, useStartTime: day },
    ...({ purchaserName: '沈知行', purchaserPhone: GOLD, tradeType: '01', payMethod: 20 } as const),
  }
  const bought = async () => {
    const orderId = await sample.ask(placeOrder, ticket, GOLD)
    const [{ exchangeCode = '' }] = await sample.ask(
      appointList,
      { pageNo: 1, pageSize: 1, openId: '' },
      GOLD,
    )
    // Both are functions, so nothing is sent until a loop below calls them, after the clock has
    // moved.
    const codes = [
      () => sample.ask(writeOffOrder, { orderId }, GATE, 'check'),
      () => sample.ask(consumeReservation, { exchangeCode }, GATE, 'check'),
    ]
    const refund = () => sample.ask(applyForRefund, { orderId, reason: '', imageUrls: [] }, GOLD)
    return { codes, refund }
  }
  // The purchases run one after another, since each reads its exchange code from the first row of
  // the visitor's reservations.
  const [one, other, returned] = [await bought(), await bought(), await bought()]
  // Moves the clock to noon of the visit day, which is tomorrow.
  sample.advance(dayjs(`${day} 12:00:00`).diff())

  const { accepted, used, invalid } = writeOffStatus
  // The second purchase shows its codes in reverse, so each code is once the first and once the
  // repeated one.
  for (const { codes, refund } of [one, { ...other, codes: other.codes.reverse() }]) {
    for (const [index, expected] of [accepted, used].entries())
      expect(await codes[index]()).toMatchObject({ status: expected })
    await expect(refund()).rejects.toThrow('无法退款')
  }
  // Refunded before any admission, so the refund succeeds and both codes turn invalid.
  await returned.refund()
  for (const show of returned.codes) expect(await show()).toMatchObject({ status: invalid })
})

test("a staff token and a visitor's do not stand in for each other", async () => {
  const { ask } = newSample()
  await expect(ask(writeOffOrder, { orderId: '1' }, GATE)).rejects.toThrow('登录已失效')
  await expect(ask(orderList, ordersIn(1), GATE, 'check')).rejects.toThrow('请先登录')
})

test("the records are one's own, or all that one's rights cover", async () => {
  const { ask } = newSample()
  const query = { pageNo: 1, searchKey: '', businessTypeId: '1', orderBy: '', __orderType: '' }
  const count = async (phone: string, checkUserId: string) =>
    (await ask(orderChecks, { ...query, checkUserId }, phone, 'check')).total
  // An empty checkUserId asks for everything the rights cover, an id only for that member's
  // write-offs.
  expect(await count(GATE, '')).toBeGreaterThan(await count(GATE, '88001'))
  expect(await count(TRAINEE, '')).toBe(0)
})
