import { changing } from '../../utils/endpoint'

export interface CooperationRequest {
  username: string
  cityName: string
  areaCode: string
  /** The business category, by name. */
  type: string
  /** Where `type` is `OTHER_TYPE`. */
  otherType: string
  contact: string
  remark: string
  address: ''
}

export const OTHER_TYPE = '其他'

export const requestCooperation = changing<CooperationRequest>('BASE_URL', '/cooperation/create')
