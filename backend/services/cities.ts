import { channelDetail, citiesWithWeather, cityMenu } from '../../src/subjects/cities/api'
import { answer } from '../service'
import { cities, PROVINCE_CODE } from '../world/cities'
import { coverOf } from '../world/home'
import { menuOf } from '../world/menus'

export default [
  answer(citiesWithWeather, () => ({
    areaWeatherVoList: cities.map((city, index) => ({
      areaInfoEntity: { ...city, coverUrl: coverOf(city.areaCode) },
      condCode: ['100', '101', '104', '305'][index % 4],
      tmpMax: 8 + (index % 5),
      tmpMin: -2 + (index % 4),
    })),
    currentIndex: 0,
    locateOn: true,
  })),
  answer(cityMenu, ({ areaCode }) => menuOf(areaCode)),
  answer(channelDetail, () => ({ areaCode: PROVINCE_CODE })),
]
