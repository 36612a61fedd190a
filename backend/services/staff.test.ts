import { expect, test } from 'vitest'
import { orderList } from '../../src/subjects/orders/api'
import { OrderStatus } from '../../src/subjects/orders/orderDicts'
import { orderChecks, writeOffOrder, writeOffStatus } from '../../src/subjects/staff/api'
import { newSample } from '../testing'

const GOLD = '13800000002'
const [GATE, TRAINEE] = ['13700000001', '13700000002']
const DAY = 86_400_000

const ordersIn = (status: number) => ({ statusArray: [status], pageNo: 1, pageSize: 1 })

test.each([
  ['accepted', GATE, OrderStatus.toCheck, 0],
  ['noRight', TRAINEE, OrderStatus.toCheck, 0],
  ['used', GATE, OrderStatus.checked, 0],
  ['wrongTime', GATE, OrderStatus.toCheck, 400],
  ['invalid', GATE, OrderStatus.refunded, 0],
] as const)('the write-off itself judges an order: %s', async (verdict, phone, status, days) => {
  const sample = newSample()
  const [{ orderId }] = (await sample.ask(orderList, ordersIn(status), GOLD)).list
  sample.advance(days * DAY)
  const reply = await sample.ask(writeOffOrder, { orderId }, phone, 'check')
  expect(reply.status).toBe(writeOffStatus[verdict])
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
  expect(await count(GATE, '')).toBeGreaterThan(await count(GATE, '88001'))
  expect(await count(TRAINEE, '')).toBe(0)
})
