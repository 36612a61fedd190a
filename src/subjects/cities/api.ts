import { reading } from '../../utils/endpoint'

export interface City {
  areaCode: string
  id: string
  name: string
  text: string
  value: string
  latitude: number
  longitude: number
  coverUrl: string
  areaType: string | number
  tags: string[]
  weatherIcon: string
  tmpMax: string | number
  tmpMin: string | number
  /** 1: the visitor stands in this city. */
  boundaryStatus: 0 | 1
  /** Shown on the destination wheel. */
  show?: boolean
  /** Content linked to the city's card. */
  srcId?: string
  type?: string
}

/** A city as the service knows it. */
export interface AreaInfo
  extends Omit<City, 'text' | 'value' | 'weatherIcon' | 'tmpMax' | 'tmpMin' | 'boundaryStatus'> {}

export interface AreaWeatherReply {
  areaWeatherVoList: {
    areaInfoEntity?: Partial<AreaInfo> | null
    condCode: string | number
    tmpMax: string | number
    tmpMin: string | number
  }[]
  currentIndex: number
  locateOn: boolean
}

/** A position in GCJ-02. */
export interface StoredPosition {
  latitude: number
  longitude: number
  /** When the phone gave it, in milliseconds; the default position has none. */
  createTime?: number
  /** Name of the city at the position. */
  lastLoginIp?: string
}

/** One entry of a city's tab-bar menu. */
export interface AppMenuItem {
  name: string
  url: string
  iconPath: string
  iconActivePath: string
  pageId: string
}

export const citiesWithWeather = reading<
  { latitude?: number; longitude?: number; status: 1 },
  AreaWeatherReply
>('BASE_URL', '/areaInfo/queryForPageWithWeather')

export const cityMenu = reading<{ areaCode: string }, AppMenuItem[]>(
  'BASE_URL',
  '/appMenu/queryForList',
)

/** The sales channel that this app is, with the area that it serves. */
export const channelDetail = reading<{ id: string }, { areaCode?: string }>(
  'KVT_API',
  '/serviceproduct/channel/queryForDetail',
)

export interface AreaNode {
  data?: { code?: string; name?: string }
  child?: AreaNode[] | null
}

/** The administrative areas under `code`, `level` deep. */
export const areaTree = reading<{ code: string; level: number | string }, AreaNode[]>(
  'BASE_URL',
  '/position/getDictAreaTree',
)
