/*
 * Builds the tour guides from a table with one row for a guide, grouped under city headings. A row
 * supplies the guide's own data, and the spot it names supplies the text and picture of the longer
 * introduction.
 */
import { entry, picture, table, viewOf, words } from './entry'
import { scenicNamed } from './scenic'

// "age" is a value of its dictionary.
const rows = table(
  ['name', 'portrait', 'sex', 'age', 'tags', 'spot', 'intro'],
  `
# 澜川市
陆听潮 | 22 | 0 | 2 | 金牌导游 海岸线 英语 | 鲸歌崖 | 在崖边带了十二年团，知道哪块石头上看日出不用排队。
许灯 | 1 | 1 | 3 | 老街 美食 夜游 | 百灯巷骑楼街 | 在骑楼下长大，每家小店的老板都叫得出小名。
# 汐屿市
海月 | 26 | 1 | 3 | 海岛 亲子 赶海 | 退潮滩 | 渔家的女儿，保证孩子的小桶不会空着回去。
# 云岫市
岳青 | 17 | 0 | 2 | 徒步 摄影 急救员 | 拾云顶 | 看一眼晚霞，就知道明早有没有云海。
# 墨溪市
苏砚秋 | 19 | 1 | 1 | 古镇 历史 书画 | 墨溪古镇 | 退休的历史老师，一座桥能讲四十分钟，没有人想走。
# 鹤汀市
白小苇 | 28 | 1 | 4 | 观鸟 研学 | 白鹤湿地 | 自带六副望远镜，说话比芦苇还轻。
# 棠湖市
唐远 | 18 | 0 | 3 | 骑行 赏花 | 棠湖 | 总骑在队伍最后，谁的链条掉了都不怕。
# 霁岭市
韩松 | 25 | 0 | 3 | 滑雪 雾凇 | 雾凇河谷 | 背包里永远多一副手套和一壶姜茶。
# 雁回市
石磊 | 30 | 0 | 1 | 峡谷 古道 | 雁回大峡谷 | 当过二十年护林员，每条岔路都走错过一次。
# 桂渡市
桂香 | 10 | 1 | 2 | 民俗 曲艺 | 千年渡 | 讲到高兴处会唱起来，不另收费。
# 星浦市
程星 | 13 | 0 | 4 | 观星 露营 | 观星台营地 | 白天话少，天黑以后什么都知道。
# 砚屏市
陶然 | 24 | 1 | 3 | 陶瓷 非遗 | 窑火古街 | 会拉坯，也会帮你看哪只碗值得背回家。
# 松澜市
江晓 | 32 | 1 | 2 | 日出 湿地 | 迎日角 | 负责凌晨四点把你叫醒，也负责让你不后悔。
`,
)

export const tourGuides = rows.map((row) => {
  const [data, rnd] = entry('person', row)
  // The cell has to hold the name of a spot, since the name, intro and view of that spot are used
  // below.
  const spot = scenicNamed(row.spot)
  // Fields are listed one by one, so a new column does not go out by itself. Cells are text, hence
  // the conversion of sex and age to numbers.
  return {
    id: data.id,
    name: data.name,
    areaCode: data.areaCode,
    image: picture('person', `guide-${row.portrait}`),
    sex: Number(row.sex),
    age: Number(row.age),
    guideTag: words(row.tags).map((name) => ({ name })),
    briefIntroduction: data.intro,
    introduce: `<p>常带的一站是${spot.name}。${spot.intro}</p><p><img src="${viewOf(spot, data.id, { wide: true })}" alt="${spot.name}"></p><p>半天、全天都可以约，一团不超过八人，请提前一天来电。</p>`,
    popularityValue: data.heat,
    browseTimes: rnd.whole(1200, 9000),
    collectionNum: rnd.whole(20, 300),
    phone: data.phone,
  }
})
