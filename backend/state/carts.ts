import { state } from './sample'
import type { User } from './users'

export interface CartLine {
  productId: string
  count: number
}

const carts = state(() => new Map<string, CartLine[]>())

export function cartOf({ id }: User) {
  const cart = carts().get(id) ?? []
  carts().set(id, cart)
  return cart
}
