/*
 * Places the sights of a landscape in each spot whose view contains that landscape's name, so one
 * row of the table can yield sights in several spots. The list is built once, as the module loads,
 * spot by spot; the lookup at the end filters it.
 */
import type { SceneOptions } from '../images'
import { table, viewOf } from './entry'
import { image } from './images'
import { scenics } from './scenic'

// Spots of one landscape have the same sights.
const rows = table(
  ['landscape', 'name', 'time', 'intro'],
  `
coast | 听涛台 | dawn | 离石壁最近的平台，退潮时和声最清楚。
coast | 望海亭 | day | 三面是海，风大的日子请按住帽子。
coast | 月牙湾 | dusk | 一小弯沙滩，落日正好掉在两块礁石中间。
coast | 归帆栈道 | night | 沿着水边走八百米，渔火会一路陪着。
watertown | 等桥 | dawn | 从前送人出门，都送到这里。
watertown | 临水戏台 | night | 台在水上，看戏的人在船上。
watertown | 老染坊 | day | 院子里晾的蓝布有三层楼高。
watertown | 橹声巷 | dusk | 巷子窄得只容一条船，先听见，再看见。
mountains | 观云台 | dawn | 云从东边的山谷来，停在脚下一百米。
mountains | 半山亭 | day | 走到这里刚好一半，有茶，有长凳。
mountains | 回音谷 | dusk | 喊一声，山会答三遍。
mountains | 摘星岩 | night | 最高的一块石头，躺得下四个人。
temple | 山门古松 | dawn | 先有松，后有门，所以门是歪的。
temple | 钟楼 | dusk | 傍晚敲一百零八下，可以帮忙数。
temple | 洗心池 | day | 池里的鱼比住持的年纪还大。
gorge | 一线天 | day | 两壁只隔三米，正午才见得到太阳。
gorge | 飞虹瀑 | dawn | 晴天的早上，水雾里总挂着半道虹。
gorge | 悬空栈道 | dusk | 看前面，别看脚下，十分钟就过去了。
lake | 湖心亭 | day | 只有船能到，末班船四点半。
lake | 观鸟屋 | dawn | 望远镜免费借，说话请轻一点。
lake | 落霞堤 | dusk | 两公里长堤，晚霞有多长它就有多长。
snow | 雾凇长廊 | dawn | 八点以前，每根树枝都是银的。
snow | 林间木屋 | dusk | 炉子一直烧着，手套可以放上去烤。
snow | 白桦坡 | day | 坡很缓，适合第一次摔跤。
village | 村口老树 | day | 问路、等人、听闲话，都在这棵树下。
village | 晒秋场 | dusk | 什么熟了就晒什么，颜色每月一换。
village | 田埂小路 | dawn | 绕一圈二十分钟，会有一条狗带路。
`,
)

const voicesOf = (id: string) => [
  { name: '普通话', url: image(`/media/stream.mp3?of=${id}`) },
  { name: 'English', url: image(`/media/courtyard.mp3?of=${id}`) },
]

/** What there is to see inside the spots. A fourth sight has no commentary. */
export const sights = scenics.flatMap((spot) =>
  rows
    .filter(({ landscape }) => spot.view.includes(landscape))
    .map(({ name, time, intro }, index) => {
      // The number is the place among the rows that match this spot, from 1: the second sight of
      // spot 110000001 would be 1100000012. Moving rows therefore changes ids, and the picture and
      // voice addresses made from them.
      const id = `${spot.id}${index + 1}`
      // Each sight stands 1.7 radians further round the spot's middle, so they do not cover one
      // another on a map. The first lies 0.003 degrees to the east.
      return {
        id,
        scenicId: spot.id,
        spotType: '01',
        name,
        intro,
        image: viewOf(spot, id, { time: time as SceneOptions['time'] }),
        latitude: spot.latitude + 0.002 * Math.sin(index * 1.7),
        longitude: spot.longitude + 0.003 * Math.cos(index * 1.7),
        voiceList: index < 3 ? voicesOf(id) : [],
      }
    }),
)

export const sightsOf = (scenicId: string) => sights.filter((one) => one.scenicId === scenicId)
