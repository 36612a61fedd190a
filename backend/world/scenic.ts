/*
 * Defines the scenic spots, on which routes, themes, tickets, car parks and reservations are
 * built. The table is turned into `scenics` once at load; scenicNamed then finds a spot by name,
 * and entryAt uses it to place other entries at a spot. Names are the link between the modules, so
 * they have to be unique and spelt alike everywhere. A wrong one throws an error.
 */
import type { SceneOptions } from '../images'
import { entry, type Kind, type Row, table, viewOf } from './entry'

/** What the scenic search calls its types, and the label type of each. */
const types: Record<string, [id: string, labelType: string]> = {
  景区: ['01', 'scenic'],
  体育场馆: ['02', 'sctycg'],
  文化场馆: ['03', 'scwhcg'],
  乡村: ['04', 'scxczy'],
  其他: ['05', 'scenic'],
  工业旅游: ['06', 'scenic'],
  电影之都: ['07', 'scenic'],
  艺术之城: ['08', 'scenic'],
  温泉: ['09', 'scwq'],
}

/**
 * A row has to fill its cells in the order of the columns. `type` must be a key of `types`,
 * `level` is 0 for a spot without a rating, and `yuan` is 0 where entry is free. `hours` is free
 * text, and may say 全天开放 instead of two times. `view` names a landscape and a time of day.
 * Renaming a spot means changing the routes and themes that mention it.
 */
