/*
 * Lays out the pages that editors would compose: three for each city, one for each theme and shelf
 * of the mall, and two special ones about mornings. The city table supplies headlines and the
 * order of sections; sections, homeOf and mallOf turn a row into widgets, taking entries from
 * world. layout then numbers the widgets and stores them as JSON text in the layouts map under the
 * page's id. That map is built at load and has to stay last, because it calls functions that need
 * constants declared above it, such as formOf and blindBox.
 */
import type { LayoutRecord } from '../../src/types/layout'
import { cities, PROVINCE_CODE, type SampleCity } from './cities'
import { type Entry, inDays, picture, table } from './entry'
import { image } from './images'
import { world } from './index'
import { labelsOf } from './labels'
import {
  all,
  card,
  chosen,
  content,
  countdown,
  cube,
  films,
  groups,
  headline,
  icons,
  notice,
  poster,
  search,
  swiper,
  type Tile,
  title,
  to,
  toPage,
  type Widget,
} from './widgets'

/** What the editors wrote for each city, and the order of the sections of its page. */
const pages = table(
  ['lead', 'sights', 'food', 'stays', 'events', 'souvenirs', 'place', 'home'],
  `
# 澜川市
看海要趁早，看灯要趁晚 | 先去海边 | 蟹黄包每天只卖三十笼 | 枕着浪声睡 | 今晚有什么 | 把夏天装进口袋 | slides menu notice dawn sights table events film guides | oneAndTwo events
# 汐屿市
七座岛，七盏灯，一张潮汐表 | 船票一日通用 | 潮水刚送来的 | 推窗就是岛 | 跟着渔船过节 | 海风吹干的 | cover menu notice cube food stays route events guides | twoAndOne sights
# 云岫市
云在脚下，汤在林间 | 往高处走 | 山里的一口鲜 | 睡在云的隔壁 | 山上的约会 | 从山上捎下来 | slides menu countdown sights craft table film guides | oneOverTwo stays
# 墨溪市
一条溪，写了八百年 | 慢慢走，别出声 | 竹筒里的午饭 | 听一夜水声 | 坐下来，学点什么 | 文房里的小东西 | cover menu cube craft stays food route guides | oneAndTwo craft
# 鹤汀市
芦花一响，鹤就来了 | 轻一点，再近一点 | 河里捞的，荷叶包的 | 和湿地一起醒 | 候鸟都有约 | 芦苇编的，湖边腌的 | slides menu notice sights film table events guides | twoAndOne events
# 棠湖市
花开十二天，湖有三十二公里 | 沿着湖边 | 湖鲜配甜点 | 窗外是湖 | 骑上车再说 | 果子熟了之后 | cover menu countdown cube route food stays guides | oneOverTwo sights
# 霁岭市
先学会摔，再学会飞 | 雪是刚下的 | 锅里是热的 | 炉火边上 | 雪地里的节日 | 冬天用得上的 | slides menu notice cube table events film guides | oneAndTwo stays
# 雁回市
沿着大雁的路走 | 上山，进谷 | 羊汤先来一碗 | 石头屋里有火塘 | 峡谷里见 | 后山的收成 | cover menu sights route craft table guides | twoAndOne sights
# 桂渡市
桂花开一次，渡船香一年 | 从渡口开始 | 船上吃，坊里喝 | 枕着江过夜 | 天黑才开场 | 带一坛回家 | slides menu countdown cube food events stays guides | oneOverTwo events
# 星浦市
白天踩葡萄，夜里数星星 | 从沙滩到银河 | 生蚝与干红 | 帐篷外面就是星星 | 关灯之后 | 酒窖与星空 | cover menu notice sights film table route guides | oneAndTwo stays
# 砚屏市
泥土、火，和一条运河 | 窑还醒着 | 运河边的一日三餐 | 住进老窑街 | 初一开窑 | 歪一点也好看 | slides menu countdown craft cube food stays guides | twoAndOne craft
# 松澜市
太阳先到这里 | 朝东的地方 | 第一网，第一笼 | 为日出留的房间 | 天鹅、阳光和音乐 | 渔港直接寄 | cover menu notice sights events table film guides | oneOverTwo sights
`,
)
type CityPage = (typeof pages)[number]

