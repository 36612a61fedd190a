import { changing, noting, reading } from '../../utils/endpoint'
import type { AreaNode } from '../cities/api'
import type { DictionaryItem } from '../dictionaries/api'

export const auditState = { draft: -1, pending: 0, approved: 1, rejected: 2 } as const

/** A business's application to join the platform. */
export interface SettleInApplication {
  /** Of an earlier application, which is sent again. */
  companyId?: string
  auditStatus?: number | string
  merchantName: string
  companyName: string
  legalPersonName: string
  legalPersonIdCard: string
  legalIdPicFront: string
  legalIdPicBack: string
  companyType: string
  companyTypeString: string
  /** Names; the text has them joined by ",". */
  industryType: string[]
  industryTypeString: string
  creditCode: string
  /** Likewise. */
  merchantTypeList: string[]
  merchantType: string
  areaCode: string
  areaCodeString: string
  address: string
  companyFace: string
  credentials: string
  /** By the name of the industry. */
  industryQualificationPics: Record<string, string[]>
  otherPics: string[]
  merchantContractImg?: string
  contactName: string
  contactPhone: string
  smsCode: string
  verifyKey?: string
  verifyCode?: string
}

export interface SettleInRecord {
  id: string
  companyId: string
  companyName: string
  createTime: string
  auditStatus: number
  auditReason?: string
}

export const systemDictionary = reading<{ dictCode: string; domainId: 1 }, DictionaryItem[]>(
  'SYS_API',
  '/getDataListByCode',
  { method: 'GET' },
)

export const industryList = reading<void, { id: string; industry: string }[]>(
  'SYS_API',
  '/settlein/industry',
)

export const businessAreas = reading<{ code: string; level: 2 }, AreaNode[]>(
  'KVT_API',
  '/fundamental/position/getDictAreaTree',
)

export const applicationDetail = reading<{ companyId: string }, Partial<SettleInApplication>>(
  'SYS_API',
  '/settlein/queryDetail',
)

export const applicationRecords = reading<void, SettleInRecord[]>(
  'SYS_API',
  '/settlein/queryAuditRecord',
)

export const submitApplication = changing<SettleInApplication>('SYS_API', '/settlein/apply')

/** What the visitor has read in a picture, and the token of that picture. */
export interface CaptchaAnswer {
  verifyKey: string
  verifyCode: string
}

export const pictureCaptcha = reading<void, { img: string; token: string }>(
  'SYS_API',
  '/auth/getVerifyCodeImage',
)

export const checkPictureCaptcha = noting<CaptchaAnswer, boolean>(
  'SYS_API',
  '/auth/checkVerifyCode',
)

export const sendApplicationCode = noting<
  CaptchaAnswer & { phone: string; type: 'sys_settle_in'; useType: 'settleIn' }
>('SYS_API', '/sms/sendPhoneCodeBySettleIn')
