import type { CreatorAccount } from '@/subjects/member/api'
import { accountAudit, accountStateOf } from './api'

interface Gate {
  title?: string
  subTitle?: string
  /** On the image host. */
  iconUrl?: string
}

function noticeOf(account?: CreatorAccount | null): Gate {
  switch (accountStateOf(account)) {
    case 'none':
      return { title: 'Mirevo号用户才能发布作品哦~', iconUrl: '/myPKG/apply-icon.png' }
    case 'incomplete':
      return {
        title: '系统升级中',
        subTitle: '需完善用户信息, 平台审核后即可发布作品',
        iconUrl: '/myPKG/full-info-icon.png',
      }
    case 'submitted':
      return { title: '您的Mirevo号申请已提交，请等待~', iconUrl: '/myPKG/checking-icon.png' }
    case 'rejected':
      return {
        title: `您的Mirevo号申请被驳回，原因为:${account?.auditReason || '--'}`,
        iconUrl: '/myPKG/reject-icon.png',
      }
    case 'stopped':
      return {
        title: '您的账号已停用',
        subTitle: '如需恢复请联系平台',
        iconUrl: '/myPKG/clock-icon.png',
      }
    default:
      return {}
  }
}

/** Why a user cannot publish yet, and the buttons that lead to the application. */
export const gateOf = (account?: CreatorAccount | null) => ({
  ...noticeOf(account),
  buttons: [
    !account && '申请Mirevo号',
    account && !Number(account.isPerfect) && '完善信息',
    account?.auditStatus === accountAudit.rejected && '重新提交',
  ].filter((text) => typeof text === 'string'),
})
