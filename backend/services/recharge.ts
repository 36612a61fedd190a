import {
  balanceFlow,
  placeRecharge,
  RECHARGED,
  rechargeDetail,
  rechargePlans,
} from '../../src/subjects/recharge/api'
import { answer } from '../service'
import { BalanceChange, balanceLogOf, changeBalance } from '../state/funds'
import { refuse } from '../state/orderLines'
import { payInstruction } from '../state/payments'
import { newId, state } from '../state/sample'
import { reward, type User } from '../state/users'

const plans = [
  { id: '8701', rechargePrice: 5000, givePrice: 0 },
  { id: '8702', rechargePrice: 10_000, givePrice: 1000 },
]

const orders = state(() => new Map<string, { user: User; status: number }>())

export default [
  answer(rechargePlans, () => plans),
  answer(placeRecharge, ({ planId, payMode }, call) => {
    const order = { user: call.login(), status: 1 }
    const plan = plans.find(({ id }) => id === planId) ?? refuse('充值套餐不存在')
    const orderId = newId()
    orders().set(orderId, order)
    const bill = {
      title: '余额充值',
      amount: plan.rechargePrice,
      payMode,
      isDue: () => order.status !== RECHARGED,
      paid() {
        order.status = RECHARGED
        changeBalance(order.user, plan.rechargePrice + plan.givePrice, BalanceChange.recharge)
        reward(order.user, plan.rechargePrice / 500, 0, '余额充值')
      },
    }
    return { orderId, weChatAdvancedOrderRespVO: payInstruction(bill, call) }
  }),
  answer(rechargeDetail, ({ id }, call) => {
    const order = orders().get(id)
    return order?.user === call.login() ? { status: order.status } : null
  }),
  answer(balanceFlow, (_, call) => balanceLogOf(call.login())),
]
