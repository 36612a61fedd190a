import { image } from './images'

export interface Author {
  id: string
  name: string
  avatar: string
}

export const publishedBy = (author: Author) => ({
  createUser: author.id,
  publisherId: author.id,
  publishName: author.name,
  publishImg: author.avatar,
})

const unpublished = { thumbsUpNum: 0, collectionNum: 0 }

/** How the review of a work can stand, if it is not approved. */
export const audits: Record<string, object> = {
  pending: { ...unpublished, auditStatus: 1 },
  rejected: { ...unpublished, auditStatus: 3, auditOpinion: '封面不够清晰，请更换后重新提交' },
  // By the machine, before an operator has seen it.
  stopped: {
    ...unpublished,
    auditStatus: 1,
    sysAuditStatus: 2,
    auditId: '1',
    machineAudit: {
      forbidReason: '内容含有广告推广信息',
      forbidDetail: [{ content_detail: '想订房的朋友加我好友，报名字打八折。' }],
    },
  },
}

/** The user of 13800000001. */
export const creator = { id: '913800000001', name: '山野拾光', avatar: image('/public/avatar.png') }