/**
 * The order of world is kept, and best, homeOf and the slices below depend on it: whatever stands
 * first for a city there represents it on its pages.
 */
const of = <T extends Entry>(rows: readonly T[], { areaCode }: SampleCity) =>
  rows.filter((row) => row.areaCode === areaCode)

/** One thing that the city is proud of, which every city has. */
const best = <T extends Entry>(rows: readonly T[], city: SampleCity) => of(rows, city)[0] as T

/**
 * Besides being shown, this joined text is what the filters in dawn and breakfast search, so
 * renaming a label can empty a section there.
 */
const tags = (entry: Entry) => entry.labels.map(({ name }) => name).join(' · ')
/** The first words of a description. */
const opening = (text: string) => text.split(/[，。；：]/)[0] ?? ''
/**
 * The labels serve as the default second line; callers that want a sentence spread the tile and
 * set info after it.
 */
const tile = (entry: Entry): Tile => ({
  picture: entry.cover,
  jump: to(entry),
  title: entry.name,
  info: tags(entry),
})

/** Pages of one kind of content, for all cities alike: the visitor's own city comes first. */
export const themes: {
  /**
   * The relics page has an id of 19 digits, beyond what a number holds exactly, so it must be a
   * string.
   */
  id: number | string
  name: string
  icon: string
  colors: [string, string]
  /** A picture and a line for its head. */
  scene: Parameters<typeof picture>
  line: string
  /**
   * A function, so the widgets are made when layouts asks for them; the head built from scene,
   * name and line goes in front.
   */
  body: () => Widget[]
}[] = [
  {
    id: 5501,
    name: '景区',
    icon: 'mountains-fill',
    colors: ['6fdbec', '2fb4cb'],
    scene: ['scenic', 'theme-scenic', { wide: true, time: 'dawn', subject: 'mountains' }],
    line: '四十八处风景，先从近的去',
    body: () => [
      content(all('scenic', PROVINCE_CODE, { filters: ['area', 'level', 'type', 'sort'] })),
    ],
  },
  {
    id: 5502,
    name: '住宿',
    icon: 'bed-fill',
    colors: ['ffc36f', 'ff9550'],
    scene: ['hotel', 'theme-hotel', { wide: true }],
    line: '窗外是什么，今晚就梦见什么',
    // chosen receives the entries themselves, here all hotels including the capital's generated
    // ones, whereas all receives a kind and an area.
    body: () => [content(chosen(world.hotel))],
  },
  {
    id: 5503,
    name: '美食',
    icon: 'bowl-food-fill',
    colors: ['ff9c8a', 'f2604d'],
    scene: ['food', 'theme-food', { wide: true }],
    line: '一座城的脾气，先从锅里尝',
    body: () => [
      title('非吃不可', '当地人点头的'),
      content(chosen(world.delicious, 'cross')),
      title('在哪儿吃'),
      content(all('business', PROVINCE_CODE, { filters: ['area', 'type', 'sort'] })),
    ],
  },
  {
    id: 5504,
    name: '攻略',
    icon: 'notebook-fill',
    colors: ['9cdb9a', '4dae74'],
    scene: ['route', 'theme-guides', { wide: true }],
    line: '别人走过的弯路，你不用再走',
    body: () => [
      content(all('strategy', PROVINCE_CODE, { lineType: 'waterfall', filters: ['area', 'type'] })),
    ],
  },
  {
    id: 5505,
    name: '活动',
    icon: 'confetti-fill',
    colors: ['f7a8d0', 'e0669f'],
    scene: ['activity', 'theme-events', { wide: true }],
    line: '赶上了，就是运气',
    body: () => [content(all('local', PROVINCE_CODE, { filters: ['area', 'type'] }))],
  },
  {
    id: 5506,
    name: '非遗',
    icon: 'paint-brush-fill',
    colors: ['b9a4f2', '8468d8'],
    scene: ['culture', 'theme-culture', { wide: true }],
    line: '手艺人还在，故事就没讲完',
    body: () => [
      title('坐下来学', '零基础，能带娃'),
      content(chosen(world.course, 'cross')),
      title('听他们讲'),
      content(all('culture', PROVINCE_CODE, { lineType: 'twoList', filters: ['type'] })),
    ],
  },
  {
    id: 5507,
    name: '影像',
    icon: 'film-slate-fill',
    colors: ['8fb4f7', '4e7fe0'],
    scene: ['live', 'theme-films', { wide: true }],
    line: '出发之前，先看一眼',
    body: () => [
      title('此刻', '慢直播与全景'),
      content(chosen(world.media, 'cross')),
      title('路上的人拍的'),
      content(chosen(world.ugcvideo.slice(0, 8), 'cross')),
      title('坐下来看'),
      content(all('video', PROVINCE_CODE)),
    ],
  },
  {
    id: 5508,
    name: '路线',
    icon: 'path-fill',
    colors: ['7fd8c4', '35a78f'],
    scene: ['map', 'theme-routes', { wide: true }],
    line: '几天都行，走慢一点',
    body: () => [content(all('tour', PROVINCE_CODE, { filters: ['area', 'days'] }))],
  },
  {
    id: 5509,
    name: '逛逛',
    icon: 'storefront-fill',
    colors: ['f5cd6b', 'dea12e'],
    scene: ['shop', 'theme-shops', { wide: true }],
    line: '老街、市集，和散场后的夜',
    body: () => [
      groups({
        市集老街: all('mall', PROVINCE_CODE),
        玩到天黑: all('recreation', PROVINCE_CODE),
        跟着走: all('travel', PROVINCE_CODE),
      }),
    ],
  },
  {
    id: 5510,
    name: '出行',
    icon: 'bus-fill',
    colors: ['a5c3d8', '6a93b0'],
    scene: ['station', 'theme-traffic', { wide: true }],
    line: '到了站，风景就开始了',
    body: () => [
      groups({
        车站码头: all('traffic', PROVINCE_CODE),
        停车场: all('park', PROVINCE_CODE),
        景区入口: all('exit', PROVINCE_CODE),
      }),
    ],
  },
  {
    // Where the app's old page of relics leads.
    id: '1648688134730289154',
    name: '红色足迹',
    icon: 'flag-fill',
    colors: ['ff8f7d', 'd64a3b'],
    scene: ['relic', 'theme-relics', { wide: true }],
    line: '走他们走过的路',
    body: () => [content(all('revolution', PROVINCE_CODE, { filters: ['area'] }))],
  },
]

