import { reading } from '../../utils/endpoint'

/** The audit state of what a user has published. A creator account has other codes. */
export const ugcAuditStatus = { pending: 1, approved: 2, rejected: 3 } as const
export type AuditState = keyof typeof ugcAuditStatus

/** The `sysAuditStatus` of what the machine audit has rejected. */
export const MACHINE_REJECTED = 2

export interface Audited {
  auditStatus?: number
  sysAuditStatus?: number
  /** Id of the machine's record. */
  auditId?: string
  /** The operator's reason. */
  auditOpinion?: string
}

/** What the machine has rejected counts as rejected while it still waits for the operators. */
export function auditStateOf({ auditStatus, sysAuditStatus }: Audited): AuditState {
  if (auditStatus === ugcAuditStatus.approved) return 'approved'
  if (auditStatus === ugcAuditStatus.rejected) return 'rejected'
  const isStopped = auditStatus === ugcAuditStatus.pending && sysAuditStatus === MACHINE_REJECTED
  return isStopped ? 'rejected' : 'pending'
}

/** Asks for a page of the user's own works in one audit state. */
export interface OwnWorks {
  pageNo: number
  createUser?: string
  appAuditStatus: number
}

export interface MachineAudit {
  forbidReason?: string
  /** The offending passages, each a text or the address of a picture. */
  forbidDetail?: { content_detail?: string }[]
}

export const machineAudit = reading<{ auditId?: string }, MachineAudit>(
  'SCENIC_API',
  '/ugcAudit/zendalAuditRecord',
  { inQuery: true },
)
