/*
 * Builds the cultural stories of the cities from one table when the module loads. `table` checks
 * the cells and ties each row to the city heading above it, `entry` adds the common fields, and
 * `viewOf` draws the pictures from the view column.
 */
import { entry, table, viewOf } from './entry'
import { resourceLabels } from './labels'

/**
 * The order of the rows within a city matters, since `entry` derives heat from the rank: the first
 * row gets 1000 plus up to 110, the second 880 plus up to 110, so the two never swap. A heading
 * that names no known city, or a row without exactly four cells, throws while loading.
 */
const rows = table(
  ['name', 'view', 'labels', 'intro'],
  `
# 澜川市
骑楼上的百年灯火 | scenic/watertown night | 老街记忆 | 点灯人一共传了五代，如今他用手机开灯，但仍然每晚走完整条街。
一朵啤酒花的远行 | village/fields dawn | 工业记忆 | 从一粒漂洋过海的种子，到一座城市的夏天。
# 汐屿市
渔民号子 | culture/drum | 非遗 戏曲音乐 | 没有谱子，浪有多高，调就有多高。
灯塔守望者的航海日志 | scenic/coast night | 人物 | 三千页手写日志，几乎每一页都以“今夜平安”结尾。
# 云岫市
松风寺壁画里的云 | scenic/temple dawn | 古迹 | 画工把山里的三十六种云都画了下来，气象站的人来对过，一朵不差。
采药人的歌 | scenic/mountains dusk | 非遗 戏曲音乐 | 唱给山听的歌，为了告诉同伴：我还在这里。
# 墨溪市
一方砚的诞生 | course/calligraphy | 非遗 手艺 | 选石、下料、开池、打磨，十一道工序，急不得的那道叫“养”。
竹纸：七十二道水 | course/painting | 非遗 手艺 | 一根竹子要洗七十二次澡，才变成一张能写信的纸。
# 鹤汀市
苇编 | culture/loom | 非遗 手艺 | 三根芦苇起头，一双手收尾，中间是一整个冬天。
人与鹤的约定 | scenic/lake dawn | 自然故事 | 村里人约好，鹤来的时候不放鞭炮，过年也不放。
# 棠湖市
海棠花神会 | culture/umbrella | 民俗 | 花开那天，家家在枝头系一条红绳，替花挡风，也替自己许愿。
采莲曲 | culture/fan | 戏曲音乐 | 调子随着桨走，快不了，也慢不了。
# 霁岭市
林场人的冬天 | scenic/snow dusk | 人物 | 他们把伐木的斧子挂在墙上，改用它来劈柴待客。
冰灯 | scenic/snow night | 非遗 手艺 | 水桶冻一夜，倒出来，点上蜡烛，黑夜就有了一扇窗。
# 雁回市
石头会唱歌 | culture/bell | 手艺 民俗 | 石屋村的石匠能敲出一支曲子，每户门前的台阶音高都不同。
古驿道上的信 | scenic/mountains dawn | 老街记忆 | 一封走了四十天的家书，如今陈列在它没能到达的那座驿站。
# 桂渡市
船家三弦 | course/zither | 非遗 戏曲音乐 | 一根弦唱天气，一根弦唱生意，一根弦唱心事。
封坛 | culture/vase | 民俗 | 孩子出生那年封一坛桂花酒，等到成家那天打开。
# 星浦市
渔民的星图 | scenic/coast dusk | 自然故事 | 没有罗盘的年代，他们靠十九颗星回家。
酿酒师的四季 | village/fields dusk | 人物 手艺 | 春天剪枝，夏天等，秋天忙，冬天尝。
# 砚屏市
开窑 | culture/vase | 非遗 手艺 | 一千三百度烧三天，降温三天，打开窑门的那一刻，谁也不敢说话。
运河小调 | scenic/watertown dusk | 戏曲音乐 | 船工从南唱到北，词越来越咸，调越来越宽。
# 松澜市
海草苫顶 | village/hamlet day | 非遗 手艺 | 全省会苫海草房的匠人还有十一位，最年轻的二十六岁。
迎日 | culture/papercut | 民俗 | 每年第一天，全村人提着灯笼去岬角，把太阳接回家。
`,
)

export const cultures = rows.map((row) => {
  const [data] = entry('culture', row)
  // The empty suffix asks for the very picture of the cover, so the gallery opens with it; the
  // other two ids draw variations of the same view.
  return {
    ...data,
    cover: viewOf(row, data.id),
    img: ['', '-1', '-2'].map((more) => viewOf(row, data.id + more)),
    labelResourceVos: resourceLabels(data.labels),
  }
})
