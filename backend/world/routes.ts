/*
 * Builds the self-guided routes from a table in which one cell holds the whole plan. Names stay in
 * `plan`, and daysOf turns them into scenic spots when it is called, so a misspelt spot fails
 * there and not while this list is built.
 */
import { entry, table, words } from './entry'
import { scenicNamed } from './scenic'

// A "/" among the spots is a night.
const rows = table(
  ['name', 'labels', 'spots', 'intro'],
  `
# 澜川市
澜川一日：从日出走到点灯 | 城市漫步 | 鲸歌崖 千帆水上运动中心 百灯巷骑楼街 | 看海、出海、上岸吃饭，最后一盏灯亮起时正好散步消食。
山海七日大环线 | 自驾 深度游 | 鲸歌崖 百灯巷骑楼街 / 七星岛灯塔群 退潮滩 晒网村 / 迎日角 天鹅湖 / 银沙湾 观星台营地 / 松风寺 拾云顶 暖泉谷 / 墨溪古镇 万竿竹海 / 金桂山 千年渡 | 一周把全省最好的海和山串起来，每天开车不超过三小时。
# 汐屿市
跳岛两日：七座灯塔七种颜色 | 海岛 | 七星岛灯塔群 / 退潮滩 晒网村 | 第一天看塔，第二天赶海，晚上听渔民号子。
# 云岫市
云海温泉两日 | 山岳 温泉 | 松风寺 拾云顶 / 拾云顶 暖泉谷 | 先把腿走酸，再把自己泡软。
# 墨溪市
水墨三日慢行 | 古镇 手作 | 墨溪古镇 洗砚美术馆 / 墨溪古镇 万竿竹海 竹里村 / 竹里村 | 走得慢的人，画得更好。
# 鹤汀市
候鸟周末 | 亲子 自然 | 候鸟博物馆 白鹤湿地 / 芦花渡 苇塘人家 | 先认识它们，再去拜访它们。
# 棠湖市
环湖骑行一日 | 骑行 | 棠湖 万亩海棠园 莲渡村 | 三十二公里，五根冰棍，一身花瓣。
# 霁岭市
冰雪三日：滑、看、炖 | 冰雪 亲子 | 霁岭滑雪场 / 雾凇河谷 林场小火车 / 霁岭滑雪场 | 白天滑雪，清晨看雾凇，晚上围着铁锅。
# 雁回市
古驿道徒步三日 | 徒步 | 雁回大峡谷 石屋村 / 石屋村 古驿道 / 古驿道 | 走一段当年送信人的路，最后一天给自己寄封信。
# 桂渡市
桂香夜航一日 | 夜游 | 金桂山 桂花酒坊 千年渡 | 香味引路，灯火收尾。
# 星浦市
星空海岸五日 | 自驾 亲子 | 银沙湾 / 葡园酒庄 观星台营地 / 星河科技馆 银沙湾 / 银沙湾 天鹅湖 / 迎日角 | 白天追浪，晚上追星，最后一天追日出。
# 砚屏市
运河非遗两日 | 手作 古镇 | 窑火古街 青花工坊 / 青花工坊 运河埠头 | 亲手画一只碗，再坐船去听一支小调。
# 松澜市
东海岸五日自驾 | 自驾 海岛 | 迎日角 天鹅湖 / 海草房村 潮汐温泉 / 潮汐温泉 银沙湾 / 葡园酒庄 观星台营地 / 银沙湾 | 沿着海岸线一路向西，每天换一片海。
`,
)

/** Self-guided routes. */
export const routes = rows.map((row) => {
  const [data] = entry('tour', row)
  // Cut into days first, then into names: 松风寺 拾云顶 / 拾云顶 暖泉谷 gives two lists and a playDays of 2. A
  // spot may appear on two days, and a plan without a slash is one day.
  const plan = row.spots.split('/').map(words)
  return {
    ...data,
    imgUrl: data.cover,
    introduce: data.intro,
    labelVos: data.labels.map(({ id, name }) => ({ id, name })),
    playDays: plan.length,
    plan,
  }
})

/** The spots of each day. */
export const daysOf = ({ plan }: { plan: string[][] }) =>
  plan.map((names) => names.map(scenicNamed))
