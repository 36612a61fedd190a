import { changing, reading } from '../../utils/endpoint'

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

/** What the reason page can be about; a system message has it as its `subType`. */
export const reasonType = { appealAnswered: 11, auditRejected: 12 } as const

/** The `auditor` of a verdict against which there is no appeal. */
export const BY_OPERATOR = 'person'

/** Why a work was rejected. It travels as JSON text. */
export interface AuditResult {
  /** The work's name. */
  title?: string
  cause?: string
  /** What offended: a text, or the address of a picture. */
  contentDetail?: string
  auditor?: string
  /** The work's kind, such as "ugc_strategy". */
  type?: string
  areaCodes?: string[]
  dataId?: string
  picUrl?: string
}

export interface Appeal {
  /** The author's reason; there is no appeal without one. */
  appealCause?: string
  /** The platform's answer. */
  reply?: string
}

export interface NewAppeal {
  dataId?: string
  title?: string
  workName?: string
  appealCause: string
  userNick?: string
  phone?: string
  indexImg?: string
  type?: string
  areaCodes?: string[] | ''
}

export const appealDetail = reading<
  { id?: string; createUser?: string; velmoUser?: string },
  Appeal
>('SCENIC_API', '/user-appeal/queryForDetail')
export const appealOfWork = reading<{ dataId?: string }, Appeal>(
  'SCENIC_API',
  '/user-appeal/queryByDataId',
  { inQuery: true },
)
export const createAppeal = changing<NewAppeal>('SCENIC_API', '/user-appeal/create')