/**
 * One object shared by the city pages and the page on mornings. Sharing works because layout
 * copies a widget before giving it an id.
 */
const menu = icons(
  themes.map(({ id, name, icon, colors }) => ({ icon, colors, name, jump: toPage(id, name) })),
)

/** The cover says it already. */
const leadOf = ({ lead, place }: CityPage) => (place.startsWith('cover') ? '' : lead)

/** The sections that a city's page is made of. */
const sections: Record<string, (city: SampleCity, page: CityPage) => Widget[]> = {
  slides: (city) => [
    swiper(
      of(world.scenic, city)
        .slice(0, 3)
        .map((spot) => ({ ...tile(spot), info: opening(spot.intro) })),
    ),
  ],
  // The headline is drawn into the picture, which is why leadOf leaves it out of later titles when
  // a page starts with this section.
  cover: (city, { lead }) => {
    const spot = best(world.scenic, city)
    const image = poster(spot.cover, 375, 230, {
      title: lead,
      info: `${spot.name} · ${opening(spot.intro)}`,
    })
    // The hotspot has the size of the poster, 375 by 230, so the whole picture can be tapped. Both
    // sizes have to change together.
    return [
      {
        component: 'McHotspotImg',
        hotspot: { img: image, hotspots: [{ x: 0, y: 0, w: 375, h: 230, jump: to(spot) }] },
      },
    ]
  },
  menu: () => [menu],
  notice: () => [notice],
  dawn: () => [
    card(
      picture('scenic', 'dawn-theme', { wide: true, time: 'dawn', subject: 'lake' }),
      toPage(5401, '天亮以前'),
      { title: '天亮以前', info: '十二座城，十二种早晨' },
    ),
  ],
  // Takes the first activity in table order that has not started yet, which need not be the
  // soonest. If all have started, the section is left out. The choice is made when the map is
  // built and stays until the next start.
  countdown: (city) => {
    const feast = of(world.local, city).find(({ startTime }) => startTime > inDays(0))
    if (!feast) return []
    return [
      countdown({ text: feast.name, startTime: feast.startTime, endTime: feast.endTime }),
      card(feast.cover, to(feast), { title: feast.name, info: opening(feast.intro) }, 110),
    ]
  },
  sights: (city, page) => [
    title(page.sights, leadOf(page)),
    content(chosen(of(world.scenic, city), 'cross')),
  ],
  // Uses the same headline as sights, so a row's place lists one of the two, not both.
  cube: (city, page) => [
    title(page.sights, leadOf(page)),
    cube(formOf(page.home), of(world.scenic, city).slice(0, 3).map(tile)),
  ],
  food: (city, { food }) => [title(food), content(chosen(of(world.delicious, city), 'twoList'))],
  stays: (city, { stays }) => [title(stays), content(chosen(of(world.hotel, city)))],
  // Stands in for food and stays, whose headlines it uses as title and subtitle. A page has either
  // this section or those two.
  table: (city, { food, stays }) => [
    title(food, stays),
    groups({
      吃什么: chosen(of(world.delicious, city), 'twoList'),
      去哪吃: chosen(of(world.business, city)),
      住哪里: chosen(of(world.hotel, city)),
      玩什么: chosen([...of(world.recreation, city)]),
    }),
  ],
  events: (city, { events }) => [title(events), content(chosen(of(world.local, city), 'cross'))],
  craft: (city) => [title('手里的功夫'), content(chosen(of(world.culture, city), 'twoList'))],
  route: (city) => {
    const route = best(world.tour, city)
    return [card(route.cover, to(route), { title: route.name, info: opening(route.intro) })]
  },
  // slice yields an empty list for a city without a film, where an index would yield undefined.
  film: (city) => [title('先看一眼'), films(of(world.video, city).slice(0, 1))],
  // Shows the guides of the whole province, with the ids of the city's own passed as tops.
  guides: (city) => [
    title('走过的人说'),
    content(
      all('strategy', PROVINCE_CODE, {
        lineType: 'waterfall',
        tops: of(world.strategy, city).map(({ id }) => id),
      }),
    ),
  ],
}

