import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { $getPage, relaunch } from '@/platform/pageStack'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import type { Stay } from '../hotels/api'
import { stayOf, tonight } from '../hotels/stay'
import { hotelOrderPage, orderCalls } from './api'
import { useBooking } from './booking'

vi.mock('@/utils/ask')
vi.mock('@/platform/dialog')
vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  $getPage: vi.fn(),
  relaunch: vi.fn(async () => {}),
}))

const coupon = (price: number) => ({ userCardCouponEffectList: [{ id: String(price), price }] })

test('the coupon is that of the present room count, and takes off no more than the price', async () => {
  const { call, asked } = byHand()
  vi.mocked(ask).mockImplementation(call)
  const room = { id: '1', hotelId: '2', dataSource: 3, price: 100 }
  const offer = { room, stay: tonight(), subMchId: '2', dataSource: '3' }
  const { result: booking } = setUp(() => useBooking(() => offer))
  booking.quantity = 2
  await settled()
  const [forOne, forTwo] = asked.slice(-2)
  await forTwo.answer(coupon(500))
  await forOne.answer(coupon(10))
  expect([booking.couponSun, booking.discountTotal]).toEqual([200, 0])
})

test('a stay that midnight has moved on is not ordered again where the night before may be', async () => {
  let records: object[] = []
  const place = vi.fn(() => Promise.reject({ statusCode: 502 }))
  vi.mocked(ask).mockImplementation(async (endpoint) => {
    if (endpoint === hotelOrderPage) return { records }
    return endpoint === orderCalls.own.place ? place() : null
  })
  const stay = shallowRef(stayOf('2030-05-01', '2030-05-03', '') as Stay)
  const room = { id: '1', hotelId: '2', dataSource: 3, price: 100 }
  const offer = () => ({ room, stay: stay.value, subMchId: '2', dataSource: '3' })
  const { result: booking, page } = setUp(() => useBooking(offer), { useStartTime: '2030-05-01' })
  vi.mocked($getPage).mockReturnValue(page)
  page.emit('show')
  vi.mocked(showModal).mockResolvedValue(true)
  const contactId = '1'
  Object.assign(booking.people, { booker: { contactId }, guests: [{ contactId }] })

  await booking.submit()
  records = [{ orderId: '1', useStartTime: '2030-05-01' }]
  stay.value = stayOf('2030-05-02', '2030-05-03', '') as Stay
  await settled()
  await booking.submit()
  expect(place).toHaveBeenCalledOnce()
  expect(relaunch).toHaveBeenCalledOnce()
})
