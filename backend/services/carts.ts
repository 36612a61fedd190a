import { type Call, service } from '../service'
import { cartOf } from '../state/carts'

const carts = service({
  '/serviceproduct/weixin/shopping-card/queryProductNumber': (_: unknown, { login }: Call) =>
    cartOf(login()).length,
})

export default [...carts('kvt')]