const rows = table(
  ['name', 'type', 'level', 'hours', 'yuan', 'view', 'labels', 'intro'],
  `
# 澜川市
鲸歌崖 | 景区 | 5 | 06:30-18:30 | 80 | scenic/coast dawn | 海滨 日出 | 三公里临海石壁被浪雕成竖琴的模样，退潮时贴近石缝，能听见低低的和声。日出前半小时到，整面崖会先红起来。
百灯巷骑楼街 | 景区 | 4 | 全天开放 | 0 | scenic/watertown night | 古镇 夜游 | 百年骑楼连成一条不怕下雨的街，楼下卖酒酿和旧书，楼上晾着花被单。天一黑，一百盏灯笼依次亮起。
澜川啤酒花工坊 | 工业旅游 | 3 | 09:00-17:30 | 48 | village/fields day | 亲子 工业遗存 | 从一朵啤酒花到一杯鲜啤，只隔着一条能走进去的生产线。终点有刚打出来的头道原浆，未成年人换成麦芽汽水。
千帆水上运动中心 | 体育场馆 | 0 | 08:30-17:00 | 120 | scenic/coast day | 帆船 皮划艇 | 内湾水面平得像缎子，第一次摸舵的人也能在教练身边开出港去。
帆影渔村 | 乡村 | 0 | 全天开放 | 0 | village/hamlet dusk | 渔村 民宿 | 离城二十分钟，日子慢了二十年。傍晚船一靠岸，家家的烟囱就知道今晚吃什么。
听潮寺 | 景区 | 3 | 07:30-17:00 | 0 | scenic/temple dawn | 古迹 | 出港的船都要回头看一眼这座塔。寺里的钟按潮水敲，涨潮三下，落潮两下。
镜澜湖 | 景区 | 3 | 全天开放 | 0 | scenic/lake dusk | 湖泊 游船 | 一道沙堤把风浪挡在外面，留下一湖不起皱的水。傍晚租一条小船，划到晚霞正中间。
望帆岭 | 景区 | 3 | 06:00-19:00 | 0 | scenic/mountains day | 山岳 徒步 | 城背后的一座小山，九百级台阶到顶。从前等船的人在这里数帆，如今的人在这里看全城亮灯。
帆船博物馆 | 文化场馆 | 0 | 09:00-17:00 | 0 | museum day | 博物馆 | 一艘三桅老船整个停在大厅里，舱门都开着。外面下多大的雨，里面也只听见浪声。
# 汐屿市
七星岛灯塔群 | 景区 | 5 | 07:00-19:00 | 95 | scenic/coast dusk | 海岛 日落 | 七座岛，七座灯塔，颜色没有一座相同。船票一日通用，岛与岛之间二十分钟一班。
退潮滩 | 景区 | 4 | 随潮汐开放 | 30 | scenic/coast day | 海滨 亲子 | 每天两次，海把两公里的滩涂借给岸上的人。蛏子、花蛤和小螃蟹都在沙子下面等你。
晒网村 | 乡村 | 0 | 全天开放 | 0 | village/hamlet day | 渔村 民宿 | 渔网晒在屋顶上，风一吹整个村子都是海的味道。傍晚跟着归港的船去码头，挑一篮最新鲜的。
渔歌戏台 | 文化场馆 | 0 | 09:00-21:00 | 0 | museum dusk | 剧场 非遗 | 渔民号子从这里唱进了剧场。每周五晚有夜戏，免费，自带马扎。
# 云岫市
拾云顶 | 景区 | 5 | 05:00-18:00 | 110 | scenic/mountains dawn | 山岳 日出 云海 | 海拔一千四百米的观云台，一年有二百多天脚下是云。缆车首班为日出加开，山顶租得到军大衣。
松风寺 | 景区 | 4 | 07:30-17:00 | 25 | scenic/temple day | 古迹 山岳 | 千年古寺藏在八百棵古松后面，松子落在瓦上，比钟声更早叫醒人。斋堂的素面只做到正午。
暖泉谷 | 温泉 | 4 | 10:00-23:00 | 168 | scenic/gorge dusk | 森林汤池 亲子汤 | 二十六口汤池散在林子里，冬天泡着温泉看雪，雪落到水面就不见了。
云上书屋 | 文化场馆 | 0 | 09:00-20:00 | 0 | museum day | 图书馆 | 半山腰的玻璃书屋，云进来时会漫过窗台。三楼的长桌最难抢，靠窗第二个座位能看见索道。
# 墨溪市
墨溪古镇 | 景区 | 5 | 全天开放 | 60 | scenic/watertown dawn | 古镇 夜游 | 一条溪把白墙黑瓦分成两半，也把它们倒映在一起。清晨六点的雾最像一幅没干的画。
万竿竹海 | 景区 | 4 | 07:00-17:30 | 55 | scenic/mountains day | 森林 徒步 | 风从山脊下来，竹子一浪一浪地弯腰。玻璃栈桥架在竹梢上，走过去像踩着绿色的水。
洗砚美术馆 | 艺术之城 | 0 | 09:30-17:30 | 20 | museum day | 美术馆 亲子 | 老砚坊改成的美术馆，展厅地面保留着洗砚池。周末有水墨体验课，画坏了的纸可以折成船。
竹里村 | 乡村 | 0 | 全天开放 | 0 | village/terraces day | 手作 民宿 | 家家会编竹，户户有笋。春天挖笋，夏天睡竹床，秋天跟着篾匠学编一只小灯笼。
# 鹤汀市
白鹤湿地 | 景区 | 5 | 06:00-18:00 | 75 | scenic/lake dawn | 湿地 观鸟 | 候鸟路过的第一站。十一月到次年三月，三千只鹤在芦苇里过冬，管理处借望远镜给每一位来客。
芦花渡 | 景区 | 4 | 08:00-17:30 | 40 | scenic/lake dusk | 湿地 游船 | 摇橹船在两人高的芦苇里转弯，船娘说话声音很小，怕惊着野鸭。
苇塘人家 | 乡村 | 0 | 全天开放 | 0 | scenic/watertown day | 渔家乐 民宿 | 推门就是水，厨房后面系着船。主人家的鱼汤要炖三个钟头，来之前先打个电话。
候鸟博物馆 | 文化场馆 | 0 | 09:00-17:00 | 0 | museum day | 博物馆 亲子 | 一只戴着脚环的小鸟飞了多远？地板上那条一万公里的航线，可以从头走到尾。
# 棠湖市
万亩海棠园 | 景区 | 5 | 07:00-18:30 | 70 | village/fields dawn | 花海 亲子 | 四月的第二个星期，山坡像被人打翻了一盒胭脂。花期只有十二天，园区每天更新开花地图。
棠湖 | 景区 | 4 | 全天开放 | 0 | scenic/lake day | 湖泊 骑行 | 三十二公里环湖绿道，平得没有借口不骑完。每隔五公里有驿站，能补水、修车、寄存孩子的滑板车。
环湖自行车赛场 | 体育场馆 | 0 | 08:00-20:00 | 30 | route day | 骑行 | 职业车手用的赛道，平日向所有人开放。跑一圈打一张计时卡，当天最快的人名字挂在门口。
莲渡村 | 乡村 | 0 | 全天开放 | 0 | scenic/watertown day | 采莲 民宿 | 七月坐着木盆去采莲，湿了裤脚不算，掉进水里才算来过。
# 霁岭市
霁岭滑雪场 | 景区 | 5 | 08:30-21:00 | 260 | scenic/snow day | 冰雪 亲子 | 二十一条雪道，最长的一条能滑六分钟不停。初学者有魔毯和很有耐心的教练，夜场灯光亮到九点。
雾凇河谷 | 景区 | 4 | 05:30-17:00 | 65 | scenic/snow dawn | 冰雪 日出 | 零下二十度的清晨，河水冒着热气，把两岸的树一根根裹成银色。八点以后就化了，别赖床。
林场小火车 | 其他 | 3 | 09:00-16:30 | 45 | scenic/mountains day | 亲子 森林 | 运木头的窄轨小火车退休后改运游客，时速十五公里，刚好够看清松鼠在藏什么。
初雪冰上中心 | 体育场馆 | 0 | 10:00-21:00 | 60 | museum day | 滑冰 冰壶 | 四季不化的冰面，花样、速滑、冰壶各占一块。第一次来的孩子可以推着小企鹅学步。
# 雁回市
雁回大峡谷 | 景区 | 5 | 07:00-17:30 | 120 | scenic/gorge day | 峡谷 徒步 | 两壁最窄处只有三米，大雁每年从这道缝里飞去又飞回。悬崖栈道全长四公里，走完腿会抖，值得。
古驿道 | 景区 | 4 | 全天开放 | 20 | scenic/mountains dusk | 古迹 徒步 | 石板上的马蹄印有一寸深。每隔十里一座驿站，最后一座还能寄信，盖的是手刻的邮戳。
石屋村 | 乡村 | 0 | 全天开放 | 0 | village/terraces dusk | 古村 民宿 | 石墙、石瓦、石磨、石凳，连猫都喜欢趴在石头上。夏天不用空调，冬天围着火塘烤栗子。
光影石城 | 电影之都 | 3 | 08:30-18:00 | 88 | relic day | 影视 亲子 | 三十多部片子在这里取过景。上午看剧组搭城楼，下午自己穿上戏服，演一个不用背台词的客栈老板。
# 桂渡市
千年渡 | 景区 | 5 | 08:00-22:00 | 68 | scenic/watertown night | 古镇 夜游 游船 | 渡口摆了一千年的船，如今摆渡的是看灯的人。夜航四十分钟，两岸的戏一出接着一出。
金桂山 | 景区 | 4 | 07:00-18:00 | 35 | scenic/temple dusk | 花海 山岳 | 秋分前后，香味比路牌先到。山上有棵三百岁的老桂，一年开两次花。
桂花酒坊 | 工业旅游 | 3 | 09:00-17:00 | 38 | village/hamlet dusk | 酿造 | 四百口陶缸在地窖里慢慢变甜。跟着师傅封一坛酒，写上名字，三年后回来取。
渡头曲艺馆 | 文化场馆 | 0 | 14:00-21:30 | 20 | museum night | 剧场 非遗 | 一壶茶，一把三弦，讲的是船家的故事。台词每天都不一样，因为说书人爱跟客人聊天。
# 星浦市
银沙湾 | 景区 | 5 | 全天开放 | 0 | scenic/coast day | 海滨 亲子 | 沙子细得像筛过三遍，赤脚走过去会吱吱响。每年五月到十月有救生员和淋浴间。
观星台营地 | 景区 | 4 | 16:00-次日10:00 | 128 | scenic/mountains night | 露营 观星 | 方圆二十公里没有一盏路灯。天气好的晚上，银河从帐篷顶上流过去，向导会用激光笔替你把星座连起来。
葡园酒庄 | 工业旅游 | 3 | 09:30-18:00 | 98 | village/fields dusk | 酒庄 亲子 | 九月可以光着脚踩葡萄。地下酒窖常年十四度，品酒师教你闻出雨水、橡木和那一年的夏天。
星河科技馆 | 文化场馆 | 0 | 09:00-17:00 | 30 | museum night | 科技馆 亲子 | 坐进球幕影厅，半小时去一趟土星。出口处的陨石可以摸，凉凉的，四十六亿岁。
# 砚屏市
窑火古街 | 景区 | 5 | 09:00-21:30 | 50 | scenic/watertown dusk | 古镇 非遗 | 三十六座老窑还醒着，烟囱底下是拉坯的年轻人。每逢初一开窑，围观的人比瓷器还多。
运河埠头 | 景区 | 4 | 全天开放 | 0 | scenic/watertown day | 古迹 游船 | 漕船走了，桨声没走。坐一段老木船，从粮仓摇到盐仓，刚好听完一支运河小调。
青花工坊 | 艺术之城 | 0 | 10:00-19:00 | 68 | museum day | 手作 非遗 | 画一只属于自己的青花碗，烧好后寄到家里。师傅说，手抖的那一笔最好看。
河埠村 | 乡村 | 0 | 全天开放 | 0 | village/hamlet day | 古村 民宿 | 运河在这里拐了个弯，拐出一村子的桃树和会撑船的人。
# 松澜市
迎日角 | 景区 | 5 | 全天开放 | 45 | scenic/coast dawn | 海滨 日出 | 全省最早看见太阳的地方。岬角上有一排长椅，都朝东，椅背上刻着来过的人写下的愿望。
天鹅湖 | 景区 | 4 | 07:00-17:00 | 0 | scenic/lake day | 湿地 观鸟 | 每年冬天，上万只天鹅飞来住四个月。请走木栈道，说话轻一点，它们在睡午觉。
海草房村 | 乡村 | 0 | 全天开放 | 0 | village/hamlet dawn | 渔村 民宿 | 屋顶用海草苫成，厚得能挡一百年的风。冬暖夏凉，雨后有淡淡的海味。
潮汐温泉 | 温泉 | 4 | 10:00-22:30 | 138 | scenic/coast dusk | 海水汤池 亲子汤 | 海水和热泉在这里碰头，池子修在礁石边，涨潮时浪花能溅到肩上。
`,
)