/**
 * The home column holds two words: "oneAndTwo events" means that form for the cube, and then the
 * events section at the end of the home page.
 */
const formOf = (home: string) => home.split(' ')[0] as Parameters<typeof cube>[0]

function homeOf(city: SampleCity, page: CityPage): Widget[] {
  const [, section = ''] = page.home.split(' ')
  const [spot, , third] = of(world.scenic, city)
  // Three tiles: the first sight, the first activity and the third sight. The second sight is
  // skipped, and a dish steps in for a city with fewer than three. Missing ones are filtered out
  // below, since best can return undefined despite its type.
  const tiles = [spot, best(world.local, city), third ?? best(world.delicious, city)]
  // The row is passed on with its lead overridden, because the title here has just shown it and
  // the sights section would repeat it. An unknown section name adds nothing.
  return [
    headline,
    title(page.lead),
    cube(formOf(page.home), tiles.filter((one) => one !== undefined).map(tile)),
    ...(sections[section]?.(city, { ...page, lead: '' }) ?? []),
  ]
}

/** What the mall sells, by label; each has a page of its own. */
const shelves = [
  {
    id: 5601,
    name: '门票',
    icon: 'ticket-fill',
    colors: ['6fdbec', '2fb4cb'],
    line: '扫码就进，不排队',
  },
  {
    id: 5602,
    name: '住宿',
    icon: 'bed-fill',
    colors: ['ffc36f', 'ff9550'],
    line: '周末不加价的房间',
  },
  {
    id: 5603,
    name: '美食券',
    icon: 'fork-knife-fill',
    colors: ['ff9c8a', 'f2604d'],
    line: '两个人刚好吃饱',
  },
  {
    id: 5604,
    name: '特产好物',
    icon: 'package-fill',
    colors: ['9cdb9a', '4dae74'],
    line: '产地直接寄',
  },
  {
    id: 5605,
    name: '文创',
    icon: 'gift-fill',
    colors: ['b9a4f2', '8468d8'],
    line: '会被问“哪里买的”',
  },
] satisfies { id: number; name: string; icon: string; colors: [string, string]; line: string }[]

