/*
 * Turns a table of cameras and events at scenic spots into broadcast records, with start and end
 * times counted from today. The days column decides the type, the address and the times.
 */
import { liveType } from '../../src/subjects/live/api'
import { inDays, table } from './entry'
import { entryAt } from './scenic'
import { filmOf, streamAt } from './videos'

// An activity begins so many days from now. A camera is always on.
const rows = table(
  ['name', 'spot', 'days', 'labels', 'intro'],
  `
# 澜川市
二号观景台 | 鲸歌崖 |  | 慢直播 | 正对日出，也正对鲸道
崖下沙滩 | 鲸歌崖 |  | 慢直播 | 看看潮水退到哪里了
南门栈道 | 鲸歌崖 |  | 慢直播 | 出发前看一眼人多不多
观鲸船今日巡航 | 鲸歌崖 | 0 | 直播 | 跟着向导找第一道水柱
崖上日出音乐会 | 鲸歌崖 | 3 | 直播 | 一把大提琴和一片海
去年的追鲸季 | 鲸歌崖 | -200 | 直播 | 九次跃出海面，全在这里
# 墨溪市
等桥 | 墨溪古镇 |  | 慢直播 | 雾散的时候最好看
墨溪放河灯 | 墨溪古镇 | 6 | 直播 | 一千盏灯过十六座桥
# 鹤汀市
观鸟屋 | 白鹤湿地 |  | 慢直播 | 请小声，它们在吃饭
`,
)

/** What the spots themselves broadcast. */
export const broadcasts = rows.map((row) => {
  const [data, , spot] = entryAt('media', row, { wide: true })
  // A blank cell becomes 0, the same as an event under way today: both get a stream and no times.
  // Only the raw text tells them apart, since '0' is truthy, which is why type tests row.days.
  const days = Number(row.days)
  return {
    ...data,
    title: data.name,
    subTitle: data.intro,
    coverUrl: data.cover,
    url: days < 0 ? filmOf(spot) : streamAt(spot),
    type: row.days ? liveType.activity : liveType.scenic,
    recommend: Number(row.rank === 0 || days === 3),
    ...(days !== 0 && {
      liveStartTime: inDays(days, '06:00:00'),
      liveEndTime: inDays(days, '08:00:00'),
    }),
  }
})
