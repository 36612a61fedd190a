/*
 * Builds four lists: official videos, short videos of visitors, those of one creator with their
 * audit states, and media, which are web pages, live pictures and streams. Each starts as a text
 * table whose rows go through entryAt, which returns the common data, a source of numbers and the
 * row's spot. Visitors' and creator's videos share one builder and so have the same basic shape.
 * Official videos and replays choose their film by the landscape of the spot.
 */
import { type Author, audits, creator, publishedBy } from './authors'
import { type Row, table } from './entry'
import { image, panorama } from './images'
import { placeLabels, resourceLabels } from './labels'
import { personNamed } from './people'
import { entryAt, type Scenic } from './scenic'
import { topicsOf } from './topics'

const officialRows = table(
  ['name', 'spot', 'labels', 'intro'],
  `
# 澜川市
澜川，一座会发光的港 | 百灯巷骑楼街 | 城市形象 | 从凌晨的渔船到深夜的灯笼，四分钟走完一天。
啤酒花开的声音 | 澜川啤酒花工坊 | 纪录片 | 把麦克风放进花田，录到了夏天。
# 汐屿市
七星岛的一天 | 七星岛灯塔群 | 海岛 | 七座灯塔，同一时刻，七种天气。
退潮之后 | 退潮滩 | 纪录片 | 海水退去的六个小时里，谁在忙碌？
# 云岫市
云海延时：从黑夜到金色 | 拾云顶 | 风光 | 三百个清晨，剪成九十秒。
松风寺的四季 | 松风寺 | 风光 | 同一扇门，四种颜色。
# 墨溪市
墨溪古镇航拍 | 墨溪古镇 | 风光 古镇 | 从空中看，溪是一笔没有断的墨。
一张竹纸的旅程 | 竹里村 | 非遗 | 从山里到你手里，七十二道水。
# 鹤汀市
白鹤归来 | 白鹤湿地 | 纪录片 自然 | 摄制组在芦苇里蹲了四十一天。
芦花飞的时候 | 芦花渡 | 风光 | 风大的那天，整片湿地都在下雪。
# 棠湖市
海棠花开十二天 | 万亩海棠园 | 风光 | 每天同一个机位，看花从山脚开到山顶。
骑一圈棠湖 | 棠湖 | 运动 | 第一视角，三十二公里，附赠风声。
# 霁岭市
雪道第一视角：黑钻六分钟 | 霁岭滑雪场 | 运动 冰雪 | 建议坐着看。
雾凇是怎么来的 | 雾凇河谷 | 科普 自然 | 零下二十度，河水讲给你听。
# 雁回市
峡谷里的大雁 | 雁回大峡谷 | 自然 纪录片 | 它们每年都走同一条缝。
石头会唱歌：石屋村的石匠 | 石屋村 | 人物 | 他敲了一辈子石头，今天敲了一支曲子。
# 桂渡市
千年渡夜航全程 | 千年渡 | 城市形象 | 四十分钟不剪辑，适合放在睡前。
桂花酒的三年 | 桂花酒坊 | 非遗 美食 | 从封坛到开坛，孩子长高了十七厘米。
# 星浦市
银河从帐篷顶上流过 | 观星台营地 | 风光 自然 | 抬头就能看见的一条河。
踩葡萄教学片 | 葡园酒庄 | 美食 亲子 | 重点是笑，其次是左脚。
# 砚屏市
开窑 | 窑火古街 | 非遗 | 门开的那一刻，所有人都屏住了呼吸。
运河小调：最后一位唱船人 | 运河埠头 | 人物 非遗 | 他说不是最后一位，孙女刚学会第一句。
# 松澜市
迎着太阳的人 | 迎日角 | 人物 | 渔民、晨跑者、早餐摊主，和同一个日出。
天鹅起飞需要跑几步 | 天鹅湖 | 科普 自然 | 答案是十四步，胖一点的十七步。
`,
)

/**
 * The name may contain a folder: "coast" leads to /media/coast.mp4, and "short/" with a spot's id
 * to a file in that folder.
 */
const film = (name: string) => image(`/media/${name}.mp4`)

/**
 * The address depends on the spot alone, so the live picture and the stream at 鲸歌崖 share one.
 */
export const streamAt = (spot: Scenic) => image(`/media/live/${spot.id}.m3u8`)

/** The film that comes nearest to the landscape of a spot. */
export function filmOf({ view }: Scenic) {
  // The order decides: a view that starts with "scenic" and also contains "coast" gets the coast
  // film, not the mountains.
  if (view.includes('coast')) return film('coast')
  return film(view.startsWith('scenic') ? 'mountains' : 'village')
}

/** Official videos. */
export const videos = officialRows.map((row) => {
  // Covers are wide here, while short videos ask for tall ones. The publisher is the city without
  // its 市: 澜川市 becomes 澜川文旅.
  const [data, rnd, spot] = entryAt('video', row, { wide: true })
  return {
    ...data,
    imgUrl: data.cover,
    url: filmOf(spot),
    playNumber: rnd.whole(800, 96000),
    detailProfile: data.intro,
    publishName: `${data.areaName.replace('市', '')}文旅`,
    labelList: placeLabels(data.labels),
  }
})

