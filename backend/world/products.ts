/*
 * Puts together everything for sale: tickets, hotel stays, meal vouchers, goods, a group tour,
 * town tickets and self-drive packages. Each group turns its source into an Offer and passes it to
 * `product`, which finds the store and fills the common fields. The groups are then joined, and
 * saleOf adds the way of selling, partly by id and partly by position in the joined list, so the
 * order of the groups matters. Prices in the finished records are in fen, while several sources
 * are in yuan.
 */
import type { ProductRecord } from '../../src/subjects/products/api'
import { cityOf, type SampleCity } from './cities'
import { type Entry, entry, idOf, inDays, picture, table, viewOf } from './entry'
import { restaurants } from './food'
import { hotels } from './hotels'
import { daysOf, routes } from './routes'
import { scenicNamed, scenics } from './scenic'
import { stores } from './stores'

/**
 * `yuan` is the price and `was` the former one; 0 in `was` means that no former price is shown.
 */
const goodsRows = table(
  ['name', 'subject', 'labels', 'yuan', 'was', 'intro'],
  `
# 澜川市
啤酒花手工皂（两块装） | soap | 文创 伴手礼 | 36 | 48 | 洗完手是夏天傍晚的味道。
百灯巷折叠灯笼 | lantern | 文创 | 58 | 0 | 压平了能夹进书里，点亮了能挂满一个阳台。
# 汐屿市
淡干虾皮 250克 | tin | 海味 特产 | 45 | 52 | 只放一把，汤就鲜了。
灯塔小夜灯 | lantern | 文创 | 128 | 158 | 每八秒亮一次，和真的一样。
# 云岫市
云雾绿茶 100克 | tin | 茶 特产 | 98 | 0 | 清明前三天采的，泡开像一小片山。
野生榛蘑 200克 | tin | 山货 特产 | 68 | 79 | 炖鸡之前，请先泡半小时。
# 墨溪市
墨溪小砚 | paper | 文创 非遗 | 168 | 198 | 巴掌大，装得进口袋，磨得出一封信。
手工竹纸信笺（三十张） | paper | 文创 非遗 | 42 | 0 | 写给想好好说话的人。
# 鹤汀市
苇编果篮 | basket | 文创 非遗 | 39 | 0 | 装得下五斤果子，自己只有三两。
芦花咸鸭蛋 十二枚 | basket | 特产 | 49 | 59 | 切开流油，蛋壳上印着小鹤。
# 棠湖市
海棠果酱 三瓶装 | jar | 特产 伴手礼 | 66 | 78 | 抹面包、兑苏打水，或者偷偷用勺子吃。
棠湖银鱼干 150克 | tin | 湖鲜 特产 | 58 | 0 | 蒸蛋时撒一把，像下了小雪。
# 霁岭市
林场开口松子 500克 | jar | 山货 特产 | 89 | 108 | 松鼠挑剩下的，其实更好。
林场羊毛围巾 | scarf | 文创 | 118 | 0 | 绕两圈，刚好只露出眼睛。
# 雁回市
石磨核桃油 500毫升 | jar | 特产 | 96 | 118 | 后山的核桃，从前的石磨。
古驿道明信片（带邮戳） | paper | 文创 | 25 | 0 | 下单写好地址，我们替你从驿站寄出。
# 桂渡市
三年陈桂花酿 500毫升 | jar | 酒 特产 | 138 | 168 | 开瓶先别喝，闻一会儿。
桂花糕礼盒 | gift | 糕点 伴手礼 | 52 | 0 | 八块，四种甜度，从含蓄到热情。
# 星浦市
葡园干红 750毫升 | jar | 酒 特产 | 188 | 228 | 那年夏天雨少，果子很甜。
观星夜茶壶 | teaset | 文创 | 88 | 99 | 一壶两杯，够等到银河升起来。
# 砚屏市
手作柴烧茶壶 | teaset | 瓷器 非遗 | 76 | 0 | 每把都不一样，包括歪的程度。
青花茶具五件套 | porcelain | 瓷器 伴手礼 | 298 | 360 | 陈师傅的学生们一起做的。
# 松澜市
即食海参 六只装 | tin | 海味 特产 | 268 | 318 | 开袋冲一下就能吃，适合懒人和病人。
天鹅羽毛书签 | gift | 文创 | 18 | 0 | 不是真羽毛，是银做的，天鹅们很满意。
`,
)

