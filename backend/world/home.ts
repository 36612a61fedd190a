/*
 * Assembles what a city's home tab shows: landscapes, service icons and recommended tiles, besides
 * the advert at launch and an optional popup. The tables hold one city's rows under its heading,
 * and inCity picks them by area code. Targets are written by name and turned into jumps by jumpTo
 * or themeNamed, both of which throw on a name they don't know. For the city tables that happens
 * when a function here is called, for launchAdvert as soon as the module loads.
 */
import type { HomePopup } from '../../src/subjects/home/api'
import type { Property, Shortcut } from '../../src/subjects/properties/readers'
import { jumpTo, world } from '.'
import { pageJump } from './appPages'
import { cityOf, type SampleCity } from './cities'
import { type Kind, picture, table, viewOf, words } from './entry'
import { captioned, image } from './images'
import { pageIdOf, themes } from './layouts/themes'
import { poster, toPage } from './layouts/widgets'
import type { Scenic } from './scenic'

// The first service of each city is what people come for.
const services = table(
  ['name', 'icon', 'spot', 'pages'],
  `
# 澜川市
看海 | waves | 鲸歌崖 | 景区 美食 住宿 活动 攻略 非遗 逛逛 影像 出行
# 汐屿市
赶海 | shrimp | 退潮滩 | 景区 住宿 美食 攻略 影像 逛逛
# 云岫市
云海 | cloud-sun | 拾云顶 | 景区 住宿 攻略 美食 影像 出行
# 墨溪市
古镇 | boat | 墨溪古镇 | 景区 非遗 攻略 住宿 美食 逛逛
# 鹤汀市
观鸟 | bird | 白鹤湿地 | 景区 影像 美食 攻略 路线
# 棠湖市
骑行 | bicycle | 棠湖 | 路线 景区 活动 美食 住宿 攻略
# 霁岭市
滑雪 | person-simple-ski | 霁岭滑雪场 | 景区 住宿 活动 美食 攻略 影像 出行
# 雁回市
徒步 | boot | 雁回大峡谷 | 路线 景区 攻略 住宿 美食 红色足迹
# 桂渡市
夜游 | moon-stars | 千年渡 | 景区 美食 活动 住宿 非遗 攻略 逛逛
# 星浦市
观星 | shooting-star | 观星台营地 | 景区 住宿 路线 美食 攻略 活动
# 砚屏市
开窑 | fire | 窑火古街 | 非遗 景区 美食 攻略 活动 逛逛 红色足迹
# 松澜市
天鹅 | feather | 天鹅湖 | 景区 住宿 影像 美食 攻略 路线
`,
)

/**
 * kind and name together must match an entry of world exactly; text is just the short caption
 * drawn on the tile.
 */
const menus = table(
  ['text', 'kind', 'name'],
  `
# 澜川市
追日出 | strategy | 鲸歌崖日出，我替你踩好了点
鲜啤节 | local | 澜川鲜啤节
逛骑楼 | scenic | 百灯巷骑楼街
蟹黄包 | delicious | 灯笼蟹黄包
# 汐屿市
七灯塔 | scenic | 七星岛灯塔群
赶海去 | strategy | 赶海新手第一次就满载而归
开渔节 | local | 开渔节
听号子 | culture | 渔民号子
# 云岫市
等云来 | strategy | 什么时候去能看到云海？我蹲了八十次
泡暖泉 | scenic | 暖泉谷
访古寺 | scenic | 松风寺
石锅鸡 | delicious | 松菌石锅鸡
# 墨溪市
雾里走 | strategy | 墨溪古镇，请在早上六点醒来
长街宴 | local | 古镇长街宴
听竹海 | scenic | 万竿竹海
一方砚 | culture | 一方砚的诞生
# 鹤汀市
迎候鸟 | local | 候鸟欢迎会
坐摇橹 | scenic | 芦花渡
学苇编 | culture | 苇编
河鲜锅 | delicious | 芦苇荡河鲜锅
# 棠湖市
骑一圈 | strategy | 环湖三十二公里，孩子也能骑完
看海棠 | scenic | 万亩海棠园
去采莲 | scenic | 莲渡村
海棠酥 | delicious | 海棠果酱酥
# 霁岭市
冰雪节 | local | 霁岭冰雪节
看雾凇 | scenic | 雾凇河谷
小火车 | scenic | 林场小火车
铁锅炖 | delicious | 炉火铁锅炖
# 雁回市
走峡谷 | scenic | 雁回大峡谷
石头村 | strategy | 在石头村住两天，什么也不做
古驿道 | scenic | 古驿道
烤羊排 | delicious | 石板烤羊排
# 桂渡市
灯船夜 | local | 千年渡灯船巡游
闻桂花 | scenic | 金桂山
封坛酒 | scenic | 桂花酒坊
酿圆子 | delicious | 桂花酿圆子
# 星浦市
数星星 | strategy | 带孩子看一次真正的银河
踩葡萄 | scenic | 葡园酒庄
流星雨 | local | 流星雨之夜
银沙湾 | scenic | 银沙湾
# 砚屏市
画青花 | scenic | 青花工坊
初一窑 | local | 初一开窑日
运河船 | scenic | 运河埠头
缸炉饼 | delicious | 运河缸炉烧饼
# 松澜市
看天鹅 | strategy | 冬天去松澜，和一万只天鹅过周末
迎日角 | scenic | 迎日角
泡海泉 | scenic | 潮汐温泉
海草房 | scenic | 海草房村
`,
)

