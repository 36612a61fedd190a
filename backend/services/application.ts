import type { AreaWeatherReply } from '../../src/subjects/cities/api'
import { service } from '../service'
import { cities, PROVINCE_CODE } from '../world/cities'
import { coverOf } from '../world/home'
import { properties } from '../world/properties'
import { metresBetween } from './lists'

/** What the app asks for by itself: cities, menus, properties, versions and visits. */
const application = service({
  '/areaInfo/queryForPageWithWeather': (): AreaWeatherReply => ({
    areaWeatherVoList: cities.map((city, index) => ({
      areaInfoEntity: { ...city, coverUrl: coverOf(city.areaCode) },
      condCode: ['100', '101', '104', '305'][index % 4],
      tmpMax: 8 + (index % 5),
      tmpMin: -2 + (index % 4),
    })),
    currentIndex: 0,
    locateOn: true,
  }),
  /** The city at a position, which comes as "longitude, latitude". */
  '/amap/queryReGeo': ({ location }: { location: string }) => {
    const [longitude, latitude] = location.split(',').map(Number)
    const away = (city: (typeof cities)[number]) => metresBetween(city, { latitude, longitude })
    const [nearest] = [...cities].sort((a, b) => away(a) - away(b))
    return { addressComponent: { city: nearest.name } }
  },
  '/property/getValue': ({ k, areaCode }: { k: string; areaCode?: string }) =>
    Object.hasOwn(properties, k) ? JSON.stringify(properties[k]?.(areaCode)) : null,
  '/userVisit/visit': () => null,
  '/browse-log/create': () => null,
})

const channel = service({
  '/serviceproduct/channel/queryForDetail': () => ({ areaCode: PROVINCE_CODE }),
})

export default [...application('velmo-app'), ...channel('kvt')]
