import dayjs from 'dayjs'
import { beforeEach, expect, test, vi } from 'vitest'
import { $getPage } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useOrderOnce } from './orderOnce'

vi.mock('@/platform/dialog')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
}))

type Order = { orderId: string; orderTime: string }

const placedAgo = (orderId: string, hours: number): Order => ({
  orderId,
  orderTime: dayjs().subtract(hours, 'hour').format('YYYY-MM-DD HH:mm:ss'),
})

let listed: Order[]
let service: ReturnType<typeof byHand<Order>>
beforeEach(() => {
  listed = []
  service = byHand()
  storage.remove('ordersInDoubt')
})

/** Opens a checkout on top, and submits it. */
async function checkout(ware = 'jam') {
  const toList = vi.fn(async () => {})
  const { result: orderOnce, page } = setUp(() =>
    useOrderOnce({ ordersOf: async () => listed, toList }),
  )
  vi.mocked($getPage).mockReturnValue(page)
  orderOnce({ wares: [ware], send: service.call, pay: async () => {} })
  await settled()
  return toList
}

test('who leaves a slow checkout and submits another is led to the first order', async () => {
  await checkout()
  const toList = await checkout()
  listed = [placedAgo('1', 0)]
  await service.asked[0].answer(listed[0])
  expect(service.asked).toHaveLength(1)
  expect(toList).toHaveBeenCalledOnce()

  await checkout()
  expect(service.asked).toHaveLength(2)
  await service.asked[1].fail()
})

test('an old order, or one that the visitor knows of, does not pass for the lost one', async () => {
  await checkout()
  listed = [placedAgo('2', 0), placedAgo('3', 12)]
  await service.asked[0].answer(listed[0])
  const toList = await checkout()
  await service.asked[1].fail()
  expect(toList).not.toHaveBeenCalled()
})

test('a doubt about one ware does not hold up another', async () => {
  await checkout()
  await service.asked[0].fail()
  listed = [placedAgo('4', 0)]
  await checkout('tea')
  expect(service.asked).toHaveLength(2)
  await service.asked[1].fail()
})