/**
 * Without an area code nothing matches and the result is empty, so callers need no check of their
 * own.
 */
const inCity = <T extends { city: SampleCity }>(rows: T[], areaCode?: string) =>
  rows.filter((row) => row.city.areaCode === areaCode)

/**
 * Colours are bare hex digits, because a leading # would begin the fragment of the address and cut
 * off the second colour.
 */
const tile = (icon: string, [from, to]: [string, string]) =>
  image(`/menu/${icon}.svg?color=${from}&to=${to}`)

/**
 * The words in the pages column of services end up here, so each must be the name of a theme. The
 * fields of the jump are spread beside name and icon, which makes the shortcut itself the target.
 */
function themeNamed(name: string, areaCode?: string): Shortcut {
  const theme = themes.find((one) => one.name === name)
  if (!theme) throw new Error(`No page is called ${name}`)
  return { name, icon: tile(theme.icon, theme.colors), ...toPage(pageIdOf(theme, areaCode), name) }
}

/** The landscape that a city is known for, upright. */
const landscape = (spot: Scenic) => viewOf(spot, `${spot.id}-home`, { tall: true })

export function coverOf(areaCode: string): string {
  // The first entry in the order of world wins, the same spot and picture that lead the city's
  // banners.
  const spot = world.scenic.find((one) => one.areaCode === areaCode)
  return spot ? landscape(spot) : ''
}

/** Landscapes, services and recommendations at the head of a city's home tab. */
export function homeConfigOf(areaCode?: string): Property<'homeConfig'> {
  const spots = world.scenic.filter((spot) => spot.areaCode === areaCode)
  // A city whose id ends in 1 shows up to four landscapes and the others up to three; an unknown
  // area falls back to three as well.
  const count = (cityOf(areaCode)?.id ?? '').endsWith('1') ? 4 : 3
  // The order of serviceList is the city's own attraction, then 社区, then the themes as listed. All
  // of it hangs on the services row, so an area without one gets no icons at all, not even 社区.
  return {
    bannerList: spots.slice(0, count).map((spot) => ({
      image: landscape(spot),
      jump: jumpTo('scenic', spot.name),
    })),
    serviceList: inCity(services, areaCode).flatMap((row) => [
      {
        name: row.name,
        icon: tile(row.icon, ['5fdcea', '2fa8d0']),
        ...jumpTo('scenic', row.spot),
      },
      { name: '社区', icon: tile('planet', ['ffb0a0', 'f2694a']), ...pageJump('社区') },
      ...words(row.pages).map((name) => themeNamed(name, areaCode)),
    ]),
    menuList: inCity(menus, areaCode).map(({ text, kind, name }) => {
      // The cast is needed because table cells are plain text; a wrong kind or name shows up here
      // at run time, not in the type check.
      const jump = jumpTo(kind as Kind, name)
      return { icon: poster(picture('banner', jump.sourceId), 110, 49, { title: text }), ...jump }
    }),
  }
}

export const launchAdvert: Property<'appOpenPage'> = {
  isOpenBack: true,
  countdown: 3,
  banner: {
    img: captioned(picture('advert', '3', { time: 'dawn' }), ['山海有约', '十二座城，等你慢慢走']),
    jump: jumpTo('local', '澜川鲜啤节'),
  },
}

/**
 * A slash separates the lines of a caption, since the upright bar already separates the columns.
 */
const popups = table(
  ['activity', 'picture', 'lines'],
  `
# 霁岭市
霁岭冰雪节 | 1 | 冰雪节开板啦/夜滑 · 冰灯 · 雪地火锅/点开看活动安排
# 桂渡市
千年渡灯船巡游 | 3 | 灯船今晚出发/三十六条船，一江灯火/点开看巡游时间
`,
)

/**
 * One popup at most is shown: a second row for the same city would be ignored, and a city without
 * a row gets undefined.
 */
export function popupOf(areaCode?: string): HomePopup | undefined {
  const [row] = inCity(popups, areaCode)
  if (!row) return undefined
  const { type, sourceId: srcId } = jumpTo('local', row.activity)
  const popupImg = captioned(picture('popup', row.picture), row.lines.split('/'))
  return { popupImg, type, srcId }
}