interface Offer {
  businessTypeId: number
  category: string
  /**
   * In fen, so callers with yuan multiply by 100 first.
   */
  fen: number
  /**
   * Left out or 0, it switches the former price off in the product.
   */
  formerFen?: number
  cover: string
  /** The same for a wide place. */
  banner?: string
  /** What the pictures of goods show. */
  subject?: string
  /** Also shown as labels. */
  labels?: string
  intro: string
  /** What the product opens the door to. */
  about?: Entry
}

/**
 * The one place where products are made. It throws nothing when the city has no fitting store: the
 * merchant ids and the store name are then empty.
 */
function product(name: string, city: SampleCity, rank: number, offer: Offer) {
  const { businessTypeId, category, fen, formerFen = 0, labels = '', intro, about } = offer
  // `cover` has to be read before `banner`, which falls back to it.
  const { cover, banner = cover } = offer
  // The category is put in front of the other labels, so every product carries it as a label too.
  const [data, rnd] = entry(
    'goods',
    { name, city, rank, labels: `${category} ${labels}`, intro },
    { beside: about },
  )
  // 5 is the type that `goods` passes. Those products go to the area's store that sells goods, and
  // every other type to the one that doesn't.
  const sellsGoods = businessTypeId === 5
  const store = stores.find(
    (one) => one.areaCode === city.areaCode && one.sellsGoods === sellsGoods,
  )
  // `satisfies` checks the fields against ProductRecord but keeps the exact inferred type, on
  // which Product is built. srcId stays undefined for an offer without `about`.
  return {
    ...data,
    category,
    cover,
    banner,
    productCoverUrl: cover,
    businessTypeId,
    mchId: store?.mchId ?? '',
    subMchId: store?.subMchId ?? '',
    saleSubMchId: store?.subMchId ?? '',
    storeName: store?.name ?? '',
    currentPrice: fen,
    openOriginalCost: formerFen ? 1 : 0,
    originalCost: formerFen,
    sales: rnd.whole(30, 6800),
    stock: rnd.whole(40, 900),
    srcId: about?.id,
    subject: offer.subject,
  } satisfies ProductRecord & Record<string, unknown>
}

const placeOf = ({ areaCode }: Entry) => cityOf(areaCode) as SampleCity

/** The spot whose ticket is not taken back. */
const NO_REFUND = '暖泉谷'

/**
 * Free spots have a minPrice of 0 and drop out first, so `index` counts the remaining ones. Every
 * third ticket, from the first, shows a former price a quarter higher in whole yuan: 8000 fen *
 * 0.0125 is 100, times 100 is 10000 fen.
 */
const tickets = scenics
  .filter((spot) => spot.minPrice)
  .map((spot, index) =>
    product(`${spot.name}门票`, placeOf(spot), 0, {
      businessTypeId: 1,
      category: '门票',
      fen: spot.minPrice,
      formerFen: index % 3 ? 0 : Math.round(spot.minPrice * 0.0125) * 100,
      cover: spot.coverUrl,
      labels: index % 2 && spot.name !== NO_REFUND ? '随时退' : '免排队',
      intro: `凭订单二维码直接入园。${spot.intro}`,
      about: spot,
    }),
  )

/**
 * The hotel price is already in fen. The voucher takes 12% off and rounds to whole yuan: 50000
 * becomes 440 yuan, or 44000 fen.
 */
