// What the app reports of a visit. Nobody waits for these.

import { noting } from '../../utils/endpoint'

export interface Visit {
  type: number
  operationType?: string
}

export const logVisit = noting<Visit & { equipmentCode?: string }>('BASE_URL', '/userVisit/visit')
export const logBrowsing = noting<{
  sourceType: number
  sourceId?: string
  title?: string
  content?: string
}>('BASE_URL', '/browse-log/create')
export const countPageView = noting('BASE_URL', '/magic-visit-pv/addmark')
