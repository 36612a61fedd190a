/*
 * Creates the hotels of the province in two groups: hand-written ones for all cities, and a series
 * for the capital made by combining names with grades of house. Both go through hotel, which turns
 * a row of text into the full record. allHotels joins them with the recommended ones in front, and
 * its element type is the Hotel that other modules use.
 */
import { cities } from './cities'
import { album, entry, table } from './entry'

/**
 * Prices are in whole yuan and become hundredths in hotel, so 688 turns into 68800. A star of 0
 * marks a guest house without a rating.
 */
const rows = table(
  ['name', 'star', 'yuan', 'labels', 'intro'],
  `
# 澜川市
鲸歌崖海景酒店 | 5 | 688 | 海景房 亲子 早餐 | 每间房都朝海，床头备着一张当日的日出时刻表。
百灯里骑楼民宿 | 0 | 328 | 老街 设计感 可带宠物 | 老药铺改成的九间小屋，抽屉里还留着药香。
帆影轻居 | 3 | 238 | 近地铁 自助洗衣 | 离码头三百米，前台免费借晾衣绳和沙滩桶。
# 汐屿市
七星岛灯塔客栈 | 4 | 520 | 海景房 观星露台 | 守塔人的旧宿舍，夜里灯光每八秒从窗帘上走过一次。
晒网街渔家小院 | 0 | 198 | 渔家饭 赶海 | 老板娘按潮水叫早，不按闹钟。
汐湾度假酒店 | 5 | 760 | 私家沙滩 泳池 亲子 | 退潮时酒店的沙滩会大出一倍。
# 云岫市
暖泉谷温泉酒店 | 5 | 880 | 私汤 森林 早餐 | 房间自带小汤池，雪天最难订。
松风山舍 | 4 | 460 | 山景房 素食 | 三十二扇窗，每扇都裁走一段松林。
云门驿青年旅舍 | 0 | 68 | 近索道 公共厨房 | 凌晨四点半有人结伴出发看日出，跟上就好。
# 墨溪市
临溪小筑 | 4 | 498 | 临水 庭院 早餐 | 推开窗就是溪，洗茶的水顺手倒回竹林。
竹里·静居 | 0 | 368 | 竹海 手作 | 没有电视，但有一屋子的竹椅和整夜的风。
藏书巷酒店 | 3 | 258 | 古镇内 图书角 | 入住借书，退房还书，没看完可以带走。
# 鹤汀市
白鹤湖景酒店 | 4 | 430 | 湿地景观 观鸟 早餐 | 房间里备着八倍望远镜，窗帘请在日出前拉开。
苇塘船屋 | 0 | 320 | 水上 渔家饭 | 睡在水上，偶尔被鱼撞醒。
# 棠湖市
棠湖畔度假酒店 | 5 | 640 | 湖景房 亲子 骑行 | 大堂出门就是绿道，单车随便骑。
海棠花园民宿 | 0 | 288 | 花园 下午茶 | 花期要提前一个月订，其余日子主人陪你聊花期。
# 霁岭市
霁岭滑雪度假酒店 | 5 | 980 | 滑进滑出 亲子 温泉 | 穿着雪鞋从房间走到缆车，一百二十步。
林场木屋 | 4 | 560 | 壁炉 森林 | 柴火劈好了堆在门口，松鼠会来偷你的坚果。
# 雁回市
峡谷云栖酒店 | 4 | 520 | 山景房 徒步 早餐 | 阳台正对峡谷，大雁从眼睛的高度飞过去。
石屋村火塘民宿 | 0 | 268 | 火塘 农家饭 可带宠物 | 石头房子冬天不冷，火塘边的位置先到先得。
# 桂渡市
千年渡临江酒店 | 4 | 458 | 江景房 夜游 | 夜里整条江的灯都在天花板上晃。
金桂小院 | 0 | 236 | 庭院 桂花酿 | 院里四棵桂花树，九月不用喷香水。
# 星浦市
银沙湾海滨酒店 | 5 | 720 | 海景房 沙滩 亲子 | 从床到海，九十步，全程赤脚。
葡园酒庄套房 | 4 | 680 | 酒庄 品酒 | 睡在橡木桶大小的房间里，当然，是大橡木桶。
观星帐篷营地 | 0 | 398 | 露营 观星 | 帐篷顶是透明的，眼罩也备好了。
# 砚屏市
窑火里酒店 | 4 | 410 | 古街内 手作 早餐 | 房间里每只杯子都出自楼下的窑，喜欢可以带走。
运河人家 | 0 | 218 | 临水 老宅 | 门前石阶伸进水里，撑船的人会跟你打招呼。
# 松澜市
迎日角观海酒店 | 5 | 698 | 海景房 日出 早餐 | 日出叫醒服务，阴天不叫。
海草房小院 | 0 | 298 | 老宅 渔家饭 | 厚厚的海草屋顶下，睡得比城里沉。
`,
)

