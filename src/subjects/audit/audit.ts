import { pageChannel } from '@/platform/channel'
import { parseJson } from '@/platform/query'
import { type Audited, type AuditResult, type MachineAudit, reasonType } from './api'

export const PENDING_EXPLANATION = '请耐心等待运营人员审核，审核通过后才可在小程序中展示'

export interface AuditedItem extends Audited {
  id: string
  name?: string
  /** Its kind as an appeal names it, such as "ugc_strategy". */
  itemType?: string
  areaCodeList?: string[]
  indexImg?: string
}

/** What the reason page and the appeal form are about. */
export interface AuditReasonForm {
  subType: number
  title?: string
  dataId?: string
  userId?: string
  /** The audit result as JSON. */
  message?: string
  picUrl?: string
  auto?: boolean
}

export const reasonPage = pageChannel<AuditReasonForm>('/pages/myPKG/notice/show-reason')
export const appealPage = pageChannel<AuditReasonForm>('/pages/myPKG/notice/apply')

/** The result inside a message; a plain text has none. */
export const auditResultOf = (message?: string) => parseJson<AuditResult>(message) || undefined

export const isPictureAddress = (text: string) => /^https?:\/\/.+\.(jpe?g|png|gif)$/i.test(text)

export const auditReasonForm = (
  item: AuditedItem,
  machine: MachineAudit | undefined,
  userId: string | undefined,
): AuditReasonForm => ({
  subType: reasonType.auditRejected,
  auto: true,
  dataId: item.id,
  title: item.name,
  userId,
  message: JSON.stringify({
    title: item.name,
    cause: item.auditOpinion || machine?.forbidReason || '',
    contentDetail: machine?.forbidDetail?.[0]?.content_detail ?? '',
    dataId: item.id,
    type: item.itemType,
    areaCodes: item.areaCodeList,
    picUrl: item.indexImg,
  }),
})
