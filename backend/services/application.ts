import { service } from '../service'
import { cities } from '../world/cities'
import { metresBetween } from './lists'

/** What the app asks for by itself: cities, menus, properties, versions and visits. */
const application = service({
  /** The city at a position, which comes as "longitude, latitude". */
  '/amap/queryReGeo': ({ location }: { location: string }) => {
    const [longitude, latitude] = location.split(',').map(Number)
    const away = (city: (typeof cities)[number]) => metresBetween(city, { latitude, longitude })
    const [nearest] = [...cities].sort((a, b) => away(a) - away(b))
    return { addressComponent: { city: nearest.name } }
  },
})

export default [...application('velmo-app')]
