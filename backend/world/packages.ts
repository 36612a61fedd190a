import { table } from './entry'
import { products, showcase } from './products'

const rows = table(
  ['name', 'headline'],
  `
# 汐屿市
海岛一餐一味套餐 | 在岛上吃一顿，再把海带回家
# 澜川市
山海慢游全家福套餐 | 四天的行程、一顿接风饭和两样手信
# 云岫市
云上茶饭套餐 | 山里吃饭，回家喝茶
# 墨溪市
古镇书房套餐 | 吃饱了，坐下来写封信
# 鹤汀市
芦花深处套餐 | 河鲜上桌，小鹤进门
# 棠湖市
海棠湖鲜套餐 | 花下吃鱼，果酱留到冬天
# 霁岭市
林场暖冬套餐 | 炉边一顿饭，手上一双毡
# 雁回市
古驿歇脚套餐 | 打个尖，寄张明信片
# 桂渡市
桂香满渡套餐 | 从晚饭一直香到宵夜
# 星浦市
星空晚酌套餐 | 晚饭、红酒和一杯银河
# 砚屏市
窑火茶席套餐 | 一桌运河菜，一席新茶具
# 松澜市
渔港尝鲜套餐 | 靠岸就吃，吃完再带
`,
)

/** Whole yuan, a seventh off. */
const reduced = (fen: number) => Math.round((fen * 0.86) / 100) * 100

/** The sum of the lines, down to the next price that ends in 9 yuan. */
const rounded = (fen: number) => Math.floor(fen / 1000) * 1000 - 100

/** In each city a meal from its ticket shop and the goods of its other shop; one has the tour too. */
export const packages = rows.map(({ name, headline, city }, index) => {
  const local = products.filter(({ areaCode }) => areaCode === city.areaCode)
  const inCategory = (category: string) => local.filter((one) => one.category === category)
  const lines = [
    ...inCategory('跟团游'),
    ...inCategory('美食券').slice(0, 1),
    ...inCategory('特产好物'),
  ].map((product) => {
    const quantity = product.id === showcase.plain ? 2 : 1
    return { product, quantity, currentPrice: reduced(product.currentPrice * quantity) }
  })
  return {
    id: String(7301 + index),
    name,
    headline,
    coverUrl: lines[index % lines.length].product.cover,
    currentPrice: rounded(lines.reduce((sum, line) => sum + line.currentPrice, 0)),
    lines,
  }
})
