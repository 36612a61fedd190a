/*
 * Builds travel guides from two tables: those by various authors, and those written by one fixed
 * creator that carry an audit state. Both go through `guideOf`, which ties the text to a scenic
 * spot and takes the pictures, the place and the map marker from there. Author and audit fields
 * are laid over the result.
 */
import { type Author, audits, creator, publishedBy } from './authors'
import { type Row, table, viewOf } from './entry'
import { resourceLabels } from './labels'
import { personNamed } from './people'
import { entryAt } from './scenic'
import { storyOf } from './stories'
import { topicsOf } from './topics'

/**
 * Author and spot are references by name, resolved while the module loads, so renaming a person or
 * a spot elsewhere means changing these cells too.
 */
const rows = table(
  ['name', 'labels', 'author', 'spot', 'intro'],
  `
# 澜川市
鲸歌崖日出，我替你踩好了点 | 摄影 日出 | 阿澜爱看海 | 鲸歌崖 | 三个机位、一家凌晨四点就开门的豆浆铺，还有一条不用爬台阶的小路。
百灯巷吃到撑：一条街十二家小店 | 美食 夜游 | 骑楼下的猫 | 百灯巷骑楼街 | 从巷口的蟹黄包吃到巷尾的酒酿，中间有两张能歇脚的长椅。
雨天的澜川，反而更好逛 | 城市漫步 | 骑楼下的猫 | 百灯巷骑楼街 | 骑楼连着骑楼，两公里不用打伞，积水里全是灯笼。
# 汐屿市
赶海新手第一次就满载而归 | 亲子 海岛 | 赶海人老周 | 退潮滩 | 看懂潮汐表、带对三样东西、记住两条安全线，桶就不会空。
三天两夜，把七座灯塔都点亮 | 海岛 摄影 | 阿澜爱看海 | 七星岛灯塔群 | 船怎么换、住哪座岛、哪一座适合看日落，都画在一张图上了。
# 云岫市
什么时候去能看到云海？我蹲了八十次 | 日出 徒步 | 云上小满 | 拾云顶 | 雨后第二天、湿度八成五、风小于三级，凑齐这三条就出发。
泡汤看雪的正确顺序 | 温泉 冬天 | 云上小满 | 暖泉谷 | 先去最高的那口池子，人少，雪大，还能听见松风寺的钟。
# 墨溪市
墨溪古镇，请在早上六点醒来 | 古镇 摄影 | 画船听雨 | 墨溪古镇 | 雾散之前的四十分钟，整座镇子都是你的。附一份安静地图。
带一支笔去竹海 | 手作 徒步 | 画船听雨 | 万竿竹海 | 边走边画的半日路线，沿途有七处可以坐下来的地方。
# 鹤汀市
观鸟装备不用贵，安静就行 | 观鸟 亲子 | 候鸟观察员小苇 | 白鹤湿地 | 一件灰外套、一副借来的望远镜、一个能坐住的下午。
芦花渡的船，该坐哪一班 | 湿地 摄影 | 候鸟观察员小苇 | 芦花渡 | 下午四点二十那班，回来的时候太阳正好落进芦苇里。
# 棠湖市
环湖三十二公里，孩子也能骑完 | 骑行 亲子 | 骑车去棠湖 | 棠湖 | 把一圈切成五段，每一段的终点都有冰棍。
海棠只开十二天，这样安排不后悔 | 赏花 摄影 | 骑车去棠湖 | 万亩海棠园 | 花期预报怎么看、哪条小路人最少、下雨了为什么更要去。
# 霁岭市
第一次滑雪，别急着上缆车 | 滑雪 冬天 | 雪板上的阿霁 | 霁岭滑雪场 | 先在魔毯区摔够二十次，下午你会感谢自己。
雾凇只等早起的人 | 日出 冬天 | 雪板上的阿霁 | 雾凇河谷 | 五点半到第三座木桥，相机电池揣在怀里。
# 雁回市
走完峡谷栈道，腿不抖的秘诀 | 徒步 | 石头村民宿阿芸 | 雁回大峡谷 | 从北门进、南门出，全程下坡，午饭正好走到石屋村。
在石头村住两天，什么也不做 | 慢旅行 民宿 | 石头村民宿阿芸 | 石屋村 | 烤栗子、看云、跟狗散步。行程表到此结束。
# 桂渡市
千年渡夜航，坐左边还是右边？ | 夜游 | 撑船的小桂 | 千年渡 | 去程坐左，看戏台；回程坐左，看灯。船会掉头，你不用。
九月闻着香味逛桂渡 | 赏花 美食 | 撑船的小桂 | 金桂山 | 一条从山脚闻到江边的路线，鼻子比地图好用。
# 星浦市
带孩子看一次真正的银河 | 观星 亲子 | 数星星的老马 | 观星台营地 | 避开满月，带厚外套，关掉手机屏幕二十分钟，它就来了。
上午踩葡萄，下午踩沙子 | 美食 海岛 | 骑楼下的猫 | 葡园酒庄 | 两个地方只隔十二公里，洗一次脚就够。
# 砚屏市
开窑那天，我买到了一只歪碗 | 手作 非遗 | 窑边陈师傅 | 窑火古街 | 哪天开窑、怎么挑、怎么带回家不碎，三十四年的经验都在这里。
运河边的一日三餐 | 美食 城市漫步 | 骑楼下的猫 | 运河埠头 | 烧饼、羊汤、夜船上的一碗面，全程走路。
# 松澜市
冬天去松澜，和一万只天鹅过周末 | 观鸟 冬天 | 天鹅湖守望者 | 天鹅湖 | 七点前它们还没醒，九点后开始练飞，相机快门请调静音。
一个箱子，两个娃，三天松澜 | 亲子 海岛 | 带娃去松澜 | 迎日角 | 日出不强求，温泉必须有，行李清单可以直接抄。
`,
)

