/*
 * Turns a small text table of copy into lists of widgets for a city's home page, its own page and
 * its shop. The place and home columns hold names of sections, and these names are looked up in
 * one record of builder functions, so a row decides both what a page shows and in which order. The
 * builders take their entries from the shared world data, cut down to one city except where a list
 * is meant for the whole province. They only return widgets; ids and serialising are added by the
 * caller in index.ts.
 */
import { PROVINCE_CODE, type SampleCity } from '../cities'
import { inDays, picture, table } from '../entry'
import { hotels } from '../hotels'
import { world } from '../index'
import { best, LAST, of, opening, tile } from './picks'
import { menuOf, searches, shelves } from './themes'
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
  spacedTitle,
  swiper,
  title,
  to,
  toPage,
  type Widget,
} from './widgets'

/** What the editors wrote for each city, and the order of the sections of its page. */
export const pages = table(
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
/**
 * One row of the table. Its place field is a list of section names split by spaces, while home
 * holds exactly two words, a cube form and then one section name.
 */
type CityPage = (typeof pages)[number]

/** When it begins or, once it has, when it ends. */
const nextTime = ({ startTime, endTime }: (typeof world.local)[number], now: string) =>
  startTime > now ? startTime : endTime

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
  cover: (city, { lead }) => {
    const spot = best(world.scenic, city)
    // The size given here, 375 by 230, is repeated in the hotspot below, so change both together
    // or part of the picture stops reacting to a tap.
    const image = poster(spot.cover, 375, 230, {
      title: lead,
      info: `${spot.name} · ${opening(spot.intro)}`,
    })
    return [
      {
        component: 'McHotspotImg',
        hotspot: { img: image, hotspots: [{ x: 0, y: 0, w: 375, h: 230, jump: to(spot) }] },
      },
    ]
  },
  menu: ({ areaCode }) => [menuOf(areaCode)],
  notice: () => [notice],
  // Page 5401 is laid out in index.ts under this same number and title.
  dawn: () => [
    card(
      picture('scenic', 'dawn-theme', { wide: true, time: 'dawn', subject: 'lake' }),
      toPage(5401, '天亮以前'),
      { title: '天亮以前', info: '十二座城，十二种早晨' },
    ),
  ],
  countdown: (city) => {
    // The layouts are built once, when index.ts loads, so the feast picked here stays the same
    // until the program starts again.
    const now = inDays(0)
    // Feasts that are over drop out, then the nearest coming change wins. One that is running and
    // ends in five days loses to one that starts in two. Times are compared as text, so they must
    // all share one sortable format.
    const [feast] = of(world.local, city)
      .filter(({ endTime }) => endTime > now)
      .sort((a, b) => nextTime(a, now).localeCompare(nextTime(b, now)))
    // An empty list lets placeOf leave the section out, with no title or gap in its place.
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
  // Prints the same title as sights, so a row names one of the two. The form comes from the home
  // column, which gives both pages of a city the same cube.
  cube: (city, page) => [
    title(page.sights, leadOf(page)),
    cube(formOf(page.home), of(world.scenic, city).slice(0, 3).map(tile)),
  ],
  food: (city, { food }) => [title(food), content(chosen(of(world.delicious, city), 'twoList'))],
  stays: (city, { stays }) => [title(stays), content(chosen(of(hotels, city)))],
  // Covers what food and stays show, under both of their titles, so a row that names this section
  // leaves those two out.
  table: (city, { food, stays }) => [
    title(food, stays),
    groups({
      吃什么: chosen(of(world.delicious, city), 'twoList'),
      去哪吃: chosen(of(world.business, city)),
      住哪里: chosen(of(hotels, city)),
      玩什么: chosen([...of(world.recreation, city)]),
    }),
  ],
  events: (city, { events }) => [title(events), content(chosen(of(world.local, city), 'cross'))],
  craft: (city) => [title('手里的功夫'), content(chosen(of(world.culture, city), 'twoList'))],
  route: (city) => {
    const route = best(world.tour, city)
    return [card(route.cover, to(route), { title: route.name, info: opening(route.intro) })]
  },
  film: (city) => [title('先看一眼'), films(of(world.video, city).slice(0, 1))],
  // The list spans the whole province; the city's own guides are passed as tops by id.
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
 * The cast hides a misspelt form from the compiler, so the first word in the home column has to be
 * one that cube accepts.
 */
const formOf = (home: string) => home.split(' ')[0] as Parameters<typeof cube>[0]

/**
 * Runs the sections in the order of the row and flattens their widgets into one list. A name with
 * no entry in the record adds nothing and raises no error.
 */
export const placeOf = (city: SampleCity, page: CityPage) =>
  page.place.split(' ').flatMap((section) => sections[section]?.(city, page) ?? [])

export function homeOf(city: SampleCity, page: CityPage): Widget[] {
  const [, section = ''] = page.home.split(' ')
  const [spot, , third] = of(world.scenic, city)
  // The second spot is skipped. A city with fewer than three spots gets a dish as its last tile,
  // and tiles that find nothing are filtered out before the cube is made.
  const tiles = [spot, best(world.local, city), third ?? best(world.delicious, city)]
  // The lead is already the title here, so it is blanked for the section that follows, which might
  // otherwise print it again as a subtitle.
  return [
    headline,
    title(page.lead),
    cube(formOf(page.home), tiles.filter((one) => one !== undefined).map(tile)),
    ...(sections[section]?.(city, { ...page, lead: '' }) ?? []),
  ]
}

/**
 * Built once and shared by the shops of all cities, so nothing may change it in place.
 */
const mallEntries = searches(['8be0ec', '39b4cf'], {
  全部分类: 'squares-four-fill',
  门票商城: 'ticket-fill',
  热销好物: 'fire-fill',
  超值套餐: 'package-fill',
  商户入驻: 'storefront-fill',
})

/**
 * The number, counted from 1, varies the look between cities. City 6 gets a single column of
 * goods, then tickets, then the first form in LAST; city 7 gets two columns, then local shops,
 * then the second form.
 */
export function mallOf(city: SampleCity, { souvenirs }: CityPage, number: number): Widget[] {
  const goods = of(world.goods, city)
  const sent = goods.filter(({ businessTypeId }) => businessTypeId === 5)
  // Taken from all goods and not just this city's, so each shop shows the same sale. The countdown
  // reads the times of the first one only, which means the goods on sale should share one period.
  // With none on sale the whole block is left out.
  const flash = world.goods.filter(({ openSeckill }) => openSeckill)
  const [first] = flash
  // May be undefined when the city has no such entry; the swiper filters it out.
  const stay = goods.find(({ businessTypeId }) => businessTypeId === 4)
  return [
    swiper(
      [...sent, stay]
        .filter((one) => one !== undefined)
        .map((one) => ({
          picture: one.banner,
          jump: to(one),
          title: one.name,
          info: opening(one.intro),
        })),
      170,
    ),
    icons(shelves.map((one) => ({ ...one, jump: toPage(one.id, one.name) }))),
    mallEntries,
    ...(first
      ? [
          spacedTitle('限时抢购', '抢到算谁的'),
          countdown(
            { text: '本场', startTime: first.seckillStartTime, endTime: first.seckillEndTime },
            'one',
            true,
          ),
          content(chosen(flash, 'twoList')),
        ]
      : []),
    title(souvenirs, `${city.name}好物`),
    content(chosen(sent, number % 3 ? 'twoList' : 'oneList')),
    ...(number % 2
      ? [title('本地小店'), content(chosen(of(world.store, city)))]
      : [
          title('门票与餐券', '扫码就进，到店就吃'),
          content(
            chosen(
              goods.filter((one) => !sent.includes(one)),
              'cross',
            ),
          ),
        ]),
    spacedTitle('全省都在买'),
    content(
      all('goods', PROVINCE_CODE, {
        lineType: LAST[number % 3],
        filters: ['sort', 'sales', 'price'],
      }),
    ),
  ]
}
