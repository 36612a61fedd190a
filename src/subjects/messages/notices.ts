import { reasonType } from '@/subjects/audit/api'
import { auditResultOf } from '@/subjects/audit/audit'
import type { UserMessage } from './api'

interface Wording {
  status?: string
  text?: string
  /** The words that lead to the reason page. */
  link?: string
}

/** What the card of a system message says. JSON that is no audit result is never shown. */
export function wordingOf({ subType, title, message }: UserMessage): Wording {
  if (subType === reasonType.appealAnswered)
    return { status: '申诉回复', text: '您的申诉平台已回复，', link: '申诉回复' }
  if (!auditResultOf(message)) return { status: title, text: message }
  return subType === reasonType.auditRejected
    ? { status: '审核未通过', text: '您的作品审核未通过，', link: '不通过原因' }
    : {}
}
