import type { ProductDetail } from '../../src/subjects/products/api'
import { groupStatus } from '../../src/subjects/products/groups.api'
import { Refusal } from '../service'
import { people } from '../world/people'
import { showcase } from '../world/products'
import { isInGroupBuy } from './products'
import { later, newId, now, OPERATOR_DELAY, stamp, state } from './sample'
import { type User, userOf } from './users'

export const GROUP_SIZE = 2

/** One buyer's place in a group. Its id is the `collageOrderId` of the order that pays it. */
export interface GroupRecord {
  id: string
  groupId: string
  productId: string
  userId: string
  nick: string
  avatar: string
  createTime: string
  status: number
  orderId?: string
}

const placeOf = (
  user: Pick<User, 'id' | 'nick' | 'avatar'>,
  productId: string,
  status: number,
  groupId = newId(),
): GroupRecord => ({
  id: newId(),
  groupId,
  productId,
  userId: user.id,
  nick: user.nick,
  avatar: user.avatar,
  createTime: stamp(),
  status,
})

/** The newest first. Three people wait for a partner, and the gold member has been in groups. */
export const groupRecords = state(() => [
  ...people.slice(3, 6).map(
    ({ id, name, avatar }, index): GroupRecord => ({
      id,
      groupId: id,
      productId: showcase.groupBuy,
      userId: id,
      nick: name,
      avatar,
      createTime: stamp(now().subtract(index * 9 + 1, 'hour')),
      status: groupStatus.waiting,
    }),
  ),
  ...[groupStatus.formed, groupStatus.cancelled, groupStatus.ended].map((status) =>
    placeOf(userOf('13800000002'), showcase.groupBuy, status),
  ),
])

export const waitingFor = (productId: string) =>
  groupRecords().filter((one) => one.productId === productId && one.status === groupStatus.waiting)

function seat(record: GroupRecord, members: GroupRecord[]) {
  groupRecords().unshift(record)
  if (members.length + 1 === GROUP_SIZE)
    for (const member of [...members, record]) member.status = groupStatus.formed
}

/** Joins a group, or without `groupId` starts one, which somebody joins half a minute later. */
export function enterGroup(user: User, product: ProductDetail, groupId?: string) {
  if (!isInGroupBuy(product)) throw new Refusal('30010', '拼团活动已结束')
  const waiting = waitingFor(product.id)
  const members = waiting.filter((one) => one.groupId === groupId)
  if (groupId !== undefined && !members.length) throw new Refusal('30011', '该团已满员或已解散')
  if ((groupId ? members : waiting).some(({ userId }) => userId === user.id))
    throw new Refusal('30012', '您已在拼团中，快去邀请好友吧')

  const record = placeOf(user, product.id, groupStatus.waiting, groupId)
  seat(record, members)
  later(OPERATOR_DELAY, () => {
    if (record.status !== groupStatus.waiting) return
    const { id, name: nick, avatar } = people[9]
    seat(placeOf({ id, nick, avatar }, product.id, record.status, record.groupId), [record])
  })
}

/** The place of a user that can be paid at the group price; refuses any other. */
export function groupRecordOf(user: User, id: unknown) {
  const record = groupRecords().find((one) => one.id === id && one.userId === user.id)
  if (record?.status !== groupStatus.formed) throw new Refusal('30013', '该拼团不能下单')
  return record
}