/**
 * The name of a shelf is also the name of a product label; labelsOf returns the id of that label,
 * so both have to be spelled alike.
 */
const shelf = (name: string, lineType: 'oneList' | 'twoList' | 'waterfall' | 'cross' = 'twoList') =>
  all('goods', PROVINCE_CODE, {
    labels: labelsOf('goods', [name]).map(({ id }) => id),
    lineType,
  })

/**
 * Picked by remainder to vary the last list from page to page: city 1 gets twoList, city 2 oneList
 * and city 3 waterfall. The shelves count from 0 and so begin with waterfall.
 */
const LAST = ['waterfall', 'twoList', 'oneList'] as const

/**
 * number is the city's position counted from 1, and it varies the page. City 3 gets the countdown
 * "three", its goods in one column and the local shops; city 2 gets "one", two columns and the
 * tickets.
 */
function mallOf(city: SampleCity, { souvenirs }: CityPage, number: number): Widget[] {
  const goods = of(world.goods, city)
  const sent = goods.filter(({ businessTypeId }) => businessTypeId === 5)
  // Taken from the whole province, so all the malls show the same sale. The countdown uses the
  // times of the first product for all of them, and without any such product the whole block is
  // omitted.
  const flash = world.goods.filter(({ openSeckill }) => openSeckill)
  const [first] = flash
  // May be undefined for a city that sells none; the swiper filters it out.
  const stay = goods.find(({ businessTypeId }) => businessTypeId === 4)
  return [
    swiper(
      [...sent, stay]
        .filter((one) => one !== undefined)
        .map((one) => ({
          picture: one.cover,
          jump: to(one),
          title: one.name,
          info: opening(one.intro),
        })),
      150,
    ),
    icons(shelves.map((one) => ({ ...one, jump: toPage(one.id, one.name) }))),
    ...(first
      ? [
          title('限时抢购', '抢到算谁的'),
          countdown(
            { text: '本场', startTime: first.seckillStartTime, endTime: first.seckillEndTime },
            number % 2 ? 'three' : 'one',
            true,
          ),
          content(chosen(flash, 'cross')),
        ]
      : []),
    title(souvenirs, `${city.name}好物`),
    content(chosen(sent, number % 3 ? 'twoList' : 'oneList')),
    ...(number % 2
      ? [title('本地小店'), content(chosen(of(world.store, city)))]
      : [
          title('门票与餐券', '随时退，过期也退'),
          content(
            chosen(
              goods.filter((one) => !sent.includes(one)),
              'cross',
            ),
          ),
        ]),
    title('全省都在买'),
    content(
      all('goods', PROVINCE_CODE, {
        lineType: LAST[number % 3],
        filters: ['sort', 'sales', 'price'],
      }),
    ),
  ]
}

