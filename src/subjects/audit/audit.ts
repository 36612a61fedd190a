import { pageChannel } from '@/platform/channel'
import { parseJson } from '@/platform/query'
import { useMainStore } from '@/store/main'
import type { Paged } from '@/utils/endpoint'
import {
  type Audited,
  type AuditResult,
  type MachineAudit,
  type OwnWorks,
  reasonType,
  ugcAuditStatus,
} from './api'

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

/** The newest of the user's own works of a kind, in whatever state. */
export async function newestWorks<Work>(load: (query: OwnWorks) => Promise<Paged<Work> | null>) {
  const { id: createUser } = useMainStore().userInfo
  const states = Object.values(ugcAuditStatus)
  const pages = await Promise.all(
    states.map((appAuditStatus) => load({ pageNo: 1, createUser, appAuditStatus })),
  )
  return pages.flatMap((page) => page?.records ?? [])
}
