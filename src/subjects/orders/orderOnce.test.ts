import { beforeEach, expect, test, vi } from 'vitest'
import { showModal } from '@/platform/dialog'
import { $getPage } from '@/platform/pageStack'
import { useMainStore } from '@/store/main'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useOrderOnce } from './orderOnce'

vi.mock('@/platform/dialog')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
}))

type Order = { orderId: string; ware: string }

let listed: Order[]
let service: ReturnType<typeof byHand<Order>>
beforeEach(() => {
  listed = []
  service = byHand()
  localStorage.clear()
  vi.mocked(showModal).mockResolvedValue(true)
})

/** Opens a checkout on top; answers what submits it. */
function checkout(ware = 'jam', user = '1') {
  const toList = vi.fn(async () => {})
  const book = {
    kind: 'order',
    orders: async () => listed,
    wareOf: ({ ware }: Order) => ware,
    toList,
  }
  const { result: orderOnce, page } = setUp(() => useOrderOnce(book))
  useMainStore().setUserInfo({ id: user })
  async function submit() {
    vi.mocked($getPage).mockReturnValue(page)
    orderOnce({ wares: [ware], send: service.call, pay: async () => {} })
    await settled()
  }
  return { submit, toList }
}

const jam = (orderId: string): Order => ({ orderId, ware: 'jam' })

test('who leaves a slow checkout and submits another is led to the first order', async () => {
  await checkout().submit()
  const second = checkout()
  await second.submit()
  listed = [jam('1')]
  await service.asked[0].answer(listed[0])
  expect(service.asked).toHaveLength(1)
  expect(second.toList).toHaveBeenCalledOnce()

  await checkout().submit()
  await service.asked[1].fail()
  expect(service.asked).toHaveLength(2)
})

test('only what is new can be the order whose reply was lost', async () => {
  listed = [jam('1')]
  const first = checkout()
  await first.submit()
  await service.asked[0].fail()
  expect(first.toList).not.toHaveBeenCalled()

  // The app is started anew, and the order has come about late.
  listed = [jam('2'), jam('1')]
  const second = checkout()
  await second.submit()
  expect(second.toList).toHaveBeenCalledOnce()
  expect(service.asked).toHaveLength(1)

  // The first checkout still stands in another window.
  await first.submit()
  expect(first.toList).toHaveBeenCalledOnce()
  expect(service.asked).toHaveLength(1)
})

test('after a day the same order is another one', async () => {
  await checkout().submit()
  await service.asked[0].fail()
  listed = [jam('1')]
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000)
  await checkout().submit()
  vi.restoreAllMocks()
  expect(service.asked).toHaveLength(2)
  await service.asked[1].fail()
})

test.each([
  ['other goods', 'tea', '1'],
  ['another user', 'jam', '2'],
])('a doubt does not hold up %s, who do not end it', async (_, ware, user) => {
  await checkout().submit()
  await service.asked[0].fail()
  listed = [jam('1')]
  await checkout(ware, user).submit()
  await service.asked[1].answer({ orderId: '2', ware })

  const again = checkout()
  await again.submit()
  expect(service.asked).toHaveLength(2)
  expect(again.toList).toHaveBeenCalledOnce()
})
