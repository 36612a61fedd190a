/*
 * Turns small text tables into the records of venues, stations, travel agencies and relics, and
 * derives car parks and entrances from the better-rated scenic spots. Every record starts from
 * `entry`, which supplies shared data such as id, name and labels, and then gains the fields of
 * its kind. Table cells are text, so prices are converted where a number is needed. The lists are
 * built once at load, and `scenics` has to exist before the last two can be derived.
 */
import { cityOf, type SampleCity } from './cities'
import { album, entry, table, viewOf } from './entry'
import { placeLabels } from './labels'
import { type Scenic, scenics } from './scenic'

/**
 * The order here is the order of the cells in both venue tables. `as const` keeps the names as
 * literal types, so that Venues knows which columns a row has.
 */
const venueColumns = ['name', 'view', 'labels', 'yuan', 'hours', 'intro'] as const
type Venues = ReturnType<typeof table<(typeof venueColumns)[number]>>

/** The type code of a venue, by the first of these words in its name or labels. */
const venueTypes = {
  recreation: { 俱乐部: '080310', 音乐现场: '080304', 户外: '080309', '': '080300' },
  mall: { 购物中心: '060101', 特产: '060104', 市集: '060102', '': '060100' },
}

/**
 * The type is the first word of venueTypes found in the name and labels together, so the order of
 * the words decides. 山货集 carries both 特产 and 市集 and gets 060104, because 特产 is listed earlier;
 * 墨溪竹筏漂流 matches through its label 户外 and gets 080309.
 */
const venues = (kind: 'recreation' | 'mall', rows: Venues) =>
  rows.map((row) => {
    const [data] = entry(kind, row)
    // Made once and used three times, so the list picture, coverPath and the first detail picture
    // agree.
    const cover = viewOf(row, data.id)
    return {
      ...data,
      cover,
      type: Object.entries(venueTypes[kind]).find(([word]) =>
        (row.name + row.labels).includes(word),
      )?.[1],
      storeName: data.name,
      coverPath: cover,
      detailPath: [cover, viewOf(row, `${data.id}-1`), viewOf(row, `${data.id}-2`)],
      businessTime: row.hours,
      perCapitaPrice: Number(row.yuan),
      labelList: placeLabels(data.labels),
    }
  })

/**
 * Hours are passed on as text, not as two times, since 19:30-次日00:30 runs past midnight and others
 * may name days.
 */
export const entertainments = venues(
  'recreation',
  table(
    venueColumns,
    `
# 澜川市
百灯夜场剧社 | museum night | 剧场 夜生活 | 120 | 19:00-23:00 | 观众坐在骑楼二层，戏从脚下的街上开始。
浪里冲浪俱乐部 | scenic/coast day | 水上运动 | 260 | 09:00-18:00 | 摔进海里不丢人，站起来有人鼓掌。
# 汐屿市
灯塔爵士现场 | scenic/coast night | 音乐现场 夜生活 | 88 | 19:30-次日00:30 | 没有舞台，乐手坐在你隔壁桌。
# 云岫市
云顶滑翔伞基地 | scenic/mountains day | 户外 | 680 | 08:30-16:30 | 跑五步，剩下的交给风。
# 墨溪市
墨溪竹筏漂流 | scenic/gorge day | 户外 亲子 | 98 | 09:00-16:30 | 四十分钟水路，三处会湿鞋。
# 鹤汀市
苇荡皮划艇营地 | scenic/lake dawn | 水上运动 | 128 | 08:00-17:30 | 划得越慢，看到的鸟越多。
# 棠湖市
棠湖骑行驿站 | route day | 户外 亲子 | 40 | 07:30-19:00 | 租车送地图，地图背面是沿途的冰棍店。
# 霁岭市
雪圈乐园 | scenic/snow day | 冰雪 亲子 | 80 | 09:00-17:00 | 坐稳，抓紧，尖叫不收费。
# 雁回市
峡谷飞索 | scenic/gorge dusk | 户外 | 180 | 09:00-17:00 | 六百米，四十秒，大雁的视角。
# 桂渡市
渡口露天电影院 | scenic/watertown night | 夜生活 亲子 | 35 | 19:00-22:30 | 银幕挂在两艘船之间，风大的晚上画面会呼吸。
# 星浦市
星河天文俱乐部 | scenic/mountains night | 观星 亲子 | 68 | 19:00-次日01:00 | 望远镜随便看，问题随便问。
# 砚屏市
泥巴陶艺馆 | course/pottery | 手作 亲子 | 78 | 10:00-20:00 | 转盘转起来，烦恼甩出去。
# 松澜市
逐浪帆船俱乐部 | scenic/coast dawn | 水上运动 | 298 | 08:30-17:30 | 顺风去看天鹅湖，逆风回来吃晚饭。
`,
  ),
)

