/*
 * Generates the practical places of the province: toilets, roadside services, farms, hospitals and
 * police stations. Apart from the farms, which come from a table, they are derived from the
 * streets of the cities and the better scenic spots, so a new street brings its own facilities.
 * All pass through `entry`, and their names, made of place and service, decide their ids.
 */
import { cities } from './cities'
import { album, entry, picture, table, viewOf } from './entry'
import { placeLabels } from './labels'
import { scenics } from './scenic'

/** What stands in every street is named after it. */
const streets = cities.flatMap((city) => city.streets.map((street) => ({ city, street })))

/**
 * The toilets of the streets come first, then those of the spots of level 4 and up; a level that
 * is not a number fails the comparison and is left out. `beside` is spelled out as undefined so
 * that both halves have the same shape.
 */
const toiletSites = [
  ...streets.map(({ city, street }) => ({ city, name: `${street}公共卫生间`, beside: undefined })),
  ...cities.flatMap((city) =>
    scenics
      .filter((spot) => spot.areaCode === city.areaCode && Number(spot.scenicLevel) >= 4)
      .map((spot) => ({ city, name: `${spot.name}旅游厕所`, beside: spot })),
  ),
]

export const toilets = toiletSites.map(({ city, name, beside }, index) => {
  // Alternates by position in the whole list, so a street added early on flips the labels of the
  // toilets after it.
  const labels = index % 2 ? '无障碍 母婴室' : '无障碍 第三卫生间'
  const intro = '免费开放，备有纸巾和热水，每小时保洁一次。'
  // With a spot in `beside`, the toilet takes over its address and county and lies within 0.004
  // degrees of it; without one it is scattered up to 0.09 degrees around the city.
  const [data] = entry('toilet', { name, city, rank: 0, labels, intro }, { beside })
  return {
    ...data,
    coverPath: data.cover,
    detailPath: album('toilet', data.id, 2),
    businessTime: '全天开放',
    labelList: placeLabels(data.labels),
  }
})

/**
 * Each row holds the type code, the label, the scene to draw and the intro. The label also ends
 * the name, so rewording it changes the id. `as const` keeps the scenes as literals, which
 * `picture` needs; as plain strings they would not type-check.
 */
const roadsideKinds = [
  ['00', '公厕', 'toilet', '路边可以临时停车十五分钟。'],
  ['01', '租车点', 'park', '省内任一网点都能还车，儿童座椅免费。'],
  ['05', '充电站', 'fuel', '十二个快充桩，休息室里有热水。'],
  ['06', '汽修站', 'shop', '补胎、搭电、换油，夜里也有人值班。'],
  ['07', '服务区', 'station', '有热饭，有淋浴，还有一片能遛狗的草地。'],
  ['08', '加油站', 'fuel', '加满送一张本地自驾地图。'],
] as const

/** What drivers need: one of each kind in a city, and more in the capital. */
export const roadsides = streets
  .filter(({ city, street }) => city === cities[0] || street === city.streets[0])
  .flatMap(({ city, street }) =>
    roadsideKinds.map(([type, labels, scene, intro]) => {
      const [data] = entry('traffic', { name: street + labels, city, rank: 5, labels, intro })
      // Charging and petrol stations share the fuel scene, and the subject is what tells their
      // pictures apart.
      const subject = labels === '充电站' ? 'charging' : undefined
      // Drawn anew because `entry` knows just the kind, and would show a station for everything
      // listed as traffic.
      const cover = picture(scene, data.id, { subject })
      // `entry` picks a street of the city by chance, which may not be the one in the name.
      // Everything before the first digit is therefore swapped for the right street and the house
      // number stays: number 128 of another street becomes number 128 of this one.
      return {
        ...data,
        address: data.address.replace(/^\D+/, street),
        cover,
        type,
        indexImage: cover,
        image: [cover, picture(scene, `${data.id}-1`, { subject })],
        businessStartTime: '00:00',
        businessEndTime: '24:00',
        labelList: placeLabels(data.labels),
      }
    }),
  )

/** Farms and orchards that take guests. The villages are among the scenic spots. */
export const farms = table(
  ['name', 'view', 'labels', 'intro'],
  `
# 澜川市
望海茶园 | village/terraces dawn | 采茶 农家饭 | 茶树一直种到海边，叶子带一点咸味。
樱桃沟农场 | village/fields day | 采摘 亲子 | 进园随便吃，出园再称重。
麦浪田园 | village/fields dusk | 露营 农家饭 | 割完的麦田借给你搭一晚帐篷。
# 汐屿市
晒盐人家 | village/hamlet day | 手作 渔家乐 | 上午引海水，傍晚收一罐自己的盐。
# 云岫市
半山菌园 | village/terraces day | 采摘 农家饭 | 采什么吃什么，厨娘先替你认一遍。
# 墨溪市
笋尖农庄 | village/hamlet dawn | 采摘 民宿 | 锄头管够，笋要自己找。
# 鹤汀市
稻蟹田 | village/fields day | 亲子 农家饭 | 稻子和螃蟹住一块田，秋天一起收。
# 棠湖市
十里藕塘 | scenic/lake day | 采莲 亲子 | 夏天看花，秋天下泥。
# 霁岭市
林场鹿苑 | village/hamlet day | 亲子 民宿 | 一把胡萝卜，能交一群朋友。
# 雁回市
栗子坡 | village/terraces dusk | 采摘 民宿 | 戴好草帽，栗子会自己掉下来。
# 桂渡市
桂花坞 | village/hamlet dusk | 手作 农家饭 | 树下铺好布，摇一摇就是一年的糖。
# 星浦市
葡园人家 | village/fields dawn | 采摘 农家饭 | 饭桌摆在葡萄架下，甜点伸手就有。
# 砚屏市
桃湾果园 | village/fields dusk | 采摘 | 撑船进园，摘满一筐再撑出来。
# 松澜市
苹果岭 | village/terraces day | 采摘 民宿 | 每只苹果都看过海上日出。
`,
).map((row) => {
  const [data] = entry('country', row)
  const cover = viewOf(row, data.id)
  // The first picture repeats the cover, and the numbered ids add two more of the same landscape.
  return {
    ...data,
    cover,
    countryName: data.name,
    description: data.intro,
    countryPlacePlus: data.countyName + data.address,
    avatar: cover,
    pictureList: [cover, viewOf(row, `${data.id}-1`), viewOf(row, `${data.id}-2`)],
    openTimeText: '08:00-18:00',
  }
})

/** Hospitals and police stations, which only the map service knows. */
export const publicServices = streets.flatMap(({ city, street }) =>
  ['医院', '派出所'].map((kind) => entry('traffic', { name: street + kind, city, rank: 0 })[0]),
)