const stays = hotels
  .filter((hotel) => hotel.hotelStar >= 4)
  .map((hotel) =>
    product(`${hotel.name}住宿券`, placeOf(hotel), 2, {
      businessTypeId: 4,
      category: '住宿',
      fen: Math.round(hotel.price * 0.0088) * 100,
      formerFen: hotel.price,
      cover: hotel.hotelPicUrl,
      labels: '含双早',
      intro: `一间一晚，周末不加价。${hotel.intro}`,
      about: hotel,
    }),
  )

/**
 * perCapitaPrice is in yuan for one person, hence the 200 for two people in fen. At 60 yuan a head
 * the voucher costs 10200 fen against 12000.
 */
const vouchers = restaurants.map((place) =>
  product(`${place.name}双人餐券`, placeOf(place), 1, {
    businessTypeId: 3,
    category: '美食券',
    fen: Math.round(place.perCapitaPrice * 1.7) * 100,
    formerFen: place.perCapitaPrice * 200,
    cover: place.cover,
    labels: '免预约',
    intro: `两个人刚好吃饱，九十天内有效。${place.intro}`,
    about: place,
  }),
)

const goods = goodsRows.map((row) => {
  const offer = {
    businessTypeId: 5,
    category: '特产好物',
    fen: Number(row.yuan) * 100,
    formerFen: Number(row.was) * 100,
    labels: row.labels,
    intro: row.intro,
    subject: row.subject,
  }
  // The pictures are named after the product's id before the product exists, so idOf works it out
  // from the name.
  return product(row.name, row.city, row.rank, {
    ...offer,
    cover: picture('goods', idOf('goods', row.name), { subject: row.subject }),
    banner: picture('goods', idOf('goods', row.name), { subject: row.subject, wide: true }),
  })
})

const tour = product('山海四日慢游（十二人小团）', placeOf(scenics[0] as Entry), 1, {
  businessTypeId: 3,
  category: '跟团游',
  fen: 168_000,
  formerFen: 198_000,
  cover: picture('scenic', 'slow-tour', { subject: 'coast', time: 'dusk' }),
  labels: '纯玩 含住宿',
  intro: '从海边的日出走到山顶的云海，再到古镇歇一晚。每天只去两个地方，不进店，不赶路。',
})

/** The longer routes can be booked for two, to drive oneself. */
const drives = routes
  .filter(({ playDays }) => playDays > 1)
  .map((route, index) => {
    const { name, playDays, labels, intro } = route
    // Later routes cost more per day. At index 0 a seven-day route costs 7 * 380 - 1 = 2659 yuan
    // and shows a former price of 3359; at index 1 a two-day route costs 799 and shows none.
    const yuan = playDays * (380 + index * 20) - 1
    // The cover is the first spot of the second day. It is there because the filter above drops
    // one-day routes.
    return product(`${name}（双人套餐）`, placeOf(route), 4, {
      businessTypeId: 3,
      category: '自驾游',
      fen: yuan * 100,
      formerFen: index % 2 ? 0 : (yuan + playDays * 100) * 100,
      cover: viewOf(daysOf(route)[1][0], name),
      labels: `${playDays}天${playDays - 1}晚 ${labels[labels.length - 1].name}`,
      intro: `含沿途住宿和两个人的门票，车请自己开来。${intro}`,
    })
  })

/** One spot sells more than its entry. */
const townTickets = Object.entries({
  古镇学生票: 30,
  古镇亲子票: 98,
  乌篷船夜游票: 49.9,
  晨雾摄影早场票: 45,
  制墨作坊体验票: 88,
}).map(([name, yuan]) => {
  const town = scenicNamed('墨溪古镇')
  // Rounding keeps the price a whole number of fen, since a price like 49.9 has no exact binary
  // form.
  return product(name, placeOf(town), 3, {
    businessTypeId: 1,
    category: '门票',
    fen: Math.round(yuan * 100),
    cover: viewOf(town, name),
    intro: '先预约场次，再凭订单二维码入园。',
    about: town,
  })
})

/**
 * An id follows from the exact product name. Rename a product and its line in `showcase` must
 * change too, or that id no longer matches it.
 */