/**
 * These rows have an author in place of an intro; the builder below makes the text from the
 * video's name and the spot's intro.
 */
const shortRows = table(
  ['name', 'spot', 'labels', 'author'],
  `
# 澜川市
等了九天，等到一只跃出海面的鲸 | 鲸歌崖 | 看海 | 阿澜爱看海
老板说只卖三十笼，我是第二十九个 | 百灯巷骑楼街 | 探店 | 骑楼下的猫
# 汐屿市
潮水退了，快来捡晚饭 | 退潮滩 | 赶海 | 赶海人老周
螃蟹：你不要过来啊 | 退潮滩 | 赶海 搞笑 | 赶海人老周
# 云岫市
云从脚下淹过来的十五秒 | 拾云顶 | 风景 | 云上小满
和山顶的猫一起等日出 | 拾云顶 | 萌宠 风景 | 云上小满
# 墨溪市
这条船开进了画里 | 墨溪古镇 | 风景 | 画船听雨
一分钟画完墨溪的早晨 | 墨溪古镇 | 手作 | 画船听雨
# 鹤汀市
它在练习起飞，摔了三次 | 白鹤湿地 | 萌宠 自然 | 候鸟观察员小苇
芦苇荡里的迷路指南 | 芦花渡 | 自然 | 候鸟观察员小苇
# 棠湖市
环湖骑到一半，下花瓣雨了 | 棠湖 | 骑行 风景 | 骑车去棠湖
冰棍比我先到终点 | 棠湖 | 骑行 搞笑 | 骑车去棠湖
# 霁岭市
教我妈滑雪的第一天 | 霁岭滑雪场 | 滑雪 搞笑 | 雪板上的阿霁
泼水成冰，一次就成 | 雾凇河谷 | 冰雪 | 雪板上的阿霁
# 雁回市
火塘边的两只狗在打呼噜 | 石屋村 | 萌宠 | 石头村民宿阿芸
走玻璃栈道时，我爸说他不怕 | 雁回大峡谷 | 搞笑 | 石头村民宿阿芸
# 桂渡市
今晚的江，全是星星 | 千年渡 | 夜景 | 撑船的小桂
爷爷教我第一句三弦 | 渡头曲艺馆 | 非遗 | 撑船的小桂
# 星浦市
孩子第一次看见土星的表情 | 观星台营地 | 观星 亲子 | 数星星的老马
帐篷外面是银河 | 观星台营地 | 观星 风景 | 数星星的老马
# 砚屏市
拉坯三十四年，今天翻车了 | 窑火古街 | 手作 搞笑 | 窑边陈师傅
开窑！这只碗我要留给女儿 | 窑火古街 | 非遗 手作 | 窑边陈师傅
# 松澜市
一万只天鹅同时醒来 | 天鹅湖 | 自然 风景 | 天鹅湖守望者
两岁半的她对着太阳说早安 | 迎日角 | 亲子 | 带娃去松澜
`,
)

/**
 * These rows are built without an index. Moved into the table above, those at even positions would
 * also join the large topic.
 */
const moreShortRows = table(
  ['name', 'spot', 'labels', 'author'],
  `
# 澜川市
浪打上来的时候，崖真的在唱歌 | 鲸歌崖 | 风景 | 阿澜爱看海
凌晨五点，整片海都是我的 | 鲸歌崖 | 风景 摄影 | 阿澜爱看海
百灯巷亮灯的那一秒 | 百灯巷骑楼街 | 夜景 摄影 | 阿澜爱看海
跟八十岁的阿婆学扎灯笼 | 百灯巷骑楼街 | 手作 | 骑楼下的猫
带两个孩子去崖上等鲸 | 鲸歌崖 | 亲子 | 带娃去松澜
`,
)

/**
 * The index serves only to choose topics: an even one adds the large topic, an odd one does not.
 * The default of 1 thus keeps a video out of it. The author's fields are spread after the common
 * data and win where names coincide. The profile is the video's name and the first sentence of the
 * spot's intro, up to its first 。.
 */
function shortVideoOf(row: Row<'name' | 'spot' | 'labels'>, author: Author, index = 1) {
  const [data, rnd, spot] = entryAt('ugcvideo', row, { tall: true })
  return {
    ...data,
    ...publishedBy(author),
    indexImg: data.cover,
    // All videos of a spot show one film.
    url: film(`short/${spot.id}`),
    detailProfile: `${data.name}。${spot.intro.split('。')[0]}。`,
    locationName: spot.name,
    labelResourceVos: resourceLabels(data.labels),
    topicLabel: topicsOf(data, index),
    duration: rnd.whole(9, 58),
  }
}

