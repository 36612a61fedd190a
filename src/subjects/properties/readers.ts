// What the operators configure on the server.

import { code, flag, list, number, record, text } from '../../utils/sound'
import { jump } from '../layouts/widgets'

const shortcut = record({ icon: text, name: text, type: text, sourceId: code, sourceName: text })
const part = record({ show: flag })

/** The properties by key: what can be trusted of the JSON text that each holds. */
export const readProperty = {
  /** The picture that opens the app; `countdown` is in seconds. */
  appOpenPage: record({
    isOpenBack: flag,
    countdown: number,
    banner: record({ img: text, jump }),
  }),
  COMPLAINT_PHONE: list(record({ name: text, phone: text }, 'phone')),
  /** The home tab of a city. */
  homeConfig: record({
    bannerList: list(record({ image: text, jump }, 'image')),
    serviceList: list(shortcut),
    menuList: list(shortcut),
  }),
  /** What stands in place of the heritage shop. */
  INTANGIBEL_H5_SHOP: jump,
  /** The my-centre. A part that is missing is not shown. */
  myConfig: record({
    member: part,
    service: part,
    serviceList: list(shortcut),
    banner: record({ show: flag, img: text, jump }),
    collection: part,
  }),
  /** The hot words of the search. */
  searchConfig: list(record({ value: text }, 'value')),
  /** Title and picture of a share that has none of its own. */
  sharePage: record({ copywriting: text, img: text }),
  /** The stations and agencies that the operators have chosen. */
  trafficConfig: record({
    trafficModel: text,
    dataList: list(record({ type: text, ids: list(text) }, 'type')),
  }),
  travelConfig: record({ travelModel: text, ids: list(text) }),
}

export type PropertyKey = keyof typeof readProperty
export type Property<Key extends PropertyKey> = NonNullable<ReturnType<(typeof readProperty)[Key]>>
export type Shortcut = NonNullable<ReturnType<typeof shortcut>>
