/*
 * Lists the authors of the sample content and finds them by name.
 */
import { entry, table } from './entry'

const rows = table(
  ['name', 'labels', 'intro'],
  `
# 澜川市
阿澜爱看海 | 摄影 | 住在百灯巷，拍了九年同一片海。
骑楼下的猫 | 美食 | 专找三张桌子以下的小店。
# 汐屿市
赶海人老周 | 渔家 | 潮汐表背得比电话号码熟。
# 云岫市
云上小满 | 徒步 | 一年上山八十次，看到云海四十一次。
# 墨溪市
画船听雨 | 手作 | 学过十年水墨，现在给古镇画地图。
# 鹤汀市
候鸟观察员小苇 | 自然 | 能从叫声里分出十七种鸟。
# 棠湖市
骑车去棠湖 | 骑行 | 环湖一圈一小时零九分，还想再快一点。
# 霁岭市
雪板上的阿霁 | 滑雪 | 滑雪教练，擅长教害怕的人。
# 雁回市
石头村民宿阿芸 | 民宿 | 在石屋村守着一个火塘和两只狗。
# 桂渡市
撑船的小桂 | 民俗 | 白天撑船，晚上唱三弦。
# 星浦市
数星星的老马 | 观星 | 带一千多个孩子认过银河。
# 砚屏市
窑边陈师傅 | 非遗 | 拉坯三十四年，手比尺子准。
# 松澜市
天鹅湖守望者 | 摄影 | 每年和天鹅一起搬家。
带娃去松澜 | 亲子 | 两个孩子的妈妈，行李永远只有一个箱子。
`,
)

/** Those who write the guides and film the short videos. */
export const people = rows.map((row) => {
  // entry returns several values and only the first, the record, is needed. The cover doubles as
  // the avatar.
  const [data] = entry('person', row)
  return { ...data, avatar: data.cover }
})

/**
 * Throws on an unknown name, so a misspelt author stops at once and callers need no check for
 * undefined.
 */
export const personNamed = (name: string) => {
  const found = people.find((person) => person.name === name)
  if (!found) throw new Error(`Nobody is called ${name}`)
  return found
}
