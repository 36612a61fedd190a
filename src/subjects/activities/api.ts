// Sign-ups for local activities. The activities themselves are content: `contentCalls.local`.

import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface ActivityDetail {
  id: string
  activityName: string
  imgList?: string[]
  discoverPic?: string
  avatar?: string
  sponsor?: string
  intro?: string
  /** Rich text. */
  descriptionPlus?: string
  startTime?: string
  endTime?: string
  address?: string
  activityPlace?: string
  latitude?: number | string
  longitude?: number | string
  /** Set where it takes sign-ups. */
  registerStatus?: number
  registerEndTime?: string
}

export const registerAuditStatus = { pending: 0, approved: 1, rejected: 2 } as const

/** What an activity asks besides name, phone and identity number. */
export interface RegisterField {
  /** Its label. */
  name: string
  /** Its key in the form. */
  fields: string
  value?: string
}

export interface RegisterTerms {
  activityName?: string
  registerDesc?: string
  /** 0: closed. */
  registerStatus?: number
  /** First and last day; their hours do not count. */
  registerStartTime?: string
  registerEndTime?: string
  /** Places in all, and those taken. */
  registerNum?: number | null
  registeredNum?: number
  /** Set where the identity number is asked for. */
  registerIdNumber?: number
  /** `RegisterField`s as JSON. */
  registerAdd?: string
}

export interface Registration {
  id: string
  activityId: string
  name: string
  phone: string
  idNumber?: string
  /** `RegisterField`s with their values, as JSON. */
  registeredAdd?: string
  auditStatus: number
  auditReason?: string
}

/** The terms, with the user's own registration where there is one. */
export type RegisterState = RegisterTerms & Partial<Registration>

export interface RegisterForm {
  activityId: string
  name: string
  phone: string
  idNumber: string
  wechatNickName?: string
  wechatPhone?: string
  /** `RegisterField`s with their values, as JSON. Each value also stands under its own key. */
  registerAdd: string
}

export interface SignUpRecord {
  id: string
  activityId: string
  activityName: string
  createTime: string
  auditStatus: number
}

export const registerState = reading<{ id: string }, RegisterState>(
  'SCENIC_API',
  '/activityRegister/clickFloat/:id',
  { method: 'GET' },
)

export const register = changing<RegisterForm>('SCENIC_API', '/activityRegister/create')

export const registerPage = reading<PageRequest, Paged<SignUpRecord>>(
  'SCENIC_API',
  '/activityRegister/getRegisterPage',
)
