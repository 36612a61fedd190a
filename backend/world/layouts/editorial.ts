/*
 * Builds the pages that are written by hand and belong to no single city: mornings, the breakfast
 * page it links to, and the two pages of each route theme. Entries are found by exact name or by
 * words in their names and tags, so renaming something in the world data can change or break a
 * page here. The order of each returned array is the order on the page. The mystery box is
 * declared below its first use, which works because dawn runs only after this module has loaded.
 */
import { cities, PROVINCE_CODE } from '../cities'
import { picture, words } from '../entry'
import { hotels } from '../hotels'
import { image } from '../images'
import { world } from '../index'
import { labelsOf } from '../labels'
import type { themedRoutes } from '../routeThemes'
import { best, headOf, of, opening, spotNamed, tags, tile } from './picks'
import { menuOf } from './themes'
import {
  all,
  card,
  chosen,
  content,
  countdown,
  cube,
  films,
  headline,
  notice,
  poster,
  search,
  spacedTitle,
  swiper,
  type Tile,
  title,
  to,
  toPage,
  type Widget,
} from './widgets'

/** An editors' page on mornings, with every kind of widget. */
export function dawn(): Widget[] {
  // Keeps the picture and link of the spot's tile but replaces its info. The name has to match a
  // spot in the data.
  const at = (name: string, info: string): Tile => ({ ...tile(spotNamed(name)), info })
  // Positions on the drawn map, from the cities' own.
  const pins = cities.map((city) => ({
    city,
    x: Math.round(28 + ((city.longitude - 115.98) / 6.1) * 312),
    y: Math.round(276 - ((city.latitude - 35.11) / 2.41) * 230),
  }))
  // Longitudes from 115.98 to 122.08 spread over x 28 to 340, and latitudes from 35.11 to 37.52
  // over y 276 to 46, falling because y grows downwards. A city at 119.03, 36.315 lands on 184,
  // 161. The pins are appended with an ampersand, so the address from poster must already carry a
  // query. Names are encoded, and lose their 市 to keep the labels short.
  const map = `${poster(picture('map', 'province'), 375, 300)}${pins
    .map(({ city, x, y }) => `&pin=${x},${y},${encodeURIComponent(city.name.replace('市', ''))}`)
    .join('')}`
  // The cast removes undefined from the type, so this event must stay in the data under exactly
  // this name; without it, reading week.name below throws while the layouts load.
  const week = world.local.find(({ name }) => name === '云海摄影周') as (typeof world.local)[number]
  // The tap areas on the map come from the same pins as the drawn labels, so they move together.
  // For a pin at 184, 161 the area starts at 160, 131 and measures 48 by 34, which centres it on
  // the pin and places most of it above the point. The film in the last slide is optional: if no
  // video matches, the slide keeps its picture and has no film address.
  return [
    title('十二座城，十二种早晨', '闹钟请调到五点半', true),
    swiper(
      [
        { ...at('鲸歌崖', '六点零八分，整面崖先红起来') },
        { ...at('拾云顶', '缆车首班为日出加开') },
        { ...at('雾凇河谷', '八点以后就化了，别赖床') },
        {
          picture: spotNamed('拾云顶').cover,
          film: world.video.find(({ name }) => name.startsWith('云海延时'))?.url,
          title: '从黑夜到金色',
          info: '三百个清晨，剪成九十秒',
        },
      ],
      200,
    ),
    headline,
    notice,
    spacedTitle('太阳从哪里来', '点一座城，去看它的早晨'),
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
    menuOf(),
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
    content(chosen(['迎日角', '鲸歌崖', '拾云顶', '雾凇河谷', '白鹤湿地'].map(spotNamed), 'cross')),
    title('枕边就是日出'),
    content(chosen(hotels.filter((one) => /日出|海景房|山景房/.test(tags(one))).slice(0, 3))),
    title('天亮前的影像'),
    films(world.video.filter(({ name }) => /云海延时|白鹤归来|迎着太阳/.test(name))),
    spacedTitle('给早起的人', '一只盲盒，装着一座城的早晨'),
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
export function breakfast(): Widget[] {
  // One matching word in the tags is enough. Neither this list nor the dishes below are cut to a
  // length or a city, so both grow with the data.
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

/** The two pages of a route theme's site. */
export function themeSite(theme: (typeof themedRoutes)[number]): [Widget[], Widget[]] {
  // Returns the index page first and the shop second, and index.ts unpacks them in that order. The
  // shop's head uses the cover of the third spot, so a theme needs at least three.
  const { name, introduction, city, spots } = theme
  // The theme names its guide labels as words in one string; the list of guides filters by id, so
  // they are looked up here.
  const labels = labelsOf('strategy', words(theme.guides)).map(({ id }) => id)
  return [
    [
      headOf(theme.cover, name, introduction),
      title('沿途停下来', theme.pace),
      content(chosen(spots, 'cross')),
      title('今晚住哪一站'),
      content(chosen(of(hotels, city))),
      title('走过的人说'),
      content(all('strategy', PROVINCE_CODE, { lineType: 'waterfall', labels })),
    ],
    [
      headOf(spots[2].cover, theme.shop, theme.wares),
      content(chosen(of(world.goods, city), 'twoList')),
    ],
  ]
}
