/*
 * Builds the themed routes from a text table, turning spot names into spots and giving each theme
 * ids for its two pages. A misspelt spot stops the loading, because scenicNamed throws.
 */
import { table, viewOf, words } from './entry'
import { scenicNamed } from './scenic'

const rows = table(
  ['name', 'tag', 'introduction', 'spots', 'pace', 'shop', 'wares', 'guides'],
  `
# 雁回市
古驿道上 | 徒步 古道 山村 | 石板上的马蹄印有一寸深 | 古驿道 雁回大峡谷 石屋村 | 每十里一座驿站 | 驿站小铺 | 背得动的，和寄得走的 | 徒步 慢旅行
# 松澜市
追着日出走 | 海岸 自驾 摄影 | 全省最早的光，都落在这条路上 | 迎日角 天鹅湖 海草房村 潮汐温泉 | 闹钟请调到五点 | 渔港小铺 | 早上上岸，中午寄出 | 日出 摄影
# 砚屏市
窑火与运河 | 手作 古镇 亲子 | 一只碗，从泥土走到码头 | 窑火古街 青花工坊 运河埠头 | 顺着水走就对了 | 窑口小铺 | 碗底都有作者的名字 | 亲子 慢旅行
# 霁岭市
往雪深处去 | 冰雪 森林 火炉 | 越冷的地方，锅里越热 | 雾凇河谷 霁岭滑雪场 林场小火车 | 手套多带一双 | 林场小铺 | 冬天用得上的 | 冬天 亲子
`,
)

/** Each theme has a small site: two laid-out pages, and its places on the guide map. */
export const themedRoutes = rows.map((row, index) => {
  const spots = words(row.spots).map(scenicNamed)
  // `tag` and `spots` come after the spread to replace their text cells. Page ids go in pairs,
  // 5701 and 5702, then 5703 and 5704, so they never collide.
  return {
    ...row,
    id: String(3610001 + index),
    tag: words(row.tag),
    spots,
    cover: viewOf(spots[0], row.name, { wide: true }),
    indexSourceId: String(5701 + 2 * index),
    shopSourceId: String(5702 + 2 * index),
  }
})

/**
 * Compares as text, so a number and a string id both find the theme.
 */
export const themeWith = (id: unknown) => themedRoutes.find((theme) => theme.id === String(id))