export const scenics = rows.map((row) => {
  // 温泉 gives '09' and the label type scwq. A type missing from the table doesn't throw here: the
  // empty fallback leaves labelType undefined.
  const [typeId = '', labelType] = types[row.type] ?? []
  // labelType goes into `entry` so that the labels of a sports hall or a village are made under
  // the type of their own group.
  const [data, rnd] = entry('scenic', row, { labelType })
  const cover = viewOf(row, data.id)
  // 06:30-18:30 gives both times. 全天开放 has no dash, so the whole text becomes openStartTime and
  // openEndTime is undefined; 16:00-次日10:00 keeps the day mark in its end. openTimeText holds the
  // full wording for display.
  const [openStartTime, openEndTime] = row.hours.split('-')
  // Fields after the spread replace those of `entry`: the address gets its county in front, which
  // entryAt later passes on. Some cells change form: level 5 becomes the text '05', which users
  // turn back into a number, and 80 yuan becomes a minPrice of 8000. The second picture is fixed
  // to daytime, whatever time the row names, while the first and third follow the row. The score
  // has one decimal, from 4.4 up to 5.
  return {
    ...data,
    address: data.countyName + data.address,
    typeId,
    cover,
    coverUrl: cover,
    view: row.view,
    pictures: [cover, viewOf(row, `${data.id}-1`, { time: 'day' }), viewOf(row, `${data.id}-2`)],
    scenicLevel: `0${row.level}`,
    areaTag: data.labels.map((label) => label.name),
    openTimeText: row.hours,
    openStartTime,
    openEndTime,
    /** Fen; 0 where nobody asks for a ticket. */
    minPrice: Number(row.yuan) * 100,
    /** Guide maps exist for the famous spots. */
    smartGuideType: Number(row.level) >= 4 ? 1 : 0,
    score: rnd.whole(44, 50) / 10,
  }
})