/** An editors' page on mornings, with every kind of widget. */
function dawn(): Widget[] {
  // The cast hides a possible undefined, so the names used below must exist: a renamed sight would
  // make at fail while the module loads.
  const spot = (name: string) =>
    world.scenic.find((one) => one.name === name) as (typeof world.scenic)[number]
  const at = (name: string, info: string): Tile => ({ ...tile(spot(name)), info })
  // Positions on the drawn map, from the cities' own.
  const pins = cities.map((city) => ({
    city,
    x: Math.round(28 + ((city.longitude - 115.98) / 6.1) * 312),
    y: Math.round(276 - ((city.latitude - 35.11) / 2.41) * 230),
  }))
  // The formula puts longitude 115.98 at x 28 and 122.08 at x 340, latitude 35.11 at y 276 and
  // 37.52 at y 46, which keeps pins and their tap areas inside the 375 by 300 picture. Each pin is
  // appended with an ampersand, so the poster's address must already contain a query. Names are
  // encoded because they are not plain ASCII; the commas between the parts stay as separators.
  const map = `${poster(picture('map', 'province'), 375, 300)}${pins
    .map(({ city, x, y }) => `&pin=${x},${y},${encodeURIComponent(city.name.replace('市', ''))}`)
    .join('')}`
  const week = world.local.find(({ name }) => name === '云海摄影周') as (typeof world.local)[number]
  // The test of the layouts expects 13 different components here, so removing the last widget of a
  // kind breaks it. The hotels are the first three whose labels match, which are recommended ones
  // because those lead the list. The tap areas on the map reach from 24 left to 24 right of a pin
  // and from 30 above to 4 below, covering the pin and its surroundings.
  return [
    title('十二座城，十二种早晨', '闹钟请调到五点半', true),
    swiper(
      [
        { ...at('鲸歌崖', '六点零八分，整面崖先红起来') },
        { ...at('拾云顶', '缆车首班为日出加开') },
        { ...at('雾凇河谷', '八点以后就化了，别赖床') },
        {
          picture: spot('拾云顶').cover,
          film: world.video.find(({ name }) => name.startsWith('云海延时'))?.url,
          title: '从黑夜到金色',
          info: '三百个清晨，剪成九十秒',
        },
      ],
      200,
    ),
    headline,
    notice,
    title('太阳从哪里来', '点一座城，去看它的早晨'),
    {
      component: 'McHotspotImg',
      hotspot: {
        img: map,
        hotspots: pins.map(({ city, x, y }) => ({
          x: x - 24,
          y: y - 30,
          w: 48,
          h: 34,
          jump: to(best(world.scenic, city)),
        })),
      },
    },
    search('想在哪里醒来？'),
    menu,
    title('起得早，有早饭'),
    cube('oneAndTwo', [
      {
        picture: picture('food', 'breakfast', { subject: 'buns' }),
        jump: toPage(5402, '早餐地图'),
        title: '早餐地图',
        info: '撑船的人吃完出工，你吃完出游',
      },
      at('墨溪古镇', '六点的雾最像没干的画'),
      at('天鹅湖', '它们也刚醒'),
    ]),
    countdown({ text: week.name, startTime: week.startTime, endTime: week.endTime }, 'one'),
    card(week.cover, to(week), { title: week.name, info: opening(week.intro) }, 110),
    title('值得早起的风景'),
    content(chosen(['迎日角', '鲸歌崖', '拾云顶', '雾凇河谷', '白鹤湿地'].map(spot), 'cross')),
    title('枕边就是日出'),
    content(chosen(world.hotel.filter((one) => /日出|海景房|山景房/.test(tags(one))).slice(0, 3))),
    title('天亮前的影像'),
    films(world.video.filter(({ name }) => /云海延时|白鹤归来|迎着太阳/.test(name))),
    title('给早起的人', '一只盲盒，装着一座城的早晨'),
    {
      component: 'McBlindBox',
      imageValue: {
        background: poster(picture('scenic', 'box', { wide: true, time: 'dawn' }), 375, 340),
        boxImage: picture('goods', 'blind-box', { subject: 'gift' }),
        buttonImage: image('/widgets/blind-box.png'),
      },
      activity: { id: blindBox.id },
    },
    title('带一点早晨回家'),
    content(
      chosen(
        world.goods.filter(({ businessTypeId }) => businessTypeId === 5).slice(0, 4),
        'twoList',
      ),
    ),
    title('他们起得更早'),
    content(
      all('strategy', PROVINCE_CODE, {
        lineType: 'waterfall',
        labels: labelsOf('strategy', ['日出', '摄影', '冬天']).map(({ id }) => id),
      }),
    ),
  ]
}

