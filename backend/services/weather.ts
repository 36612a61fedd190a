/*
 * Derives hourly, weekly and lifestyle forecasts from one daily weather record per city. The place
 * of a city in the list selects its weather, and times follow the sample's clock.
 */
import { hourlyWeather, lifeIndices, weekWeather } from '../../src/subjects/weather/api'
import { answer, Refusal } from '../service'
import { now } from '../state/sample'
import { cities } from '../world/cities'
import { weatherOf } from '../world/weather'

function forecast(areaCode: string, daysAhead = 0) {
  const index = cities.findIndex((city) => city.areaCode === areaCode)
  // An unknown area is refused here, so weatherOf never receives -1.
  if (index < 0) throw new Refusal('00001', '暂无该地区的天气')
  return weatherOf(index, daysAhead)
}

const WARMEST_HOUR = 14

export default [
  answer(hourlyWeather, ({ areaCode }) =>
    Array.from({ length: 24 }, (_, ahead) => {
      const time = now().add(ahead, 'hour')
      // The 24 hours reach into tomorrow at the latest, so 0 or 1 days ahead is enough.
      const { icon, night, text, low, high } = forecast(areaCode, time.isSame(now(), 'day') ? 0 : 1)
      // A cosine over the day, from 1 at 14:00 down to 0 at 02:00. At 08:00 it is 0.5, so a day
      // between 10 and 20 degrees shows 15.
      const warmth = (1 + Math.cos(((time.hour() - WARMEST_HOUR) * Math.PI) / 12)) / 2
      return {
        fxTime: time.format('YYYY-MM-DD HH:00:00'),
        icon: time.hour() >= 6 && time.hour() < 18 ? icon : night,
        temp: String(Math.round(low + (high - low) * warmth)),
        text,
      }
    }),
  ),
  answer(weekWeather, ({ areaCode }) =>
    Array.from({ length: 7 }, (_, ahead) => {
      const { icon, low, high } = forecast(areaCode, ahead)
      return {
        fxDate: now().add(ahead, 'day').format('YYYY-MM-DD'),
        iconDay: icon,
        tempMin: String(low),
        tempMax: String(high),
      }
    }),
  ),
  answer(lifeIndices, ({ areaCode }) => {
    const { text } = forecast(areaCode)
    const isWet = text.includes('雨')
    return Object.entries({
      空气质量: '优',
      风向风力: '东北风2级',
      相对湿度: isWet ? '86%' : '52%',
      运动指数: isWet ? '较不宜' : '适宜',
      洗车指数: isWet ? '不宜' : '适宜',
      穿衣指数: '冷',
      紫外线指数: text === '晴' ? '中等' : '弱',
      舒适度指数: '较舒适',
    }).map(([name, info]) => ({ name, info }))
  }),
]
