import { type Call, service } from '../service'
import { cartOf } from '../state/carts'

export const carts = service({
  '/serviceproduct/weixin/shopping-card/queryProductNumber': (_: unknown, { login }: Call) =>
    cartOf(login()).length,
})
