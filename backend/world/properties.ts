/*
 * Answers for the operators' settings, with one function for each property key and a plain table
 * of texts for the shop service. A caller picks the key, calls it with an area code if it has one,
 * and gets the value or undefined. Lists of ids come from `world`, so they follow the places.
 */
import type { Property, PropertyKey } from '../../src/subjects/properties/readers'
import type { Loose } from '../../src/utils/sound'
import { world } from '.'

import { homeConfigOf, launchAdvert } from './home'
import { image } from './images'
import { myConfig } from './myCentre'

const hotWords = ['鲸歌崖', '亲子', '美食', '古镇', '日出', '民宿', '特产', '夜游', '海滨', '文创']

const idsOf = (rows: { id: string }[]) => rows.map(({ id }) => id)

/**
 * The Set leaves one group for each type, in the order in which the types first appear.
 */
const trafficConfig = {
  trafficModel: 'manual',
  dataList: [...new Set(world.traffic.map(({ type }) => type))].map((type) => ({
    type,
    ids: idsOf(world.traffic.filter((place) => place.type === type)),
  })),
}

/** What the operators configure, by key; some differ by area. */
export const properties: {
  /**
   * Mapping over PropertyKey makes the compiler ask for a reader for every key. homeConfigOf is
   * given as the function itself, so it receives the area code; the others ignore it.
   */
  [Key in PropertyKey]: (areaCode?: string) => Loose<Property<Key>> | undefined
} = {
  sharePage: () => ({ copywriting: '山海有约，一起去看看', img: '' }),
  INTANGIBEL_H5_SHOP: () => undefined,
  myConfig: () => myConfig,
  appOpenPage: () => launchAdvert,
  trafficConfig: () => trafficConfig,
  travelConfig: () => ({ travelModel: 'manual', ids: idsOf(world.travel) }),
  COMPLAINT_PHONE: () => [
    { name: '旅游服务热线', phone: '0500-6123010' },
    { name: '文旅执法大队', phone: '0500-6123180' },
  ],
  homeConfig: homeConfigOf,
  searchConfig: () => hotWords.map((value) => ({ value })),
}

/** The settings of the shop service, by name. */
export const shopSettings: Record<string, string> = {
  'wechat.name': 'Mirevo',
  'wechat.logo': image('/login/logo.png'),
  'wechat.target': '仅供景区和商户的工作人员使用，账号请向管理员申请。',
}