/**
 * Indexed by the number of stars from 0 to 5, which is why the lowest name is repeated: 0, 1 and 2
 * share it, 3 gives 舒适型 and 5 gives 豪华型.
 */
const starNames = ['经济型', '经济型', '经济型', '舒适型', '高档型', '豪华型']

/**
 * The row holds text in all its columns, so the generated town hotels have to convert their
 * numbers to strings before they come here. "0" becomes the number 0, which is falsy and selects
 * 民宿 over 酒店.
 */
function hotel(row: (typeof rows)[number]) {
  const [data, rnd] = entry('hotel', row)
  return {
    ...data,
    address: data.countyName + data.address,
    /** 3: a hotel of the platform itself. */
    dataSource: rnd.chance(0.6) ? 3 : 1,
    /** Its ids at the supplier and with the coupon service. */
    meituanHotelId: `8${data.id}`,
    hotelId: `6${data.id}`,
    hotelName: data.name,
    hotelTypeName: Number(row.star) ? '酒店' : '民宿',
    hotelPicUrl: data.cover,
    pictures: album('hotel', data.id, 5),
    hotelStar: Number(row.star),
    hotelStarName: starNames[Number(row.star)],
    hotelScore: rnd.whole(43, 50) / 10,
    themeTagName: data.labels.map((label) => label.name).join(','),
    businessName: `${data.countyName}中心`,
    price: Number(row.yuan) * 100,
  }
}

/** The hotels that the editors recommend. */
export const hotels = rows.map(hotel)

/**
 * Nine names times these four houses make 36 hotels, each name ten yuan dearer than the one
 * before: 139 for the first 驿栈, 149 for the second. The number of houses also shifts the data
 * source: the first name gets 0, 1, 2, 3 and the second 1, 2, 3, 0. Without that shift a grade
 * would always have the same source.
 */
const houses = [
  ['驿栈', 2, 139, '自助洗衣'],
  ['客舍', 3, 229, '近地铁'],
  ['花园酒店', 4, 419, '停车场'],
  ['大酒店', 5, 639, '健身房'],
] as const

/** The ordinary hotels of the capital, enough for several pages. */
const townHotels = ['观澜', '望海', '听涛', '栖帆', '云港', '白沙', '晴湾', '灯桥', '海桐']
  .flatMap((name, index) =>
    houses.map(([house, star, yuan, labels]) => ({
      name: name + house,
      star: String(star),
      yuan: String(yuan + index * 10),
      labels,
      intro: '房间安静，前台整夜有人，退房后可以寄存行李。',
    })),
  )
  .map((row, index) => ({
    ...hotel({ ...row, city: cities[0], rank: 6 }),
    // Every source has houses of every grade.
    dataSource: (index + Math.floor(index / houses.length)) % 4,
  }))

/**
 * The recommended hotels come first, and code that takes the first few matches from this list
 * depends on it.
 */
export const allHotels = [...hotels, ...townHotels]
export type Hotel = (typeof allHotels)[number]
