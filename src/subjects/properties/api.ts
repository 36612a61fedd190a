// What the operators configure on the server.

import { reading } from '../../utils/endpoint'
import type { ComplaintPhone } from '../complaints/api'
import type { HomeConfig, LaunchAdvert } from '../home/api'
import type { MyConfig } from '../myCentre/api'
import type { Jump } from '../targets/api'

/** The properties by key, with what the JSON text of each holds. */
export interface Properties {
  appOpenPage: LaunchAdvert
  COMPLAINT_PHONE: ComplaintPhone[]
  homeConfig: HomeConfig
  /** What stands in place of the heritage shop. */
  INTANGIBEL_H5_SHOP: Jump
  myConfig: MyConfig
  /** The hot words of the search. */
  searchConfig: { value: string }[]
  /** Title and picture of a share that has none of its own. */
  sharePage: { copywriting?: string; img?: string }
  /** The stations and agencies that the operators have chosen. */
  trafficConfig: { trafficModel?: string; dataList?: { type: string; ids?: string[] }[] }
  travelConfig: { travelModel?: string; ids?: string[] }
}

export const propertyValue = reading<{ k: keyof Properties; areaCode?: string }, string>(
  'BASE_URL',
  '/property/getValue',
)

/** Settings of the shop service, which are plain texts. */
export const propValues = reading<
  { propNames: string[] },
  { propName: string; propValue: string }[]
>('KVT_API', '/sys/other-config/list')