const goodsId = (name: string) => idOf('goods', name)

/** The products that each show one way of selling. */
export const showcase = {
  /** Day prices, time slots and named visitors. */
  ticket: goodsId('拾云顶门票'),
  /** Sold in daily hours, without a day of use. */
  openTicket: goodsId(`${NO_REFUND}门票`),
  /** A voucher with departure days and an itinerary. */
  tour: tour.id,
  /** No room on the fifth night from today. */
  stay: goodsId('鲸歌崖海景酒店住宿券'),
  /** Goods with nothing special. */
  plain: goodsId('淡干虾皮 250克'),
  skus: goodsId('百灯巷折叠灯笼'),
  flashSale: goodsId('海棠果酱 三瓶装'),
  /** Goes on sale two minutes after it is first looked at. */
  opening: goodsId('青花茶具五件套'),
  groupBuy: goodsId('桂花糕礼盒'),
  resold: goodsId('石磨核桃油 500毫升'),
  addOn: goodsId('墨溪小砚'),
  memberPrice: goodsId('云雾绿茶 100克'),
  shareReward: goodsId('灯塔小夜灯'),
}

/**
 * A quarter off, in whole yuan: 10000 fen becomes 7500. The dates are counted from today, so the
 * sale is running whenever the data is built.
 */
const flashSale = ({ currentPrice }: { currentPrice: number }) => ({
  openSeckill: 1,
  seckillStartTime: inDays(0, '00:00:00'),
  seckillEndTime: inDays(3, '23:59:59'),
  seckillPrice: Math.round(currentPrice * 0.0075) * 100,
})

/**
 * The two omitted fields keep the types that `product` gave them when a sale is spread over the
 * product.
 */
type Sale = Partial<Omit<ProductRecord, 'labels' | 'businessTypeId'>>

/** What the lists show of a product's way of selling. */
function saleOf(one: ReturnType<typeof product>, index: number): Sale {
  // Showcase ids are handled before the position rules, so each of these products shows its own
  // way of selling and no chance extra.
  switch (one.id) {
    case showcase.flashSale:
      return flashSale(one)
    // The window opened two days ago, so the group price, 3990 fen against 5200, can be used at
    // once.
    case showcase.groupBuy:
      return {
        joinCollageActivity: 1,
        collageActivityPrice: 3990,
        useStartTime: inDays(-2, '00:00:00'),
        useEndTime: inDays(30, '23:59:59'),
      }
    // The two prices add up to the current one: 9600 fen splits into 8800 and 800. Only the
    // selling store changes; subMchId still names the store of the product's own area.
    case showcase.resold:
      return {
        saleSubMchId: idOf('store', '拾云山货铺'),
        cloudWarehousePrice: one.currentPrice - 800,
        channelBasicPrice: 800,
      }
    case showcase.addOn:
      return { openSeckill: 4 }
    case showcase.shareReward:
      return { distributionRewards: 5 }
    case showcase.ticket:
    case showcase.skus:
      return { pointCost: 500 }
  }
  // Showcase products without a case above are left bare on purpose of this test: the rules below
  // would otherwise give some of them extras by position.
  if (Object.values(showcase).includes(one.id)) return {}
  // The rules are independent and can meet: index 26 gets both points and a flash sale. Points are
  // ten for each yuan, so 8000 fen gives 800. Spreading `false` adds nothing.
  return {
    distributionRewards: index % 4 === 1 ? 5 : 0,
    pointCost: index % 6 === 2 ? Math.round(one.currentPrice / 100) * 10 : 0,
    ...(index % 11 === 4 && flashSale(one)),
  }
}

/** Everything that is for sale, as the lists show it. */
export const products = [
  ...tickets,
  ...stays,
  ...vouchers,
  ...goods,
  tour,
  ...townTickets,
  ...drives,
].map((one, index) => ({
  ...one,
  ...saleOf(one, index),
}))

export type Product = (typeof products)[number]
