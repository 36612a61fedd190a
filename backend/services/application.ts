import type { AreaWeatherReply } from '../../src/types/city'
import { service } from '../service'
import { cities, PROVINCE_CODE } from '../world/cities'
import { properties } from '../world/properties'

/** What the app asks for by itself: cities, menus, properties, versions and visits. */
export const application = service({
  '/areaInfo/queryForPageWithWeather': (): AreaWeatherReply => ({
    areaWeatherVoList: cities.map((areaInfoEntity, index) => ({
      areaInfoEntity,
      condCode: ['100', '101', '104', '305'][index % 4],
      tmpMax: 8 + (index % 5),
      tmpMin: -2 + (index % 4),
    })),
    currentIndex: 0,
    locateOn: true,
  }),
  '/property/getValue': ({ k, areaCode }: { k: string; areaCode?: string }) =>
    Object.hasOwn(properties, k) ? JSON.stringify(properties[k]?.(areaCode)) : null,
  '/userVisit/visit': () => null,
  '/browse-log/create': () => null,
})

export const channel = service({
  '/serviceproduct/channel/queryForDetail': () => ({ areaCode: PROVINCE_CODE }),
})
