/*
 * Describes pages that each gather one kind of content, and builds the icon menu that leads to
 * them. An entry of the themes list carries what the menu and the page head show, plus a body
 * function that returns the page's widgets in display order. menuOf turns the list into icons and
 * takes each target from pageIdOf, so an id under which a page is served has to come from that
 * function too. The shelves of the mall share the shape of a theme but have no body here.
 */
import { type AppPage, pageJump } from '../appPages'
import { PROVINCE_CODE } from '../cities'
import { VOUCHER_GROUP, wheels } from '../draws'
import { picture } from '../entry'
import { hotels } from '../hotels'
import { world } from '../index'
import { stations } from '../places'
import { routes } from '../routes'
import { themedRoutes } from '../routeThemes'
import { spotNamed } from './picks'
import {
  all,
  card,
  chosen,
  content,
  groups,
  icons,
  spacedTitle,
  title,
  toPage,
  type Widget,
} from './widgets'

/**
 * Both routes are taken by position: the first themed route here and the second plain route below.
 * Reordering either list changes where the cards of the route page lead.
 */
const [postRoad] = themedRoutes
const [, grandTour] = routes

/** A row of ways into the search and map pages, each with its icon. */
export const searches = (colors: [string, string], entries: Partial<Record<AppPage, string>>) =>
  icons(
    Object.entries(entries).map(([name, icon]) => ({
      name,
      icon,
      colors,
      jump: pageJump(name as AppPage),
    })),
  )

/**
 * Keeps a hotel only if it is the first in the list with its areaCode. With codes A, A, B the
 * first matches are at 0, 0 and 2, so the hotels at 0 and 2 stay, in their old order. It is worked
 * out once, when the module loads.
 */
const oneOfEachCity = hotels.filter(
  ({ areaCode }, index) => hotels.findIndex((one) => one.areaCode === areaCode) === index,
)

interface Theme {
  /**
   * A string where the digits are too many for a number: the 19-digit id of the last theme is
   * above Number.MAX_SAFE_INTEGER and would be rounded.
   */
  id: number | string
  /**
   * Also the id of the tab that icons makes for it, so two themes should not share a name.
   */
  name: string
  icon: string
  /**
   * Two hex colours without a leading #, because they go straight into the query of the icon's
   * address, where a # would start the fragment.
   */
  colors: [string, string]
  /** A picture and a line for its head. */
  scene: Parameters<typeof picture>
  line: string
  /** Each city has a page of its own, since the list does not begin with the visitor's city. */
  isLocal?: boolean
  /**
   * A function, so lookups in world and the counting of labels wait until a page is built and are
   * repeated on each call. Only the lodging theme reads areaCode.
   */
  body: (areaCode?: string) => Widget[]
}

/**
 * Joins the id and the area code as text for a local theme: 5502 with a code of '12' gives
 * '550212'. Without a code, or for a theme that is not local, the id comes back as it is, possibly
 * a number; toPage makes it a string.
 */
export const pageIdOf = ({ id, isLocal }: Theme, areaCode?: string) =>
  isLocal && areaCode ? `${id}${areaCode}` : id

