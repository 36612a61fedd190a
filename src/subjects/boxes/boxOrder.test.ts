import { expect, test, vi } from 'vitest'
import { $getPage } from '@/platform/pageStack'
import { placeOrder } from '@/subjects/orders/api'
import { ask } from '@/utils/ask'
import { $jumpMp } from '@/utils/globalMethods'
import { settled, setUp } from '../../../tests/mount'
import { boxDetail } from './api'
import { useBoxOrder } from './boxOrder'

vi.hoisted(() => vi.stubEnv('VITE_MINI_PROGRAM_ID', 'wx0000000000000001'))
vi.mock('@/utils/ask')
vi.mock('@/utils/globalMethods')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
}))

test('who is offered the mini program orders the box there, or else here', async () => {
  vi.mocked(ask).mockImplementation(async (call) =>
    Object.is(call, boxDetail) ? { id: '5', price: 1990, status: 1 } : null,
  )
  const { result, page } = setUp(() => useBoxOrder({ id: '5', recordId: '7' }))
  vi.mocked($getPage).mockReturnValue(page)
  await settled()
  const orders = () => vi.mocked(ask).mock.calls.filter(([call]) => Object.is(call, placeOrder))
  for (const goes of [true, false]) {
    vi.mocked($jumpMp).mockResolvedValueOnce(goes)
    result.submit()
    await settled()
    expect($jumpMp).toHaveBeenLastCalledWith('/pages/myPKG/order/box-pay?id=5&recordId=7')
    expect(orders()).toHaveLength(goes ? 0 : 1)
  }
  expect($jumpMp).toHaveBeenCalledTimes(2)
})
