import dayjs from 'dayjs'
import type { RegisterField, RegisterTerms } from '../../src/subjects/activities/api'
import { inDays, picture, table, viewOf } from './entry'
import { entryAt } from './scenic'

// "from" and "to" are days from today.
const rows = table(
  ['name', 'from', 'to', 'spot', 'labels', 'intro'],
  `
# 澜川市
澜川鲜啤节 | 0 | 18 | 澜川啤酒花工坊 | 节庆 美食 | 一百二十个酒头同时打开，绕场一圈要走四十分钟，很少有人走完。
百灯巷灯会 | 26 | 41 | 百灯巷骑楼街 | 节庆 夜游 | 每户挂一盏自己做的灯，投票选出最丑的那盏，奖品也是灯。
# 汐屿市
开渔节 | 12 | 15 | 晒网村 | 节庆 民俗 | 千船齐发，岸上的人负责敲锣和等吃的。
灯塔音乐会 | -1 | 1 | 七星岛灯塔群 | 音乐 夜游 | 乐队在岛上，听众在船上，海风负责混响。
# 云岫市
云海摄影周 | 2 | 9 | 拾云顶 | 摄影 | 山顶设了热姜茶和充电桩，等云的人不会冷，也不会没电。
千级台阶登高会 | 30 | 30 | 松风寺 | 民俗 户外 | 一千零八级台阶，走一半也算数。
# 墨溪市
古镇长街宴 | 5 | 7 | 墨溪古镇 | 美食 民俗 | 三百张桌子首尾相接，坐下就是一家人。
孩子们的水墨展 | -20 | 25 | 洗砚美术馆 | 展览 亲子 | 最小的作者四岁，题目叫《妈妈和一团黑》。
# 鹤汀市
候鸟欢迎会 | -6 | 22 | 白鹤湿地 | 自然 亲子 | 不放音乐，不挂横幅，大家一起安静地等它们落下来。
苇编大赛 | 9 | 10 | 苇塘人家 | 手作 | 一小时，三根芦苇起头，编什么都行。
# 棠湖市
环湖骑行大会 | 16 | 16 | 棠湖 | 体育 户外 | 没有名次，只有终点的一碗银鱼羹。
海棠诗会 | -40 | -38 | 万亩海棠园 | 民俗 | 写一句诗换一篮海棠果，写得不好换两篮。
# 霁岭市
霁岭冰雪节 | -8 | 60 | 霁岭滑雪场 | 节庆 体育 | 夜滑、冰灯、雪地火锅，一直热闹到河开。
雪地萤火跑 | 6 | 6 | 林场小火车 | 体育 亲子 | 五公里，每人一盏头灯，远看像林子里的星星。
# 雁回市
峡谷徒步节 | 20 | 22 | 雁回大峡谷 | 户外 体育 | 四条路线，最短的一条给带孩子和带狗的人。
石屋村火塘夜话 | -2 | 12 | 石屋村 | 民俗 | 每晚一个老人讲一个故事，听完要自己添柴。
# 桂渡市
千年渡灯船巡游 | 0 | 14 | 千年渡 | 夜游 节庆 | 三十六条灯船，每一条讲一个渡口的故事。
桂花酒开坛日 | 34 | 35 | 桂花酒坊 | 美食 民俗 | 三年前封的酒，今天见面。
# 星浦市
流星雨之夜 | 3 | 4 | 观星台营地 | 自然 亲子 | 预计每小时一百二十颗，愿望请提前想好。
沙滩音乐节 | -35 | -33 | 银沙湾 | 音乐 | 三个舞台，一片海，不许穿鞋。
# 砚屏市
初一开窑日 | 11 | 11 | 窑火古街 | 非遗 手作 | 三十六座窑依次开门，第一只完整的碗送给现场年纪最小的人。
运河集市 | -4 | 31 | 运河埠头 | 市集 美食 | 摊位都在船上，讨价还价要靠嗓门。
# 松澜市
迎日提灯会 | 27 | 28 | 迎日角 | 节庆 民俗 | 提一盏灯笼来，天亮时一起吹灭。
天鹅湖静音音乐会 | 8 | 8 | 天鹅湖 | 音乐 自然 | 每人一副耳机，天鹅什么也听不见。
`,
)

/** Local activities, some over, some going on, most to come. */
export const activities = rows.map((row) => {
  const [data, , spot] = entryAt('local', row, { wide: true })
  // A feast shows its lights, everything else the place.
  const isFeast = /节庆|夜游|音乐/.test(row.labels)
  const cover = isFeast ? picture('activity', data.id, { wide: true }) : data.cover
  return {
    ...data,
    activityName: data.name,
    cover,
    avatar: cover,
    imgList: [cover, viewOf(spot, `${data.id}-1`, { wide: true })],
    sponsor: `${spot.areaName}文化和旅游局`,
    activityPlace: spot.name,
    aboutPlace: spot.intro,
    address: `${spot.areaName}${spot.name}`,
    startTime: inDays(Number(row.from), '09:00:00'),
    endTime: inDays(Number(row.to), '21:00:00'),
  }
})

type Activity = (typeof activities)[number]

export function descriptionOf({ startTime, endTime, address, aboutPlace, imgList }: Activity) {
  const days = new Set([startTime, endTime].map((time) => dayjs(time).format('M月D日')))
  return `<h3>时间和地点</h3><p>${[...days].join('至')}，9:00–21:00，在${address}。</p>
<p>${aboutPlace}</p><p><img src="${imgList[1]}" alt="${address}"></p>
<h3>来之前</h3><p>现场有饮水点和寄存处。车位不多，建议在游客集散中心乘旅游专线；遇大风大雨顺延一天。</p>`
}

const PLACES = 200
const COMPANY: RegisterField[] = [{ name: '同行人数', fields: 'companions' }]

/** Who may sign up, and when. Markets and exhibitions are open to all. */
export function termsOf({ name, labels, startTime, endTime, thumbsUpNum }: Activity) {
  const isNearlyFull = name === '澜川鲜啤节'
  return {
    activityName: name,
    registerDesc: '报名免费，每个账号限报一次。审核通过后，请在活动当天凭报名手机号到入口签到。',
    registerStatus: labels.some((label) => /市集|展览/.test(label.name)) ? 0 : 1,
    registerStartTime: dayjs(startTime).subtract(3, 'week').format('YYYY-MM-DD 00:00:00'),
    registerEndTime: endTime,
    registerNum: PLACES,
    registeredNum: isNearlyFull ? PLACES - 1 : thumbsUpNum % (PLACES / 2),
    registerIdNumber: isNearlyFull ? 1 : 0,
    registerAdd: isNearlyFull ? JSON.stringify(COMPANY) : undefined,
  } satisfies RegisterTerms
}
