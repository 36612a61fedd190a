import type { PageQuery } from '@/platform/page'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { placesOf } from '../products/groups'
import { groupStatus } from '../products/groups.api'
import { orderDetail } from './api'
import { OrderStatus } from './orderDicts'

/**
 * What an order is to use up: the prize of a mystery box, or a place in a formed group. Answers null
 * where that has happened or it was cancelled.
 */
export async function loadClaim({
  boxOrderId,
  collageOrderId,
}: PageQuery): Promise<{ groupPrice?: number } | null> {
  if (boxOrderId) {
    const box = await ask(orderDetail, { orderId: boxOrderId })
    if (box?.status !== OrderStatus.paid) return null
  }
  if (!collageOrderId) return {}
  const places = await placesOf([groupStatus.formed])
  return places.find(({ id }) => isSame(id, collageOrderId)) ?? null
}
