/*
 * Builds the dishes and the restaurants from two separate tables and links them on demand. Nothing
 * in the tables names a restaurant for a dish: `servedAt` scores them by city and by shared
 * labels. That makes the order of the labels in a row part of the data, the first one counting
 * most.
 */
import { type Entry, entry, picture, table } from './entry'
import { placeLabels, resourceLabels } from './labels'

const dishRows = table(
  ['name', 'subject', 'labels', 'intro'],
  `
# 澜川市
灯笼蟹黄包 | buns | 小吃 海鲜 | 皮薄得透光，吸一口，整片海的秋天都在里面。
啤酒花烤鲅鱼 | fish | 海鲜 烧烤 | 鱼皮刷上鲜啤烤到起泡，配冰镇的最好。
# 汐屿市
退潮海鲜面 | noodles | 海鲜 面食 | 面汤里有几种贝，全看今天退了多大的潮。
渔家虾酱烧肉 | pork | 小吃 | 铁锅里焖出来的五花肉，靠一勺三年虾酱提味，米饭要多备。
# 云岫市
松菌石锅鸡 | hotpot | 山珍 汤羹 | 雨后第三天的松菌最香，一锅汤要等四十分钟。
云雾豆腐 | tofu | 素食 小吃 | 山泉点的豆腐嫩得夹不起来，只好用勺子。
# 墨溪市
墨汁糯米糕 | sweets | 甜点 小吃 | 黑芝麻磨得像墨，咬开是流心的红糖。吃完请照镜子。
竹筒腊味饭 | rice | 主食 | 青竹现砍现烤，劈开那一声最下饭。
# 鹤汀市
芦苇荡河鲜锅 | hotpot | 河鲜 汤羹 | 三种鱼、两种虾，用塘里的水煮，不放味精。
荷叶烤鲫鱼 | fish | 河鲜 烧烤 | 荷叶包三层，泥封一层，剥开的时候全桌都会安静。
# 棠湖市
海棠果酱酥 | sweets | 甜点 伴手礼 | 酸甜刚好，咬下去会掉渣，记得用手接。
清蒸棠湖白鱼 | fish | 河鲜 | 出水到上桌半个钟头，只放葱和姜。
# 霁岭市
炉火铁锅炖 | hotpot | 主食 肉食 | 围着炉子坐一圈，锅盖掀开，玻璃上全是雾。
冻梨酪 | sweets | 甜点 | 零下二十度冻出来的甜，勺子一敲脆生生响。
# 雁回市
石板烤羊排 | skewers | 肉食 烧烤 | 烧热的石板上滋滋作响，撒的是后山的野花椒。
驿站杂粮馍 | buns | 面食 小吃 | 从前赶路人的干粮，现在夹满了鸡蛋和酱菜。
# 桂渡市
桂花酿圆子 | sweets | 甜点 | 糯米圆子浮在酒酿里，最上面那层金色是今年的新桂。
船家酱焖鸡 | pork | 肉食 | 船上养的鸡，跑的是甲板，吃的是江风。
# 星浦市
红酒焖牛脸肉 | pork | 肉食 | 酒庄自酿焖足六小时，叉子一碰就散。
银沙生蚝串 | skewers | 海鲜 烧烤 | 码头边按打卖，蒜蓉多放半勺不加钱。
# 砚屏市
青花瓷盅羊汤 | noodles | 汤羹 肉食 | 汤奶白，盅青花，第一口先喝汤，别说话。
运河缸炉烧饼 | buns | 面食 小吃 | 贴在缸壁上烤，芝麻多得数不清。
# 松澜市
清蒸海鲈鱼 | fish | 海鲜 | 一条一份，早上捞的，中午就没了。
海草包子 | buns | 小吃 海鲜 | 海里的菜、地里的面，松澜人的早饭。
`,
)

/** The dishes that a city is known for. */
export const dishes = dishRows.map((row) => {
  // The subject column travels along in the row, so the cover made by `entry` already shows the
  // right dish.
  const [data, rnd] = entry('delicious', row)
  return {
    ...data,
    indexImg: data.cover,
    imgUrl: [
      data.cover,
      ...[1, 2].map((side) => picture('food', `${data.id}-${side}`, { subject: row.subject })),
    ],
    briefing: data.intro,
    labelResourceVoList: resourceLabels(data.labels),
    popularityNum: rnd.whole(120, 9800),
  }
})

/**
 * The first label decides both the store type and which dishes a restaurant is matched to, so put
 * the most telling one first. The price must be a bare number, or `Number` turns it into NaN; the
 * hours are passed on as written.
 */
