import {
  type Audited,
  auditStateOf,
  MACHINE_REJECTED,
  type MachineAudit,
  ugcAuditStatus,
} from '../../src/subjects/audit/api'
import { newId, onceSeen, review } from './sample'

/** A post or a comment. */
export interface Work extends Audited {
  /** What the machine audit found, under the work's `auditId`. */
  machineAudit?: MachineAudit
}

/** A sentence that the machine takes for an advert. */
const ADVERT = /[^。！？\n<>]*加我好友[^。！？\n<>]*/

export const isInState = (work: Work, auditStatus: number) =>
  ugcAuditStatus[auditStateOf(work)] === auditStatus

/**
 * Sends a work, new or changed, to the machine and then to the operators. `judged` hears the
 * verdict, with the reason of a rejection; a verdict on an earlier version is dropped.
 */
export function handIn(work: Work, text: string, judged?: (cause?: string) => void) {
  const auditId = newId()
  const [advert] = text.match(ADVERT) ?? []
  work.auditId = auditId
  work.auditStatus = ugcAuditStatus.pending
  work.auditOpinion = undefined
  work.sysAuditStatus = advert ? MACHINE_REJECTED : 1
  work.machineAudit = advert
    ? { forbidReason: '内容含有广告推广信息', forbidDetail: [{ content_detail: advert }] }
    : undefined
  if (advert) return judged?.(work.machineAudit?.forbidReason)

  review(text, (isApproved) => {
    if (work.auditId !== auditId) return
    work.auditStatus = isApproved ? ugcAuditStatus.approved : ugcAuditStatus.rejected
    if (!isApproved) work.auditOpinion = '内容不符合社区规范，请修改后重新提交'
    judged?.(work.auditOpinion)
  })
}

/** Shows a work to its author. An earlier one that waits for its review is taken up by that. */
export function shownToAuthor<T extends Work>(work: T, approved: (work: T) => void) {
  if (!work.auditId && auditStateOf(work) === 'pending')
    onceSeen(work, () => {
      if (work.auditId) return
      work.auditStatus = ugcAuditStatus.approved
      approved(work)
    })
  return work
}
