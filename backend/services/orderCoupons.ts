import { couponsForOrder, couponsForShops } from '../../src/subjects/coupons/api'
import { answer } from '../service'
import { couponsFor } from '../state/wallet'

/** Which of a user's coupons apply to what they are about to buy. */
export default [
  answer(couponsForOrder, ({ price, currentPrice = price, ...item }, call) =>
    couponsFor(call.login(), [{ ...item, unitPrice: currentPrice, amount: price }]),
  ),
  answer(couponsForShops, ({ subMchItems }, call) =>
    couponsFor(
      call.login(),
      subMchItems.map(({ currentPrice = 0, quantity = 1, ...item }) => ({
        ...item,
        unitPrice: currentPrice,
        amount: currentPrice * quantity,
      })),
    ),
  ),
]
