import { joinGroup, openGroups, startGroup } from '../../src/subjects/products/groups.api'
import { answer } from '../service'
import { enterGroup, GROUP_SIZE, waitingFor } from '../state/groups'
import { productOf } from '../state/products'

export default [
  answer(openGroups, ({ productId }) => {
    const waiting = waitingFor(productId)
    return [...new Set(waiting.map(({ groupId }) => groupId))].map((id) => {
      const members = waiting.filter(({ groupId }) => groupId === id).reverse()
      return {
        id,
        userIndexImageList: members.map(({ avatar }) => avatar),
        userNames: members.map(({ nick }) => nick).join('、'),
        createTime: members[0].createTime,
        toBeGroupNum: GROUP_SIZE - members.length,
      }
    })
  }),
  answer(startGroup, ({ productId }, call) => enterGroup(call.login(), productOf(productId))),
  answer(joinGroup, ({ productId, collageRecoredId }, call) =>
    enterGroup(call.login(), productOf(productId), String(collageRecoredId)),
  ),
]
