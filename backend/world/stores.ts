import { entry, table } from './entry'

const rows = table(
  ['name', 'sells', 'intro'],
  `
# 澜川市
澜川文旅旗舰店 | 票 | 门票、船票、演出票，全城都在这一家。
百灯巷老铺 | 货 | 灯笼、麦芽糖和啤酒花香皂。
# 汐屿市
汐屿海岛旗舰店 | 票 | 跳岛船票和渔家小院。
老周海味行 | 货 | 只晒太阳，不加别的。
# 云岫市
云岫山水旗舰店 | 票 | 缆车、温泉、日出早餐。
拾云山货铺 | 货 | 山里有什么，就卖什么。
# 墨溪市
墨溪古镇旗舰店 | 票 | 古镇联票和竹海栈桥。
洗砚斋 | 货 | 砚、纸、笔，和一点耐心。
# 鹤汀市
鹤汀湿地旗舰店 | 票 | 湿地门票和摇橹船。
苇编人家 | 货 | 芦苇编的一切。
# 棠湖市
棠湖文旅旗舰店 | 票 | 花期门票和环湖单车。
海棠果园 | 货 | 花看完了，果子还有。
# 霁岭市
霁岭冰雪旗舰店 | 票 | 雪票、教练、雪具。
林场杂货店 | 货 | 松子、木耳和厚手套。
# 雁回市
雁回峡谷旗舰店 | 票 | 栈道、飞索、石屋民宿。
古驿土产行 | 货 | 从前换马，如今换核桃。
# 桂渡市
桂渡夜游旗舰店 | 票 | 夜航船和曲艺茶座。
金桂酒坊 | 货 | 一棵树，四种甜。
# 星浦市
星浦海岸旗舰店 | 票 | 营地、酒庄、科技馆。
葡园酒窖 | 货 | 每瓶都写着那一年的天气。
# 砚屏市
砚屏非遗旗舰店 | 票 | 工坊体验和运河船票。
窑火里瓷铺 | 货 | 歪的半价，碎的送你拼画。
# 松澜市
松澜海岸旗舰店 | 票 | 温泉、日出接驳、海草房。
渔港直卖铺 | 货 | 靠岸二十分钟后打包。
`,
)

/** The shops of the mall: in each city one for tickets and stays, and one for goods. */
export const stores = rows.map((row) => {
  const [data] = entry('store', row)
  return {
    ...data,
    subMchId: data.id,
    /** The merchant that the shop belongs to. */
    mchId: `6${data.areaCode.slice(0, 4)}`,
    logo: data.cover,
    placeName: data.areaName,
    sellsGoods: row.sells === '货',
  }
})