/** Short videos of the visitors. */
export const shortVideos = [
  ...shortRows.map((row, index) => shortVideoOf(row, personNamed(row.author), index)),
  ...moreShortRows.map((row) => shortVideoOf(row, personNamed(row.author))),
]

/**
 * The audit cell is a key of the audit states, whose fields are laid over the finished video last.
 */
const creatorRows = table(
  ['name', 'spot', 'labels', 'audit'],
  `
# 云岫市
山顶的风，替我翻了一页书 | 拾云顶 | 风景 | approved
# 鹤汀市
芦花落在船头的声音 | 芦花渡 | 自然 | approved
# 雁回市
峡谷里喊一声，回来三声 | 雁回大峡谷 | 徒步 | approved
# 松澜市
天鹅排队过马路 | 天鹅湖 | 自然 | pending
# 墨溪市
雨里的墨溪，镜头起雾了 | 墨溪古镇 | 风景 | rejected
# 桂渡市
江边这间房，报我名字打折 | 千年渡 | 夜景 | stopped
`,
)

/** What the user of 13800000001 has filmed: something in each audit state. */
export const creatorVideos = creatorRows.map((row) => ({
  ...shortVideoOf(row, creator),
  ...audits[row.audit],
}))

// Kind "1" is a web page, "2" a live picture, "3" a stream, which starts so many hours from now.
const mediaRows = table(
  ['name', 'spot', 'kind', 'hours', 'labels', 'intro'],
  `
# 澜川市
鲸歌崖实时画面 | 鲸歌崖 | 2 |  | 慢直播 | 全天对着海，偶尔有鲸。
跟着船老大出海 | 晒网村 | 3 | -0.2 | 直播 | 今天的第一网，弹幕决定卖给谁。
崖顶守鲸人开讲 | 鲸歌崖 | 3 | 0.05 | 直播 | 守了二十年海的人，教你从一道水柱认出一头鲸。
# 汐屿市
灯塔三百六十度 | 七星岛灯塔群 | 1 |  | VR | 站到灯室里，自己转一圈。
# 云岫市
拾云顶云海实时画面 | 拾云顶 | 2 |  | 慢直播 | 出发前先看一眼，有云再来。
# 墨溪市
墨溪古镇全景漫游 | 墨溪古镇 | 1 |  | VR | 十六座桥，一座一座走过去。
# 鹤汀市
白鹤湿地夜间直播 | 白鹤湿地 | 3 | 3 | 直播 自然 | 红外镜头下，看鹤怎么睡觉。
清晨数鹤 | 白鹤湿地 | 3 | -6 | 直播 自然 | 今天数到三千零一只，回放正在剪。
# 棠湖市
海棠园花期实时画面 | 万亩海棠园 | 2 |  | 慢直播 | 花开到哪一排，一眼便知。
# 霁岭市
霁岭滑雪场全景漫游 | 霁岭滑雪场 | 1 |  | VR 冰雪 | 先把二十一条雪道认一遍。
# 雁回市
峡谷徒步直播回放 | 雁回大峡谷 | 3 | -52 | 直播 户外 | 四公里栈道，主播喘了三点五公里。
# 桂渡市
千年渡灯船巡游直播 | 千年渡 | 3 | 27 | 直播 夜游 | 江上看灯，掌上看全景。
# 星浦市
流星雨之夜 | 观星台营地 | 3 | 76 | 直播 自然 | 许愿请发在弹幕里，向导会念出来。
# 砚屏市
窑火古街全景漫游 | 窑火古街 | 1 |  | VR 非遗 | 可以走进还在烧的那座窑，不烫。
# 松澜市
迎日角日出实时画面 | 迎日角 | 2 |  | 慢直播 | 全省最早的那一缕，每天准时。
`,
)

/** Web pages, live pictures and streams. */
export const media = mediaRows.map((row) => {
  const [data, , spot] = entryAt('media', row, { wide: true })
  const isStream = row.kind === '3'
  // Negative hours lie in the past: -0.2 is a start twelve minutes ago, 0.05 one in three minutes.
  // Only streams use the number; the other kinds leave the cell empty.
  const hours = Number(row.hours)
  // A replay exists once the start is more than 24 hours back: the stream at -52 has one, the one
  // at -6 has an empty address. Spreading false adds nothing, so the other kinds lack the stream
  // fields altogether. The live status is 1 for live pictures only; a stream has 0 whatever its
  // start.
  return {
    ...data,
    imgUrl: data.cover,
    detailProfile: data.intro,
    labelList: placeLabels(data.labels),
    resourceType: row.kind,
    title: data.name,
    coverUrl: data.cover,
    url: row.kind === '1' ? panorama(data.id) : streamAt(spot),
    liveStatus: row.kind === '2' ? 1 : 0,
    ...(isStream && {
      streamMediaId: data.id,
      startsInHours: hours,
      liveDuration: 7200,
      liveReplayUrl: hours < -24 ? filmOf(spot) : '',
    }),
  }
})
