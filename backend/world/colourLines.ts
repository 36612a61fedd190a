/*
 * Describes one themed coastal route, with its stops in travelling order as scenic spots under the
 * field names that the route uses.
 */
import { picture } from './entry'
import { scenicNamed } from './scenic'

export const seaLine = {
  id: '6101',
  name: '蓝色海岸线',
  img: picture('scenic', 'sea-line', { wide: true, time: 'dusk', subject: 'coast' }),
  scenicEntities: ['鲸歌崖', '七星岛灯塔群', '退潮滩', '银沙湾', '迎日角'].map((name) => {
    const spot = scenicNamed(name)
    const [openStartMonth, openEndMonth] = name === '银沙湾' ? [5, 10] : [1, 1]
    // The number of pictures grows with the level: "05" gives 5 - 2 = 3, while "03" and below give
    // one.
    return {
      ...spot,
      openStartMonth,
      openEndMonth,
      blongPlace: spot.areaName,
      detailArea: spot.address,
      imageList: spot.pictures.slice(0, Math.max(1, Number(spot.scenicLevel) - 2)),
      description: spot.intro,
    }
  }),
}
