import { changing, noting, reading } from '../../utils/endpoint'
import type { CreatorAccount } from '../member/api'
import type { FollowCounts } from '../myCentre/api'

/** The review of an application. Posts and comments have other codes. */
export const accountAudit = { submitted: 0, approved: 1, rejected: 2 } as const

/** The first that holds; undefined for codes that the app does not know. */
export function accountStateOf(account?: CreatorAccount | null) {
  if (!account) return 'none'
  if (!Number(account.isPerfect)) return 'incomplete'
  if (account.auditStatus === accountAudit.submitted) return 'submitted'
  if (account.auditStatus === accountAudit.rejected) return 'rejected'
  if (account.status === 0) return 'stopped'
  return isActive(account) ? 'active' : undefined
}

/** Whoever has applied waits for the verdict; only a rejected application is handed in again. */
export const mayApply = (account?: CreatorAccount | null) =>
  ['none', 'incomplete', 'rejected'].includes(accountStateOf(account) ?? '')

/** An approved account gives its holder a name, a picture and an introduction, even when stopped. */
export const isApproved = (account?: Partial<CreatorAccount> | null) =>
  Number(account?.isPerfect) === 1 && account?.auditStatus === accountAudit.approved

/** Only an active account publishes. */
export const isActive = (account?: CreatorAccount | null) =>
  isApproved(account) && account?.status === 1

export interface CreatorApplication {
  /** Of the account that is completed or handed in again; else empty. */
  id: string
  userId?: string
  phone?: string
  channelId: string
  source: 1
  nickname: string
  introduction: string
  headImg: string
  /** Shows the applicant's standing on another platform. */
  sampleImg: string
  fullName: string
  email: string
  address: string
}

export const sendApplicationCode = noting<{ phone?: string }>('BASE_URL', '/sms/sendMvhPhoneCode')
export const applyForAccount = changing<CreatorApplication>(
  'SCENIC_API',
  '/business/app/mvh-user/apply',
)
export const stopAccount = changing<{ id: string; status: 0 }>(
  'SCENIC_API',
  '/business/app/mvh-user/updateStatus',
)

export const creatorAccount = reading<{ phone?: string; channelId: string }, CreatorAccount>(
  'SCENIC_API',
  '/business/app/mvh-user/queryForDetail',
)
export const changeCreatorAccount = changing<
  CreatorAccount & { channelId?: string },
  CreatorAccount
>('SCENIC_API', '/business/app/mvh-user/update')

export const followCounts = reading<{ appUserId?: string; createUser?: string }, FollowCounts>(
  'SCENIC_API',
  '/business/user-subscribe/queryUserSubscribeStatistics',
)
