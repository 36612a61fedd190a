export interface Option {
  text: string
  /** null: no filter */
  value: string | null
}

interface SortOption extends Option {
  value: string
  /** Sent with the list request: the field to sort by, ascending or descending */
  ascs?: string
  descs?: string
}

const options = (values: Record<string, string>): readonly Option[] => [
  { text: '全部', value: null },
  ...Object.entries(values).map(([text, value]) => ({ text, value })),
]

const sort: readonly SortOption[] = [
  { text: '价格最低', value: 'ascs,per_capita_price', ascs: 'per_capita_price' },
  { text: '价格最高', value: 'descs,per_capita_price', descs: 'per_capita_price' },
  { text: '距离优先', value: 'ascs,distance', ascs: 'distance' },
]

/** Option lists that several screens share; the codes are those of the place data. */
export const constants = {
  /** Stands in when no position can be had (GCJ-02) */
  location: { latitude: 36.067082, longitude: 120.382639 },
  sort,
  KVTHotel: options({ 经济型: '2', '舒适/三星': '3', '高档/四星': '4', '豪华/五星': '5' }),
  shop: options({
    商场: '060100',
    购物中心: '060101',
    普通商场: '060102',
    免税品店: '060103',
    旅游商店: '060104',
  }),
  eat: options({
    中餐厅: '0501',
    外国餐厅: '0502',
    快餐厅: '0503',
    休闲餐饮场所: '0504',
    咖啡厅: '0505',
    茶艺馆: '0506',
    冷饮店: '0507',
    糕饼店: '0508',
    甜品店: '0509',
  }),
  play: options({
    娱乐场所: '080300',
    夜总会: '080301',
    KTV: '080302',
    迪厅: '080303',
    酒吧: '080304',
    游戏厅: '080305',
    棋牌室: '080306',
    博彩中心: '080307',
    网吧: '080308',
    赛车场所: '080311',
    生态公园: '080309',
    俱乐部: '080310',
  }),
  tour: options({
    汽车露营基地: '02',
    低空航空: '03',
    地学: '04',
    研学: '05',
    天文: '06',
    旅游学校: '07',
    游客集散中心: '08',
    特色街区: '09',
  }),
  scenicType: options({
    景区: '01',
    体育场馆: '02',
    文化场馆: '03',
    乡村资源: '04',
    其他: '05',
    工业旅游: '06',
    电影之都: '07',
    艺术之城: '08',
    温泉: '09',
  }),
  revolution: options({ 革命旧址: '1', 革命博物馆纪念馆: '2' }),
}