/**
 * Taken from the finished list, so a field added above is known to every user of the type without
 * a second declaration.
 */
export type Scenic = (typeof scenics)[number]

/**
 * Matches the exact name and returns the first spot that has it. Callers can use the result
 * without a check, since a miss never comes back as undefined.
 */
export const scenicNamed = (name: string) => {
  const found = scenics.find((spot) => spot.name === name)
  // Themes and town tickets are resolved while their modules load, so a misspelt name shows up at
  // start and not on some later page. The message carries the name to search for.
  if (!found) throw new Error(`No spot is called ${name}`)
  return found
}

/** An entry about a spot: it is where the spot is, and its picture shows that landscape. */
export function entryAt(
  kind: Kind,
  row: Row<'name' | 'labels' | 'spot'> & { intro?: string },
  format?: SceneOptions,
) {
  // Looked up first, so an unknown spot fails before any entry is made.
  const spot = scenicNamed(row.spot)
  // The row's own name and labels make the entry, which keeps its own id and stays distinct from
  // the spot.
  const [data, rnd] = entry(kind, row)
  const { latitude, longitude, address } = spot
  // The view is the spot's but the id is the entry's, so two entries at one spot share a landscape
  // and still ask for their own pictures. `format` is handed on for callers that need another
  // shape or time.
  const cover = viewOf(spot, data.id, format)
  // The spot's position and address come after the spread and replace those that `entry` made.
  // `rnd` is handed back so that a caller can draw further values for this entry, and the spot so
  // that it needn't look it up again. `as const` makes this a tuple, in which each of the three
  // keeps its own type when taken apart.
  return [{ ...data, latitude, longitude, address, cover, scenicId: spot.id }, rnd, spot] as const
}
