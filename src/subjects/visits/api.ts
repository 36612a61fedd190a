// What the app reports of a visit. Nobody waits for these.

import { changing } from '../../utils/endpoint'

export interface Visit {
  type: number
  operationType?: string
}

export const logVisit = changing<Visit & { equipmentCode?: string }>('BASE_URL', '/userVisit/visit')
export const logBrowsing = changing<{
  sourceType: number
  sourceId?: string
  title?: string
  content?: string
}>('BASE_URL', '/browse-log/create')
export const countPageView = changing('BASE_URL', '/magic-visit-pv/addmark')