/**
 * The row type leaves out the author, since the creator's table has no such column; the caller
 * resolves the author and passes it in. `index` serves just the choice of topics.
 */
function guideOf(row: Row<'name' | 'labels' | 'spot' | 'intro'>, author: Author, index: number) {
  const [data, rnd, spot] = entryAt('strategy', row)
  // The landscape is the spot's and the id is the guide's, so two guides to one spot do not share
  // these pictures. The third one is kept out of the gallery and appears within the story.
  const [second, third, inText] = [1, 2, 3].map((number) => viewOf(spot, `${data.id}-${number}`))
  const img = [data.cover, second, third]
  const { name, address, latitude, longitude } = spot
  // Name, address and position are the spot's, not those of the guide's own entry, so the map
  // leads to the place that the text is about.
  const marker = { name, address, latitude, longitude, x: 60, y: 240 }
  // `point` is a string of JSON for every picture: the second gets an empty object and thus no
  // marker, the other two the same one. `publishedBy` comes after `data`, so its fields win where
  // names collide. Views are 6 to 20 times the likes, so 500 likes give between 3000 and 10000
  // views and a guide never has more likes than views.
  return {
    ...data,
    indexImg: data.cover,
    img,
    imgTab: img.map((url) => ({ url, point: JSON.stringify(url === second ? {} : marker) })),
    detailProfile: storyOf({ ...data, pictures: ['', inText] }),
    sections: [{ name: `怎么去${name}`, content: `<p>${address}</p>`, imgUrl: second }],
    locationName: name,
    labelResourceVos: resourceLabels(data.labels),
    topicLabel: topicsOf(data, index),
    ...publishedBy(author),
    browseNum: data.thumbsUpNum * rnd.whole(6, 20),
  }
}

/** Travel guides, each written by somebody about a spot. */
export const guides = rows.map((row, index) => guideOf(row, personNamed(row.author), index))

/**
 * The audit cell is a key of `audits`, whose fields are spread last and so override those of
 * `guideOf`. A key that is not found there spreads undefined, which adds nothing and raises no
 * error, so a typing slip would go unnoticed. All of these guides pass the same index 1 for their
 * topics.
 */
const creatorRows = table(
  ['name', 'labels', 'spot', 'audit', 'intro'],
  `
# 云岫市
松风寺后山，有一条没人走的小路 | 徒步 慢旅行 | 松风寺 | approved | 从斋堂后门出去，沿着水声走二十分钟，会遇到一块正好能躺下的石头。带一壶茶，下午就过去了。
# 雁回市
古驿道上走一天，寄三张明信片 | 徒步 | 古驿道 | approved | 十里一座驿站，每到一座写一张。走到邮局的时候，想说的话刚好写完。
# 星浦市
银沙湾的日落，比预报晚了四分钟 | 摄影 海岛 | 银沙湾 | pending | 多出来的四分钟里，整片沙滩都没有人说话。
# 棠湖市
棠湖的雾，拍糊了也好看 | 摄影 | 棠湖 | rejected | 清晨六点的湖面什么也看不清，我按了四十次快门。
# 桂渡市
金桂山下的民宿，报我名字打折 | 民宿 | 金桂山 | stopped | 推开窗就是桂花。想订房的朋友加我好友，报名字打八折。
`,
)

/** What the user of 13800000001 has written: something in each audit state. */
export const creatorGuides = creatorRows.map((row) => ({
  ...guideOf(row, creator, 1),
  ...audits[row.audit],
}))