/** The page behind the breakfast picture. */
function breakfast(): Widget[] {
  // One matching label is enough, and a restaurant keeps its place in the order of world.
  const early = world.business.filter((one) => /早餐|小吃|甜点/.test(tags(one)))
  return [
    card(
      picture('food', 'breakfast-head', { wide: true }),
      undefined,
      { title: '早餐地图', info: '七点之前，最好吃' },
      170,
    ),
    title('开门最早的几家'),
    content(chosen(early)),
    title('凉了就不好吃了'),
    content(
      chosen(
        world.delicious.filter((one) => /小吃|面食/.test(tags(one))),
        'twoList',
      ),
    ),
    title('吃完去走走'),
    content(all('tour', PROVINCE_CODE)),
  ]
}

/** The mystery box on the editors' page. */
export const blindBox = { id: '3510001', name: '早晨盲盒' }

/**
 * What a page needs before it is stored: widgets still as objects and without ids, and an area
 * only where it isn't the whole province.
 */
interface Draft {
  id: number | string
  name: string
  areaCode?: string
  background?: LayoutRecord['background']
  sharePic?: string
  widgets: Widget[]
}

/**
 * Returns a pair of id and record, the form that the Map constructor takes.
 */
function layout({
  id,
  name,
  areaCode = PROVINCE_CODE,
  sharePic,
  background,
  widgets,
}: Draft): [string, LayoutRecord] {
  // Ids follow the position, so the first widget of page 5101 is 5101-1, and inserting one
  // renumbers those after it. The widget is spread last, so an id of its own would win.
  const schema = widgets.map((widget, index) => ({ id: `${id}-${index + 1}`, ...widget }))
  // The key is always text, because a Map would treat the number 5401 and the string as different
  // pages.
  return [
    String(id),
    { name, areaCode, background, shareTitle: name, sharePic, schema: JSON.stringify(schema) },
  ]
}

/**
 * Has no hotspots, so this picture is a heading and leads nowhere.
 */
const head = (scene: Parameters<typeof picture>, name: string, line: string): Widget => ({
  component: 'McHotspotImg',
  hotspot: { img: poster(picture(...scene), 375, 170, { title: name, info: line }) },
})

/** Every laid-out page by its id. The pages of a city end in its number. */
export const layouts = new Map<string, LayoutRecord>([
  ...pages.flatMap((page, index) => {
    const { city } = page
    // Counted from 1 in table order, so the first city has pages 5101, 5201 and 5301 and the
    // twelfth 5112, 5212 and 5312. Moving a row changes the ids of its pages.
    const number = index + 1
    const frame = { areaCode: city.areaCode, sharePic: city.coverUrl }
    // Shared addresses and area come from frame. The words of place are looked up in sections one
    // after the other, and a word without a section is passed over silently.
    return [
      layout({ ...frame, id: 5100 + number, name: city.name, widgets: homeOf(city, page) }),
      layout({
        ...frame,
        id: 5200 + number,
        name: `${city.name}，${page.lead}`,
        widgets: page.place.split(' ').flatMap((section) => sections[section]?.(city, page) ?? []),
      }),
      layout({
        ...frame,
        id: 5300 + number,
        name: `${city.name}好物`,
        widgets: mallOf(city, page, number),
      }),
    ]
  }),
  layout({
    id: 5401,
    name: '天亮以前',
    background: { bgColor: '#fdf3ea' },
    sharePic: picture('scenic', 'dawn-theme', { wide: true, time: 'dawn', subject: 'lake' }),
    widgets: dawn(),
  }),
  layout({ id: 5402, name: '早餐地图', widgets: breakfast() }),
  ...themes.map(({ id, name, scene, line, body }) =>
    layout({ id, name, widgets: [head(scene, name, line), ...body()] }),
  ),
  ...shelves.map(({ id, name, line }, index) =>
    layout({
      id,
      name,
      widgets: [
        head(['goods', `shelf-${name}`, { wide: true }], name, line),
        content({ ...shelf(name, LAST[index % 3]), filters: ['sales', 'price'] }),
      ],
    }),
  ),
])
