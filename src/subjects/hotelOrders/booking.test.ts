import { expect, test, vi } from 'vitest'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import { tonight } from '../hotels/stay'
import { useBooking } from './booking'

vi.mock('@/utils/ask')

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
