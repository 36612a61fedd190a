/*
 * Answers for the cities with their weather, the menu of a city and the area code of the channel.
 * When the request brings coordinates, the list also tells which city the user is in.
 */
import { channelDetail, citiesWithWeather, cityMenu } from '../../src/subjects/cities/api'
import { answer } from '../service'
import { cities, PROVINCE_CODE } from '../world/cities'
import { coverOf } from '../world/home'
import { menuOf } from '../world/menus'
import { weatherOf } from '../world/weather'
import { cityAt } from './nearby'

export default [
  answer(citiesWithWeather, ({ latitude, longitude }) => {
    // A missing or zero coordinate counts as no location; then currentIndex is -1 and locateOn is
    // false.
    const here = latitude && longitude ? cityAt({ latitude, longitude }) : undefined
    return {
      areaWeatherVoList: cities.map((city, index) => {
        // Weather goes by position in the list, so reordering the cities changes which weather
        // each one gets.
        const { icon: condCode, high: tmpMax, low: tmpMin } = weatherOf(index)
        return {
          areaInfoEntity: { ...city, coverUrl: coverOf(city.areaCode) },
          condCode,
          tmpMax,
          tmpMin,
        }
      }),
      currentIndex: cities.findIndex(({ id }) => id === here?.id),
      locateOn: Boolean(here),
    }
  }),
  answer(cityMenu, ({ areaCode }) => menuOf(areaCode)),
  answer(channelDetail, () => ({ areaCode: PROVINCE_CODE })),
]
