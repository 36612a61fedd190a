import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showModal, showToast } from '@/platform/dialog'
import { $getPage, replace } from '@/platform/pageStack'
import { ask } from '@/utils/ask'
import { setUp } from '../../../tests/mount'
import { type OrderForm, type OrderProgress, orderList, orderProgress, placeOrder } from './api'
import { usePlacing } from './placing'

vi.mock('@/utils/ask')
vi.mock('@/platform/dialog')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
  replace: vi.fn(async () => {}),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  localStorage.clear()
})
afterEach(() => void vi.useRealTimers())

function checkout(
  progress: OrderProgress | Error,
  {
    form = { productId: '5' },
    mayBegin,
  }: { form?: object; mayBegin?: () => Promise<boolean> } = {},
) {
  vi.mocked(ask).mockImplementation(async (call) => {
    if (Object.is(call, placeOrder)) return '77'
    if (!Object.is(call, orderProgress)) return null
    if (progress instanceof Error) throw progress
    return progress
  })
  const { result: submit, ...rest } = setUp(
    () => usePlacing({ form: () => form as OrderForm, amount: () => 100, mayBegin }),
    {},
    '/pages/myPKG/order/order-pay',
  )
  vi.mocked($getPage).mockReturnValue(rest.page)
  submit()
  return { submit, ...rest }
}

const callsOf = (one: unknown) => vi.mocked(ask).mock.calls.filter(([call]) => Object.is(call, one))
const polls = () => callsOf(orderProgress)

test('an order that stays in the making is asked for 61 times, and then sought in the list', async () => {
  const { submit } = checkout({ flag: 0 })
  await vi.advanceTimersByTimeAsync(29_900)
  expect(submit.busy).toBe(true)
  await vi.runAllTimersAsync()
  expect(polls()).toHaveLength(61)
  expect(vi.mocked(showToast).mock.lastCall?.[0]).toContain('暂未查到订单')
  expect(submit.busy).toBe(false)
})

test.each(['the next tap', 'a restart'])(
  '%s goes on with an order that is in the making, and in no list yet',
  async (what) => {
    const { submit, unmount } = checkout({ flag: 0 })
    await vi.runAllTimersAsync()
    if (what === 'a restart') {
      unmount()
      checkout({ flag: 0 })
    } else submit()
    await vi.runAllTimersAsync()
    expect([polls().length, callsOf(placeOrder).length]).toEqual([122, 1])
  },
)