export const malls = venues(
  'mall',
  table(
    venueColumns,
    `
# 澜川市
观澜里购物中心 | shop | 购物中心 亲子 | 180 | 10:00-22:00 | 顶楼花园免费，能看见进港的船。
百灯巷旧物市集 | shop | 市集 | 60 | 周末 09:00-17:00 | 一块钱的纽扣和一百年的钟摆在同一张布上。
# 汐屿市
汐湾海味市场 | shop | 特产 | 90 | 05:00-18:00 | 早来买鲜的，晚来买干的。
# 云岫市
山货集 | shop | 特产 市集 | 70 | 07:00-17:00 | 榛蘑论堆卖，老乡论故事送。
# 墨溪市
文房四宝街 | shop | 非遗 特产 | 150 | 09:00-18:30 | 先试笔，再付钱，写得不好也卖你。
# 鹤汀市
苇编手作街 | shop | 非遗 | 55 | 09:00-18:00 | 芦苇能编成席子、帽子，和一只会点头的鹤。
# 棠湖市
棠花生活广场 | shop | 购物中心 | 130 | 10:00-21:30 | 骑行鞋可以直接穿进来。
# 霁岭市
初雪奥莱小镇 | shop | 购物中心 户外装备 | 320 | 10:00-21:00 | 忘带手套的人，都在这里重逢。
# 雁回市
驿站土产行 | shop | 特产 | 65 | 08:00-18:00 | 核桃现砸，蜂蜜现舀。
# 桂渡市
桂花老铺街 | shop | 老字号 特产 | 80 | 09:00-21:30 | 糕、酒、油、膏，全是同一棵树。
# 星浦市
酒庄直营店 | shop | 特产 | 260 | 09:30-19:00 | 五款免费试饮，第六款要自己忍住。
# 砚屏市
瓷市 | shop | 非遗 市集 | 140 | 09:00-18:00 | 有一点点歪的，只要一半的钱。
# 松澜市
渔港直卖所 | shop | 特产 | 95 | 06:00-16:00 | 船靠岸二十分钟后最热闹。
`,
  ),
)

/**
 * Opening and closing have columns of their own here, because a station record carries them as two
 * fields. An airport that never shuts is written 00:00 to 24:00.
 */
const stationRows = table(
  ['name', 'type', 'open', 'close', 'intro'],
  `
# 澜川市
澜川国际机场 | 机场 | 00:00 | 24:00 | 机场快线二十五分钟到百灯巷。
澜川北站 | 火车站 | 05:30 | 23:50 | 出站右转是旅游专线，每半小时一班去鲸歌崖。
# 汐屿市
七星岛客运码头 | 码头 | 06:30 | 19:30 | 末班船不等人，岛上也有好客栈。
# 云岫市
云门旅游集散中心 | 汽车站 | 06:00 | 19:00 | 存行李、换登山鞋、问天气，都在一楼。
# 墨溪市
墨溪东站 | 火车站 | 06:10 | 23:00 | 站台尽头就是竹林。
# 鹤汀市
鹤汀汽车总站 | 汽车站 | 06:00 | 20:00 | 湿地专线车厢里备有鸟类图鉴。
# 棠湖市
棠湖站 | 火车站 | 06:20 | 22:40 | 自行车可以免费带上慢车。
# 霁岭市
霁岭雪场专线站 | 汽车站 | 07:00 | 21:30 | 雪板放车底，热水在车头。
# 雁回市
雁归站 | 火车站 | 06:40 | 22:10 | 进山班车在出口左侧，晕车的坐前三排。
# 桂渡市
千年渡游船码头 | 码头 | 08:00 | 22:00 | 夜航票当日有效，可改签一次。
# 星浦市
星浦机场 | 机场 | 06:00 | 23:59 | 降落前往左看，是银沙湾。
# 砚屏市
运河水上巴士站 | 码头 | 08:30 | 18:00 | 四站路，两座桥，一支小调。
# 松澜市
松澜站 | 火车站 | 05:00 | 22:50 | 全省最早的首班车，为了赶日出。
`,
)

