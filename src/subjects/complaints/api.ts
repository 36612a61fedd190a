import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export const complaintStatus = { pending: 1, handled: 2, rated: 3 } as const

export interface ComplaintForm {
  happenLocation: string
  latitude: number
  longitude: number
  /** Against whom. */
  complaintType: string
  complaintContent: string
  image: string[]
  userName: string
  phone: string
}

export interface Complaint extends ComplaintForm {
  id: string
  status: number
  complaintTime: string
  operateTime?: string
  /** What was done about it. */
  operateContent?: string
  evaluateTime?: string
  /** 1 to 5. */
  evaluateLevel?: number | string
}

/** Where the visitor may not complain just now, the message says why. */
export const isComplaintForbidden = reading<void, { data: boolean; message?: string }>(
  'BASE_URL',
  '/complaint/isComplaintForbidden',
  { reply: 'fields' },
)

export const createComplaint = changing<ComplaintForm>('BASE_URL', '/complaint/create')

export const complaintPage = reading<PageRequest, Paged<Complaint>>(
  'BASE_URL',
  '/complaint/queryForPage',
)

export const complaintDetail = reading<{ id: string }, Complaint>(
  'BASE_URL',
  '/complaint/queryForDetail',
)

export const evaluateComplaint = changing<{ id: string; evaluateLevel: number }>(
  'BASE_URL',
  '/complaint/evaluate',
)
