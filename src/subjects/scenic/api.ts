import { reading } from '../../utils/endpoint'
import type { ScenicRecord } from '../content/api'

export const scenicDetail = reading<{ id: string }, ScenicRecord>(
  'SCENIC_API',
  '/scenic/queryAppScenicInfoById/:id',
  { method: 'GET' },
)

/** A sight inside a scenic spot. */
export interface SpotRecord {
  id: string
  scenicId: string
  spotType?: number | string
  name: string
  image?: string
  intro?: string
}

export const spotDetail = reading<{ id: string }, SpotRecord>(
  'SCENIC_API',
  '/spot/app/querySpotInfo',
)