/**
 * The station table has no view column, so the type picks the landscape. The record accepts any
 * string as key, so a new type in the table needs a line here, or its view is undefined at run
 * time.
 */
const stationViews: Record<string, string> = {
  机场: 'station/plane',
  火车站: 'station/train',
  汽车站: 'station',
  码头: 'scenic/watertown',
}

export const stations = stationRows.map((row) => {
  // The type doubles as the only label, as in 火车站, because these rows have no labels of their own.
  const [data] = entry('traffic', { ...row, labels: row.type })
  const view = stationViews[row.type]
  // Three pictures named after the same id; the first also serves as cover and indexImage.
  const image = ['', '-1', '-2'].map((nth) => viewOf({ view }, data.id + nth))
  return {
    ...data,
    cover: image[0],
    type: row.type === '机场' ? '03' : '02',
    indexImage: image[0],
    image,
    businessStartTime: row.open,
    businessEndTime: row.close,
    labelList: placeLabels(data.labels),
  }
})

const agencyRows = table(
  ['name', 'labels', 'intro'],
  `
# 澜川市
澜川山海国旅 | 跟团游 亲子 | 二十六年没有一次强制购物，店门口挂着当年的承诺书。
骑楼漫步定制旅行 | 定制游 | 两个人也能成团，领队都是本地人。
# 汐屿市
七星海岛旅行社 | 海岛游 跟团游 | 自有三条船，退改看天气，不看脸色。
# 云岫市
拾云户外 | 徒步 定制游 | 每支队伍配两名持证领队和一只很有经验的狗。
# 墨溪市
墨溪研学社 | 研学 亲子 | 带孩子写一封用自己做的纸写的信。
# 鹤汀市
候鸟自然旅行 | 研学 观鸟 | 六人小团，说话要小声。
# 棠湖市
棠湖骑行旅行社 | 骑行 定制游 | 保障车跟在最后一名后面。
# 霁岭市
霁岭冰雪国旅 | 滑雪 跟团游 | 教练、雪具、姜汤一价全含。
# 雁回市
古驿道徒步社 | 徒步 | 背包有马驮，故事有人讲。
# 桂渡市
千年渡旅行社 | 跟团游 | 夜游船票能拿到最靠窗的位置。
# 星浦市
银河营地旅行 | 露营 亲子 | 装备齐全，你只带好奇心。
# 砚屏市
运河非遗之旅 | 研学 手作 | 一天学一门手艺，学不会可以吃饭。
# 松澜市
迎日旅行社 | 海岛游 跟团游 | 没看到日出，第二天免费再来。
`,
)

/**
 * Agencies have no view or hours in their table: the cover is the one that `entry` gives, and the
 * same opening time is set for all of them.
 */
export const agencies = agencyRows.map((row) => {
  const [data] = entry('travel', row)
  return {
    ...data,
    indexImg: data.cover,
    detailImgs: album('shop', data.id),
    businessTime: '08:30-18:00',
    labelList: placeLabels(data.labels),
  }
})

/**
 * scenicLevel is text like '05', so it is converted before comparing; levels 4 and 5 pass. The
 * position in this shorter list decides labels, types and gate names below, so a new famous spot
 * shifts them for those after it.
 */
const famous = scenics.filter((spot) => Number(spot.scenicLevel) >= 4)

/**
 * These entries have no table row, so one is put together from the spot's area. The cast tells the
 * compiler that the area is a sample city; nothing checks it at run time.
 */
const entryBeside = (kind: 'park' | 'exit', spot: Scenic, name: string, labels: string) =>
  entry(
    kind,
    { name, city: cityOf(spot.areaCode) as SampleCity, rank: 0, labels },
    { beside: spot },
  )

/**
 * The underground set has to stay in the middle: carParks sets type 1 where index % 3 is 1, which
 * is the same position.
 */
const parkLabels = ['充电桩 露天', '地下 无障碍车位', '露天 大巴车位']

