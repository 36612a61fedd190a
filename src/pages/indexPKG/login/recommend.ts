import type { RecommendNode } from '@/subjects/login/api'
import type { MemberInfo } from '@/subjects/member/api'
import { isSame } from '@/utils/ids'
import { dayOf } from '@/utils/time'

function isMeant({ isPopup, triggerType, triggerValue }: RecommendNode, member: MemberInfo) {
  if (isPopup) return false
  switch (Number(triggerType)) {
    case 1:
      return isSame(triggerValue, member.gradeId)
    case 2:
      return triggerValue === dayOf()
    case 3:
      return Number(triggerValue) <= Number(member.point)
    case 4:
      return true
    case 5:
      return Boolean(member.lableList?.some(({ id }) => id === triggerValue))
    default:
      return false
  }
}

/** The first recommendation that is meant for a member. */
export const findNode = (nodes: RecommendNode[], member: MemberInfo) =>
  nodes.find((node) => isMeant(node, member))
