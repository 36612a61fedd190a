import type { Point } from '@/platform/map/types'
import { pageUrl, parseQuery, stringifyQuery } from '@/platform/query'
import { processEnv } from '@/process.env'

/** How many addresses each map has had. A new number makes the web view load it again. */
const times = { guide: 0, travel: 0 }

/** RFC 3986 also escapes these. */
const strict = (text: string) =>
  text.replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`)

function addressOf(map: keyof typeof times, developmentBase: string, values: object) {
  const base = (processEnv.NODE_ENV !== 'production' && developmentBase) || processEnv.H5_HOST
  const query = stringifyQuery({ ...values, app: 'tarn', times: ++times[map] })
  return `${base}/h5-map/index.html#/?${strict(query)}`
}

type Ids = Partial<Record<string, string>>

// The map decodes `api` twice.

/** The map of a spot, turned to one of its sights if that is named. */
export const guideMapAddress = (
  { spotId, spotType, scenicId }: Ids,
  { latitude, longitude }: Partial<Point>,
) =>
  addressOf('guide', import.meta.env.VITE_GUIDE_MAP_DEVELOPMENT, {
    spotId,
    spotType,
    scenicId,
    api: encodeURIComponent(processEnv.SCENIC_API),
    latitude,
    longitude,
  })

/** The map of a route theme. */
export const travelMapAddress = (
  { spotId, routeId }: Ids,
  { latitude, longitude }: Partial<Point>,
) =>
  addressOf('travel', import.meta.env.VITE_TRAVEL_MAP_DEVELOPMENT, {
    spotId,
    api: encodeURIComponent(processEnv.BASE_URL),
    latitude,
    longitude,
    routeId,
  })

const PLUGIN_GUIDE = '3'

/** The page of WeChat's guide plugin, for the few spots whose guide runs there. */
export function pluginPath({ scenicId = '', smartGuideType }: Ids) {
  const sid = parseQuery(import.meta.env.VITE_GUIDE_PLUGIN_SPOTS ?? '')[scenicId]
  if (!sid || smartGuideType !== PLUGIN_GUIDE) return undefined
  return `plugin-private://${import.meta.env.VITE_GUIDE_PLUGIN_ID}/pages/home/index?sid=${sid}&theme=#5877a3&mapAudio=mp3&mapTouch=1&showCollect=1&showNotice=1`
}

const HAND_OFF = '/pages/h5PKG/h5Map/transfer'

/** The page that a map asks for by `{ navigateTo: address }`. It may open the hand-off page only. */
export function handOffUrl(message: unknown) {
  const wanted = (message as { navigateTo?: unknown } | null)?.navigateTo
  if (typeof wanted !== 'string' || !wanted.startsWith(`${HAND_OFF}?`)) return undefined
  const { latitude, longitude, name, address } = parseQuery(wanted.slice(HAND_OFF.length))
  return pageUrl(HAND_OFF, { latitude, longitude, name, address })
}
