import { addToCart, cartCount } from '../../src/subjects/carts/api'
import { answer } from '../service'
import { cartOf, putInCart } from '../state/carts'

export default [
  answer(cartCount, (_, call) => cartOf(call.login()).length),
  answer(addToCart, (line, call) => putInCart(call.login(), line)),
]