/** Pages of one kind of content, for all cities alike: the visitor's own city comes first. */
export const themes: Theme[] = [
  {
    id: 5501,
    name: '景区',
    icon: 'mountains-fill',
    colors: ['6fdbec', '2fb4cb'],
    scene: ['scenic', 'theme-scenic', { wide: true, time: 'dawn', subject: 'mountains' }],
    line: '全省的风景，先从近的去',
    // Two rows of five, since icons shows up to five entries in full and lets a longer row scroll.
    // 'type' among the filters makes all() offer up to 12 of the commonest labels as options.
    body: () => [
      searches(['6fdbec', '2fb4cb'], {
        找景区: 'magnifying-glass-bold',
        景区预约: 'calendar-check-fill',
        文化场馆: 'bank-fill',
        乡村资源: 'barn-fill',
        温泉: 'drop-fill',
      }),
      searches(['ffd08a', 'ff9c54'], {
        热门景区: 'fire-fill',
        热门场馆: 'ticket-fill',
        为你推荐: 'thumbs-up-fill',
        崖边酒店: 'bed-fill',
        海岸线: 'waves-fill',
      }),
      content(
        all('scenic', PROVINCE_CODE, { filters: ['area', 'level', 'type', 'sort'], sortType: '2' }),
      ),
    ],
  },
  {
    id: 5502,
    name: '住宿',
    icon: 'bed-fill',
    colors: ['ffc36f', 'ff9550'],
    scene: ['hotel', 'theme-hotel', { wide: true }],
    line: '窗外是什么，今晚就梦见什么',
    isLocal: true,
    // With a code the page lists that city's hotels, without one a single hotel from each city.
    // chosen takes the content type from the first entry, so a code that matches no hotel gives an
    // empty list whose type is undefined.
    body: (areaCode) => [
      searches(['ffc36f', 'ff9550'], {
        订酒店: 'magnifying-glass-bold',
        崖边酒店: 'bed-fill',
        酒店收藏: 'heart-fill',
        酒店订单: 'receipt-fill',
      }),
      content(chosen(areaCode ? hotels.filter((one) => one.areaCode === areaCode) : oneOfEachCity)),
    ],
  },
  {
    id: 5503,
    name: '美食',
    icon: 'bowl-food-fill',
    colors: ['ff9c8a', 'f2604d'],
    scene: ['food', 'theme-food', { wide: true }],
    line: '一座城的脾气，先从锅里尝',
    // The dishes are a fixed list of ids in the order of world.delicious, while the places to eat
    // are a query over the province. The second title is the spaced one because a filter bar
    // follows it.
    body: () => [
      searches(['ff9c8a', 'f2604d'], {
        品美食: 'bowl-steam-fill',
        吃货地图: 'map-trifold-fill',
        餐厅订座: 'armchair-fill',
        本地活动: 'confetti-fill',
        推荐专区: 'thumbs-up-fill',
      }),
      title('非吃不可', '当地人点头的'),
      content(chosen(world.delicious, 'cross')),
      spacedTitle('在哪儿吃'),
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
    // The lineType given here replaces the 'oneList' default, because all() spreads its last
    // argument over its own fields.
    body: () => [
      searches(['9cdb9a', '4dae74'], {
        攻略: 'notebook-fill',
        亲子攻略: 'baby-fill',
        摄影攻略: 'camera-fill',
        文旅头条: 'newspaper-fill',
      }),
      content(all('strategy', PROVINCE_CODE, { lineType: 'waterfall', filters: ['area', 'type'] })),
    ],
  },
  {
    id: 5520,
    name: '福利',
    icon: 'ticket-fill',
    colors: ['ffb0a0', 'f2694a'],
    scene: ['activity', 'theme-offers', { wide: true, time: 'dusk' }],
    line: '先领券，再出发',
    // The cards are 150 high instead of the default 120, so their pictures are asked for at
    // 351x150. The second leads to the first wheel and takes its title from there, so the list of
    // wheels must not be empty; the line under the title is fixed text and does not follow the
    // wheel's settings.
    body: () => [
      searches(['ffb0a0', 'f2694a'], {
        领券: 'ticket-fill',
        尝鲜券: 'gift-fill',
        优惠商品: 'tag-fill',
        优惠码: 'barcode-bold',
        我的抽奖: 'trophy-fill',
      }),
      card(
        picture('scenic', 'grabs', { wide: true, subject: 'coast', time: 'dawn' }),
        { type: 'coupon_activity_group', sourceId: VOUCHER_GROUP, sourceName: '文旅消费券' },
        { title: '文旅消费券', info: '下一场马上开抢' },
        150,
      ),
      card(
        picture('activity', 'wheel', { wide: true, time: 'night' }),
        { type: 'lucky_draw', sourceId: wheels[0].id, sourceName: wheels[0].title },
        { title: wheels[0].title, info: '每天五次，转到门票和盲盒' },
        150,
      ),
    ],
  },
  {
    id: 5505,
    name: '活动',
    icon: 'confetti-fill',
    colors: ['f7a8d0', 'e0669f'],
    scene: ['activity', 'theme-events', { wide: true }],
    line: '赶上了，就是运气',
    // Only area and type can be filtered here. The type options are counted from the labels in
    // world.local, so a new label can appear among them without a change here.
    body: () => [
      searches(['f7a8d0', 'e0669f'], {
        活动日历: 'calendar-dots-fill',
        问答游戏: 'question-fill',
        打卡: 'map-pin-fill',
        找导游: 'flag-pennant-fill',
      }),
      content(all('local', PROVINCE_CODE, { filters: ['area', 'type'] })),
    ],
  },
  {
    id: 5506,
    name: '非遗',
    icon: 'paint-brush-fill',
    colors: ['b9a4f2', '8468d8'],
    scene: ['culture', 'theme-culture', { wide: true }],
    line: '手艺人还在，故事就没讲完',
    // The two rows have different colours, and only the second uses the theme's own pair. All the
    // courses are shown by id; the culture list below is a query, two to a line, that can be
    // narrowed by type but not by area.
    body: () => [
      searches(['ffb0a0', 'f2694a'], {
        非遗名录: 'seal-check-fill',
        非遗商城: 'storefront-fill',
        云课: 'monitor-play-fill',
        电子书: 'books-fill',
        城市文化: 'bank-fill',
      }),
      searches(['b9a4f2', '8468d8'], {
        区域风采: 'map-trifold-fill',
        找课程: 'chalkboard-teacher-fill',
        找文化: 'scroll-fill',
        文旅资讯: 'newspaper-fill',
        革命文物: 'flag-fill',
      }),
      title('坐下来学', '零基础，能带娃'),
      content(chosen(world.course, 'cross')),
      spacedTitle('听他们讲'),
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
    // With three entries each icon is 3 × 15.6 = 46.8 wide instead of the full 78. At most the
    // first eight visitors' videos are shown, and fewer if there are fewer. The last list has no
    // filters, so a plain title is enough above it.
    body: () => [
      searches(['8fb4f7', '4e7fe0'], {
        找视频: 'play-circle-fill',
        全景: 'panorama-fill',
        流媒体: 'broadcast-fill',
      }),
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
    // spotNamed looks for the exact name and its cast hides a miss, so renaming either spot
    // without changing it here makes reading cover throw when the page is built. The first card
    // takes its title from the route, the second has a fixed one.
    body: () => [
      searches(['7fd8c4', '35a78f'], {
        主题路线: 'signpost-fill',
        自驾: 'car-profile-fill',
        定制游: 'magic-wand-fill',
        推荐路线: 'thumbs-up-fill',
        沿途相册: 'images-fill',
      }),
      card(
        spotNamed('古驿道').cover,
        { type: 'route_theme', sourceId: postRoad.id, sourceName: postRoad.name },
        { title: postRoad.name, info: '一条路，一个小小的站点' },
      ),
      card(
        spotNamed('银沙湾').cover,
        { type: 'line_suggestion', sourceId: grandTour.id, sourceName: grandTour.name },
        { title: '七天开完一圈', info: '编辑的自驾路书' },
      ),
      spacedTitle('挑一条走'),
      content(all('tour', PROVINCE_CODE, { filters: ['area', 'days'] })),
    ],
  },
  {
    id: 5509,
    name: '逛逛',
    icon: 'storefront-fill',
    colors: ['f5cd6b', 'dea12e'],
    scene: ['shop', 'theme-shops', { wide: true }],
    line: '老街、市集，和散场后的夜',
    // The keys become the tab labels and their order is the order of the tabs. Each tab holds a
    // whole query of its own.
    body: () => [
      searches(['f5cd6b', 'dea12e'], {
        购物: 'shopping-bag-fill',
        娱乐: 'microphone-stage-fill',
        乡村: 'barn-fill',
        旅行社: 'suitcase-rolling-fill',
        周边: 'map-trifold-fill',
      }),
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
    // Tabs may mix the two ways of pulling content: the stations come by their ids, the car parks
    // and entrances by kind and area.
    body: () => [
      searches(['a5c3d8', '6a93b0'], {
        交通: 'car-fill',
        停车场: 'letter-circle-p-fill',
        卫生间: 'toilet-fill',
        出入口: 'door-open-fill',
        景区: 'mountains-fill',
      }),
      groups({
        车站码头: chosen(stations),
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
    // The list is the whole page, with no row of icons above it. Without 'type' among the filters
    // no label options are worked out.
    body: () => [content(all('revolution', PROVINCE_CODE, { filters: ['area', 'level', 'sort'] }))],
  },
]

/**
 * One icon for each theme, in list order. There are twelve, so the row shows five and a half and
 * scrolls. Without an area code the lodging icon leads to the page with one hotel from each city.
 */
export const menuOf = (areaCode?: string) =>
  icons(
    themes.map((theme) => {
      // The theme is kept whole because pageIdOf needs its id and isLocal as well. The name serves
      // both as the label and as the name of the target page.
      const { name, icon, colors } = theme
      return { icon, colors, name, jump: toPage(pageIdOf(theme, areaCode), name) }
    }),
  )

/** What the mall sells, by label; each has a page of its own. */
export const shelves: Omit<(typeof themes)[number], 'body'>[] = [
  {
    id: 5601,
    name: '门票',
    icon: 'ticket-fill',
    colors: ['6fdbec', '2fb4cb'],
    scene: ['scenic', 'gate', { wide: true, subject: 'temple' }],
    line: '扫码就进，不排队',
  },
  {
    id: 5602,
    name: '住宿',
    icon: 'bed-fill',
    colors: ['ffc36f', 'ff9550'],
    scene: ['hotel', 'rooms', { wide: true }],
    line: '周末不加价的房间',
  },
  {
    id: 5603,
    name: '美食券',
    icon: 'fork-knife-fill',
    colors: ['ff9c8a', 'f2604d'],
    scene: ['food', 'set-meal', { wide: true }],
    line: '两个人刚好吃饱',
  },
  {
    id: 5604,
    name: '特产好物',
    icon: 'package-fill',
    colors: ['9cdb9a', '4dae74'],
    scene: ['goods', 'local', { wide: true, subject: 'basket' }],
    line: '产地直接寄',
  },
  {
    id: 5605,
    name: '文创',
    icon: 'gift-fill',
    colors: ['b9a4f2', '8468d8'],
    scene: ['goods', 'crafts', { wide: true, subject: 'lantern' }],
    line: '会被问“哪里买的”',
  },
]
