import { reading } from '../../utils/endpoint'

export interface HourWeather {
  fxTime: string
  /** The code of the condition. */
  icon?: string
  temp: string
  text: string
}

export interface DayWeather {
  fxDate?: string
  iconDay?: string
  tempMin: string
  tempMax: string
}

export interface LifeIndex {
  name: string
  info: string
}

const ofCity = <Row>(name: string) =>
  reading<{ areaCode: string }, Row[]>('BASE_URL', `/weather/${name}/:areaCode`, { method: 'GET' })

/** The first is the present hour. */
export const hourlyWeather = ofCity<HourWeather>('query24HourWeatherByAreaCode')
export const weekWeather = ofCity<DayWeather>('query7DayWeatherByAreaCode')
export const lifeIndices = ofCity<LifeIndex>('queryLiveIndicesByAreaCode')