test('an order in the queue is waited for though the form has changed, and then the visitor is told', async () => {
  const form = { productId: '5', remark: '' }
  const { submit, page } = checkout({ flag: 0, message: '排队人数较多' }, { form })
  page.emit('show')
  await vi.runAllTimersAsync()
  form.remark = '请尽快发货'
  submit()
  await vi.runAllTimersAsync()
  expect([polls().length, callsOf(placeOrder).length]).toEqual([122, 1])

  // Another product is another wish, which makes nobody forget the first.
  const other = checkout({ flag: 1, noPayment: true }, { form: { productId: '6' } })
  other.page.emit('show')
  await vi.runAllTimersAsync()
  expect(callsOf(placeOrder)).toHaveLength(2)
  submit()
  await vi.runAllTimersAsync()
  expect(vi.mocked(showModal).mock.lastCall?.[0].title).toBe('已查到订单')
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test('of two products in the queue neither is forgotten', async () => {
  const products = ['5', '6'].map((productId) => checkout({ flag: 0 }, { form: { productId } }))
  await vi.runAllTimersAsync()
  for (const { submit } of products) submit()
  await vi.runAllTimersAsync()
  expect([polls().length, callsOf(placeOrder).length]).toEqual([4 * 61, 2])
})

test('an order that gets no reply holds up none of another product', async () => {
  const hanging = checkout({ flag: 0 }, { form: { productId: '7' } })
  vi.mocked(ask).mockImplementation(async (call) =>
    Object.is(call, placeOrder) ? new Promise(() => {}) : null,
  )
  await vi.advanceTimersByTimeAsync(100)
  hanging.unmount()
  checkout({ flag: 1, noPayment: true }, { form: { productId: '6' } })
  await vi.advanceTimersByTimeAsync(100)
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test('an order that stands in the queue is gone on with after an outage', async () => {
  const { submit, page } = checkout(new Error('down'))
  page.emit('show')
  await vi.runAllTimersAsync()
  expect(submit.busy).toBe(false)
  expect(showModal).not.toHaveBeenCalled()
  vi.mocked(ask).mockResolvedValue({ flag: 1, noPayment: true })
  await submit()
  expect(callsOf(placeOrder)).toHaveLength(1)
  expect(replace).toHaveBeenCalledWith('/pages/myPKG/order/pay-success?id=5&orderId=77')
})

test.each([
  ['is silent', { error: 'no reply' }, 0],
  ['knows nothing of it', { errorCode: '1', message: '订单不存在' }, 1],
])('where the queue %s, nothing is ordered again unasked', async (_, failure, questions) => {
  const { submit, page } = checkout(Object.assign(new Error(), failure))
  page.emit('show')
  await vi.runAllTimersAsync()
  submit()
  await vi.runAllTimersAsync()
  expect([polls().length, callsOf(placeOrder).length]).toEqual([2 * 3, 1])
  expect(showModal).toHaveBeenCalledTimes(questions)
})

test('the same from another checkout is another wish: the visitor is told of the first, once', async () => {
  const form = { cartList: [{ productId: '5' }, { productId: '6' }] }
  const { unmount } = checkout({ flag: 0 }, { form })
  await vi.runAllTimersAsync()
  unmount()
  const { submit, page } = checkout({ flag: 1, noPayment: true }, { form })
  page.emit('show')
  await vi.runAllTimersAsync()
  expect(vi.mocked(showModal).mock.lastCall?.[0].title).toBe('已查到订单')
  expect([callsOf(placeOrder).length, vi.mocked(replace).mock.calls]).toEqual([1, []])
  submit()
  await vi.runAllTimersAsync()
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test('an order whose reply was lost may stand in the queue: the visitor decides', async () => {
  const { submit } = checkout({ flag: 0 })
  vi.mocked(ask).mockImplementation(async (call) => {
    if (Object.is(call, placeOrder)) throw { error: 'no reply' }
    return null
  })
  await vi.runAllTimersAsync()
  await vi.advanceTimersByTimeAsync(3 * 60_000)
  await submit()
  expect(vi.mocked(showModal).mock.lastCall?.[0].content).toContain('确定再提交一次吗')
  expect(callsOf(placeOrder)).toHaveLength(1)
  // The second comes to nothing, which says nothing of the first; but nobody is asked twice.
  vi.mocked(ask).mockImplementation(async (call) => {
    if (Object.is(call, placeOrder)) return '78'
    return Object.is(call, orderProgress) ? { flag: -1 } : null
  })
  vi.mocked(showModal).mockResolvedValueOnce(true)
  for (const _ of 'ab') await submit()
  expect(callsOf(placeOrder)).toHaveLength(3)
  expect(vi.mocked(showModal)).toHaveBeenCalledTimes(2)
})

test('a list of orders that comes late tells of a lost one, though the product was bought before', async () => {
  const { submit } = checkout({ flag: 0 })
  const [old, lost] = ['1', '77'].map((orderId) => ({ orderId, productId: '5' }))
  vi.mocked(ask).mockImplementation(async (call) => {
    if (Object.is(call, placeOrder)) throw { error: 'no reply' }
    if (!Object.is(call, orderList)) return null
    if (callsOf(orderList).length > 1) return { list: [lost, old] }
    await new Promise((goOn) => setTimeout(goOn, 6000))
    return { list: [old] }
  })
  await vi.advanceTimersByTimeAsync(6000)
  submit()
  await vi.runAllTimersAsync()
  expect(vi.mocked(showModal).mock.lastCall?.[0].title).toBe('已查到订单')
  expect(callsOf(placeOrder)).toHaveLength(1)
})

test('of a cart in doubt, what was dealt with leaves the rest in doubt', async () => {
  async function order(form: object) {
    checkout({ flag: 0 }, { form })
    vi.mocked(ask).mockImplementation(async (call) => {
      if (Object.is(call, placeOrder)) throw { error: 'no reply' }
      return null
    })
    await vi.runAllTimersAsync()
  }
  await order({ cartList: [{ productId: '5' }, { productId: '6' }] })
  vi.mocked(showModal).mockResolvedValueOnce(true)
  await order({ productId: '5' })
  await order({ productId: '6' })
  expect(vi.mocked(showModal).mock.calls).toHaveLength(2)
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test('what may not begin leaves no doubt; a retry of what came to nothing is told to be one', async () => {
  const mayBegin = vi.fn(async () => true).mockRejectedValueOnce({ error: 'no network' })
  const { submit } = checkout({ flag: -1 }, { mayBegin })
  await vi.runAllTimersAsync()
  expect([callsOf(placeOrder).length, localStorage.getItem('tries')]).toEqual([0, null])
  for (const _ of 'ab') {
    submit()
    await vi.runAllTimersAsync()
  }
  expect(mayBegin.mock.calls).toEqual([[[]], [[]], [['5']]])
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test('what the service says of an order in the queue is shown; once that has expired, a tap orders anew', async () => {
  const { submit, page } = checkout({ flag: 0, message: '排队人数较多' })
  page.emit('show')
  await vi.runAllTimersAsync()
  const told = () => vi.mocked(showToast).mock.calls.map(([text]) => text)
  expect(told()).toEqual(['排队人数较多'])

  vi.mocked(ask).mockImplementation(async (call, body) => {
    if (Object.is(call, placeOrder)) return '78'
    if (!Object.is(call, orderProgress)) return null
    const isFormer = (body as { orderId: string }).orderId === '77'
    return isFormer ? { flag: -1, message: '订单已取消' } : { flag: 1, noPayment: true }
  })
  submit()
  await vi.runAllTimersAsync()
  expect([callsOf(placeOrder).length, told().length]).toEqual([2, 1])
  expect(replace).toHaveBeenCalledWith('/pages/myPKG/order/pay-success?id=5&orderId=78')
})

test('an order that has failed says so, and can be placed again', async () => {
  const { submit } = checkout({ flag: -1 })
  await vi.runAllTimersAsync()
  expect(vi.mocked(showToast).mock.calls.map(([text]) => text)).toEqual(['下单失败，请重试'])
  await submit()
  expect(callsOf(placeOrder)).toHaveLength(2)
})

test.each<[string, OrderProgress, string]>([
  ['an unknown flag', { flag: '' }, '提示'],
  ['no instruction', { flag: 1 }, '提示'],
  [
    // Whoever has not left is not asked whether they have paid.
    'a declined jump',
    { flag: 1, weChatAdvancedOrderRespVO: { unifiedOrderSignRsp: { appId: 'w' } } },
    '跳转微信小程序说明',
  ],
])('%s ends in one question and the order list', async (_, progress, title) => {
  vi.mocked(showModal).mockResolvedValueOnce(false)
  checkout(progress)
  await vi.runAllTimersAsync()
  expect(vi.mocked(showModal).mock.calls).toEqual([[expect.objectContaining({ title })]])
  expect(replace).toHaveBeenCalledExactlyOnceWith('/pages/myPKG/order/main')
})

test('a covered checkout goes on only when it is shown again', async () => {
  const { page } = checkout({ flag: '1', noPayment: true })
  page.emit('show')
  page.emit('hide')
  await vi.runAllTimersAsync()
  expect(replace).not.toHaveBeenCalled()

  page.emit('show')
  await vi.runAllTimersAsync()
  expect(replace).toHaveBeenCalledExactlyOnceWith('/pages/myPKG/order/pay-success?id=5&orderId=77')
})

test('a checkout that could not be left says so, and places no second order', async () => {
  const { submit, page } = checkout({ flag: 1, noPayment: true })
  page.emit('show')
  await vi.runAllTimersAsync()
  expect(vi.mocked(showModal).mock.lastCall?.[0].title).toBe('订单已提交')
  await submit()
  expect(polls()).toHaveLength(1)
  expect(replace).toHaveBeenLastCalledWith('/pages/myPKG/order/main')
})
