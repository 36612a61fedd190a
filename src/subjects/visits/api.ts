// What the app reports of a visit. Nobody waits for these.

import { noting } from '../../utils/endpoint'

export interface Visit {
  type: number
  operationType?: string
}

export const logVisit = noting<Visit & { equipmentCode?: string }>('BASE_URL', '/userVisit/visit')
/** The kinds of what is looked at. */
export const browsed = { guideMap: 1, video: 3, commentary: 4, scenic: 5 } as const
export type Browsed = (typeof browsed)[keyof typeof browsed]

export const logBrowsing = noting<{
  sourceType: Browsed
  sourceId?: string
  title?: string
  content?: string
}>('BASE_URL', '/browse-log/create')
export const countPageView = noting('BASE_URL', '/magic-visit-pv/addmark')