export const carParks = famous.map((spot, index) => {
  const name = `${spot.name}停车场`
  const [data, rnd] = entryBeside('park', spot, name, parkLabels[index % 3] ?? '')
  // Drawn once and kept, as the intro and the `spaces` field must name the same number. The result
  // is a multiple of ten, from 80 upwards.
  const spaces = rnd.whole(8, 90) * 10
  return {
    ...data,
    intro: `${spaces}个车位，步行${rnd.whole(2, 9)}分钟到${spot.name}入口。`,
    cnName: name,
    image: album('park', data.id),
    businessTime: '06:00-22:00',
    spaces,
    /** 1 underground, 2 on the ground. */
    type: index % 3 === 1 ? 1 : 2,
    labelList: placeLabels(data.labels),
  }
})

const gates = ['东门', '南门', '北门', '游客中心入口']

/**
 * Gate names repeat after four and labels after two. The spot at index 5 gets gates[1], 南门, and
 * the odd set 寄存 轮椅租借.
 */
export const entrances = famous.map((spot, index) => {
  const name = `${spot.name}${gates[index % gates.length]}`
  const [data] = entryBeside('exit', spot, name, index % 2 ? '寄存 轮椅租借' : '无障碍 游客中心')
  // Drawn from the spot's own view, under the entrance's id; the spot's cover follows as the
  // second picture.
  const cover = viewOf(spot, data.id)
  return {
    ...data,
    cover,
    intro: '检票、寄存和轮椅租借都在这里，旺季建议提前四十分钟到。',
    cnName: name,
    image: [cover, spot.cover],
    businessTime: spot.openTimeText,
    labelList: placeLabels(data.labels),
  }
})

const relicRows = table(
  ['name', 'type', 'level', 'hours', 'intro'],
  `
# 澜川市
百灯巷印刷所旧址 | 1 | 省级文物保护单位 | 09:00-17:00 | 二楼那台手摇印刷机还能转，墙上是当年的版样。
# 汐屿市
灯塔信号站旧址 | 1 | 市级文物保护单位 | 08:30-17:00 | 守塔人曾用灯语为夜航的船报平安。
# 云岫市
云门山交通站旧址 | 1 | 省级文物保护单位 | 08:30-17:00 | 一条密道通往松林，入口就在灶台后面。
# 墨溪市
墨溪革命纪念馆 | 2 | 省级文物保护单位 | 09:00-16:30 | 三百封家书按日期排开，最后一封没有寄出。
# 鹤汀市
芦苇荡水上医院旧址 | 1 | 市级文物保护单位 | 09:00-16:30 | 七条木船连成的病房，藏在两人高的芦苇里。
# 棠湖市
棠湖支前纪念馆 | 2 | 市级文物保护单位 | 09:00-16:30 | 门口那辆独轮车，推过一千二百里路。
# 霁岭市
松涛密营旧址 | 1 | 国家级文物保护单位 | 09:00-15:30 | 半地下的木屋，雪一落就看不见了。
# 雁回市
石屋岭阻击战纪念馆 | 2 | 国家级文物保护单位 | 09:00-17:00 | 山口的风声和沙盘上的灯，一起讲那三天三夜。
# 桂渡市
千年渡渡江指挥所旧址 | 1 | 省级文物保护单位 | 08:30-17:00 | 桌上的马灯照过一张手画的江图。
# 星浦市
银沙湾海防炮台 | 1 | 省级文物保护单位 | 08:30-17:30 | 炮口如今对着晚霞。
# 砚屏市
运河工人夜校旧址 | 1 | 市级文物保护单位 | 09:00-17:00 | 黑板上留着第一课的四个字。
# 松澜市
松澜渔民自卫队纪念馆 | 2 | 市级文物保护单位 | 09:00-16:30 | 渔网、土炮和一面洗得发白的旗。
`,
)

export const relics = relicRows.map((row) => {
  // The protection level becomes the label, since the table has no labels column. The `type` cell
  // goes out as culturalType and stays text, '1' or '2'.
  const [data] = entry('revolution', { ...row, labels: row.level })
  return {
    ...data,
    /** 1 a site, 2 a museum or memorial. */
    culturalType: row.type,
    cnName: data.name,
    images: album('relic', data.id),
    openTime: row.hours,
    labelList: placeLabels(data.labels),
  }
})
