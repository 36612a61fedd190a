/*
 * Pairs the districts of a city with its scenic spots by position and tells each district through
 * its spot. The slogans are matched by the running index over all cities, so the order of the
 * areas decides who gets which. A city needs at least as many spots as districts.
 */
import { homeAreas } from './areas'
import { viewOf } from './entry'
import { scenics } from './scenic'
import { storyOf } from './stories'

// In the order of the cities and their districts.
const SLOGANS = `推窗就是海 一百盏灯，一条街 船回来，歌就响 潮水退了再出门 云从门前过 松风里睡个午觉
一溪水，半城墨 竹子比人多 把冬天让给鹤 芦花深处有人家 十里海棠一夜开 住在湖的正中间
第一场雪落在这里 小火车开进林海 大雁也要回头看 石头垒的慢日子 满城都是桂花香 渡船摇了一千年
躺在沙滩数星星 风里有葡萄的甜 窑火六百年未熄 运河从门口流过 全省最早的日出 天鹅的冬日故乡`.split(
  /\s/,
)

/** Each district is told through a spot of its city. */
export const districts = homeAreas
  .flatMap(({ data: city, child }) =>
    (child ?? []).map(({ data }, rank) => ({
      id: data?.code ?? '',
      name: data?.name,
      spot: scenics.filter(({ areaCode }) => areaCode === city?.code)[rank],
    })),
  )
  .map(({ id, name, spot }, index) => {
    // The view is the spot's but the id is the district's, which gives the district pictures of
    // its own.
    const img = ['', '-1', '-2'].map((more) => viewOf(spot, id + more))
    return {
      id,
      name,
      areaCode: spot.areaCode,
      slogan: SLOGANS[index],
      cover: img[0],
      img,
      introduction: `<p>到了${spot.areaName}${name}，当地人会先带你去看${spot.name}。</p>${storyOf(spot)}`,
    }
  })
