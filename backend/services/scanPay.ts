import {
  type OfflineOrder,
  OfflineStatus,
  offlineOrderDetail,
  offlineOrders,
  payableShop,
  placeOfflineOrder,
} from '../../src/subjects/scanPay/api'
import { answer, paged } from '../service'
import { refuse } from '../state/orderLines'
import { payInstruction } from '../state/payments'
import { later, newId, now, stamp, state } from '../state/sample'
import { type User, userOf } from '../state/users'
import { chosenCoupon } from '../state/wallet'
import { stores } from '../world/stores'

const STOPPED = '渔港直卖铺'
/** How long an order waits for its payment, and holds its coupon. */
const PATIENCE = 5 * 60_000

const book = state((): { user: User; order: OfflineOrder }[] => [
  {
    user: userOf('13800000002'),
    order: {
      orderId: newId(),
      cardCouponSubMchName: '老周海味行',
      status: OfflineStatus.paid,
      currentPrice: 8600,
      discountPrice: 0,
      paidPrice: 8600,
      orderTime: stamp(now().subtract(6, 'day')),
      remark: '两斤虾皮',
    },
  },
])
const ordersOf = (user: User) => book().flatMap((entry) => (entry.user === user ? entry.order : []))

function shopOf(subMchId: string) {
  const store = stores.find(({ id }) => id === subMchId)
  if (!store) return undefined
  const { name, logo } = store
  return { subMchId, name, logo, status: 1, businessStatus: name === STOPPED ? 0 : 1 }
}

export default [
  answer(payableShop, ({ id }) => shopOf(id)),
  answer(placeOfflineOrder, ({ subMchId, price, payMode, remark, receiveIdList }, call) => {
    const user = call.login()
    const shop = shopOf(subMchId)
    if (!shop?.businessStatus) return refuse('该店铺已停用')
    if (!Number.isInteger(price) || price < 1) refuse('支付金额有误')
    const bought = [{ subMchId, unitPrice: price, amount: price }]
    const [chosen] = receiveIdList.map((id) => chosenCoupon(user, id, bought))
    const discountPrice = Math.min(chosen?.worth ?? 0, price)
    const order: OfflineOrder = {
      orderId: newId(),
      cardCouponSubMchName: shop.name,
      status: OfflineStatus.unpaid,
      currentPrice: price,
      discountPrice,
      paidPrice: price - discountPrice,
      orderTime: stamp(),
      remark,
    }
    const isDue = () => order.status === OfflineStatus.unpaid
    function become(status: number, use: 'locked' | 'spent' | 'free') {
      order.status = status
      if (chosen) chosen.coupon.use = use
    }

    book().unshift({ user, order })
    become(OfflineStatus.unpaid, 'locked')
    later(PATIENCE, () => isDue() && become(OfflineStatus.closed, 'free'))
    const paid = () => become(OfflineStatus.paid, 'spent')
    const bill = { title: shop.name, amount: order.paidPrice, payMode, isDue, paid }
    return { orderId: order.orderId, weChatAdvancedOrderRespVO: payInstruction(bill, call) }
  }),
  answer(offlineOrders, (page, call) => paged(ordersOf(call.login()), page, 20)),
  answer(offlineOrderDetail, ({ orderId }, call) =>
    ordersOf(call.login()).find((order) => order.orderId === orderId),
  ),
]
