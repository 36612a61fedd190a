import { cartCount } from '../../src/subjects/carts/api'
import { answer } from '../service'
import { cartOf } from '../state/carts'

export default [answer(cartCount, (_, call) => cartOf(call.login()).length)]