const restaurantRows = table(
  ['name', 'labels', 'yuan', 'hours', 'intro'],
  `
# 澜川市
灯下小海鲜 | 海鲜 老字号 | 96 | 11:00-22:00 | 三十年只做四道菜，第五道看船老大今天带了什么。
百灯巷蟹包铺 | 小吃 早餐 | 28 | 06:00-14:00 | 卖完就关门，通常在中午以前。
麦浪鲜啤餐吧 | 酒吧餐 | 118 | 16:00-次日01:00 | 十二个酒头，九种下酒的花生。
# 汐屿市
潮起潮落渔家馆 | 海鲜 | 88 | 10:30-21:00 | 菜单写在黑板上，随潮水改。
灯塔咖啡 | 咖啡 甜点 | 42 | 09:00-20:00 | 坐在礁石上喝，杯子记得还。
# 云岫市
松风素食馆 | 素食 | 45 | 10:30-19:30 | 豆腐能做出十八种味道，没有一种像肉。
拾云山菌火锅 | 火锅 山珍 | 108 | 11:00-21:30 | 煮满十五分钟才能动筷子，服务员会盯着你。
# 墨溪市
溪边饭堂 | 农家菜 | 62 | 10:30-20:30 | 桌子摆在水里，夏天脱了鞋吃饭。
藏书巷茶馆 | 茶馆 甜点 | 38 | 09:00-22:00 | 一壶茶坐一下午，没人催你。
# 鹤汀市
苇塘鱼庄 | 河鲜 农家菜 | 78 | 10:30-20:30 | 鱼在塘里，点了再捞。
鹤鸣早茶 | 早餐 小吃 | 32 | 06:30-13:30 | 第一笼虾饺在日出前出锅，专供看鸟的人。
# 棠湖市
湖心亭餐厅 | 湖鲜 | 98 | 11:00-21:00 | 要坐船去，船票抵饭钱。
棠花甜品屋 | 甜点 咖啡 | 36 | 10:00-21:00 | 四季都有海棠做的东西，春天除外，春天看花。
# 霁岭市
炉火铁锅炖馆 | 农家菜 | 86 | 11:00-22:00 | 进门先烤手，再点菜。
半山热红酒屋 | 酒吧餐 西餐 | 68 | 10:00-21:00 | 雪道中段唯一让人不想滑到底的地方。
# 雁回市
古驿羊汤馆 | 老字号 | 46 | 07:00-20:00 | 从前换马的地方，现在续汤免费。
石屋火塘菜 | 农家菜 | 72 | 11:00-20:30 | 腊肉挂在火塘上头，切哪块自己指。
# 桂渡市
渡口船菜 | 江鲜 夜宵 | 92 | 17:00-23:30 | 边吃边走船，一顿饭看完两岸灯。
桂花酒坊食堂 | 老字号 | 55 | 10:30-20:00 | 每桌送一小盅当年的新酿，开车的换酸梅汤。
# 星浦市
葡园西餐厅 | 西餐 | 168 | 11:30-21:30 | 菜单按酒写，先选酒，再选肉。
银沙码头烧烤 | 海鲜 夜宵 | 85 | 17:00-次日01:00 | 脚在沙子里，手在烤架上。
# 砚屏市
青花小馆 | 家常菜 | 58 | 10:30-21:00 | 盘子比菜贵，请轻拿轻放。
运河早点铺 | 早餐 小吃 | 18 | 05:30-11:00 | 撑船的人吃完出工，你吃完出游。
# 松澜市
迎日渔村海鲜坊 | 海鲜 | 102 | 10:30-21:00 | 看完日出来吃第一网。
海草房小馆 | 渔家菜 | 66 | 11:00-20:30 | 老板姓鱼，真的。
`,
)

/** The kind of a restaurant, by its first label. */
const storeTypes: Record<string, [code: string, name: string]> = {
  西餐: ['0502', '外国餐厅'],
  小吃: ['0503', '快餐厅'],
  早餐: ['0503', '快餐厅'],
  酒吧餐: ['0504', '休闲餐饮场所'],
  咖啡: ['0505', '咖啡厅'],
  茶馆: ['0506', '茶艺馆'],
  甜点: ['0509', '甜品店'],
}

export const restaurants = restaurantRows.map((row) => {
  const [data] = entry('business', row)
  // The cover from `entry` is a shop front. A picture of food takes its place on the card, and the
  // shop front moves to second place in `detailPath`.
  const cover = picture('food', data.id)
  // Labels outside the table fall back to a Chinese restaurant. 咖啡 甜点 gives 0505 and 甜点 咖啡 gives
  // 0509, since the second label is not looked at. A row with no label at all would throw here.
  const [storeType, typeName] = storeTypes[data.labels[0].name] ?? ['0501', '中餐厅']
  return {
    ...data,
    cover,
    storeType,
    typeName,
    storeId: data.id,
    storeName: data.name,
    coverPath: cover,
    detailPath: [cover, data.cover],
    businessTime: row.hours,
    perCapitaPrice: Number(row.yuan),
    labelList: placeLabels(data.labels),
  }
})

/** The restaurants of a dish: those of its city, then some of its kind elsewhere; the fittest first. */
export function servedAt(dish: Entry) {
  // Reversed so that a later index means a more important label. A dish labelled 海鲜 烧烤 becomes 烧烤,
  // 海鲜: a restaurant that starts with 海鲜 scores 2, one with 烧烤 scores 1, and anything else 0,
  // because `indexOf` returns -1.
  const kinds = dish.labels.map(({ name }) => name).reverse()
  const kinship = ({ labels }: Entry) => kinds.indexOf(labels[0].name) + 1
  // Ten points for the same city outweigh any kinship as long as a dish has fewer than ten labels.
  const score = (one: Entry) => kinship(one) + (one.areaCode === dish.areaCode ? 10 : 0)
  // A score of 0 is falsy, so `filter` drops places elsewhere that share nothing; it also makes a
  // copy, which keeps `sort` from reordering `restaurants`. Ties stay in table order. 啤酒花烤鲅鱼 gets
  // the seafood place of its city with 12, the other two there with 10, then the first two seafood
  // places elsewhere with 2.
  return restaurants
    .filter(score)
    .sort((a, b) => score(b) - score(a))
    .slice(0, 5)
}
