import type { MysteryBoxRecord } from '../../src/subjects/boxes/api'
import type { OrderForm } from '../../src/subjects/orders/api'
import { mysteryBoxes, prizes } from '../world/boxes'
import { boxRecordOf, refuse } from './orderLines'
import { ordersOf, type Purchase } from './orders'
import { now, stamp, state } from './sample'
import type { User } from './users'

export function boxOf(id: unknown): MysteryBoxRecord {
  const box = Object.values(mysteryBoxes).find((one) => one.id === id) ?? refuse('盲盒活动不存在')
  return { ...box, exchangeEndTime: stamp(now().add(1, 'month').endOf('month')) }
}

/** The wins of the prize wheel that have not been ordered yet, each with its winner. */
const openWins = state(() => new Map<string, User>())

/** Lets a winner order the wheel's box once; answers the id of that box. */
export function awardBox(user: User, recordId: string) {
  openWins().set(recordId, user)
  return mysteryBoxes.won.id
}

export const mayOrderBox = (user: User, recordId: string) => openWins().get(recordId) === user

function nextPrize(user: User, box: MysteryBoxRecord) {
  const count = ordersOf(user).filter(({ productId }) => productId === box.id).length
  return prizes[count % prizes.length]
}

/** Fills a purchase with a mystery box. A win is used up, unless the order is never paid. */
export function fillWithBox({ user, orders, undo }: Purchase, form: OrderForm) {
  const box = boxOf(form.productId)
  if (!box.status) refuse('当前活动已停用')
  if (box.isLuckyDraw) {
    const { luckyDrawWinRecordId: recordId = '' } = form
    if (!mayOrderBox(user, recordId)) refuse('一次中奖只有一次下单机会，该中奖记录已下单或不存在')
    openWins().delete(recordId)
    undo.push(() => awardBox(user, recordId))
  }
  orders.push(boxRecordOf(box, nextPrize(user, box), form))
}
