/*
 * Works out the fields that a hotel's detail page adds to its card. Most of them follow from the
 * star rating, the fixed tables below or the card's own fields; the dates and the number of rooms
 * are drawn from a generator keyed by the hotel's id.
 */
import type { SceneKind } from '../images'
import { random } from '../images/random'
import { picture, words } from './entry'
import type { Hotel } from './hotels'

/**
 * The gaps are HTML entities, so this has to be rendered as HTML; as plain text the entities would
 * be visible.
 */
export const IN_OUT_TIMES = '入住时间：14:00以后&nbsp;&nbsp;离店时间：12:00以前'

const policies = {
  入离时间: [IN_OUT_TIMES],
  儿童及加床: ['欢迎携带儿童入住，5岁及以下儿童可与成人共用现有床铺', '加床政策因房型而异'],
  年龄限制: ['入住办理人需年满18岁'],
  押金: ['入住时无需押金，凭有效身份证件办理'],
}

/** The plainer a house, the fewer of these it has. */
const facilities = [
  ['wifi', '免费WiFi', '客房WiFi 公共区域WiFi'],
  ['luggage', '行李寄存', '免费寄存 24小时前台 叫醒服务'],
  ['breakfast', '餐厅', '中式早餐 咖啡吧 送餐服务'],
  ['parking', '停车场', '免费停车 充电桩'],
  ['laundry', '洗衣房', '自助洗衣 烘干机 熨斗'],
  ['', '无障碍', '电梯 无障碍客房'],
  ['gym', '健身房', '跑步机 瑜伽垫'],
  ['pool', '泳池', '恒温泳池 儿童池'],
]

/**
 * The exterior must stay first, because detailsOf takes hotelImages[0] for appearanceImages.
 */
const albums: [name: string, scene: SceneKind, subject: string | undefined, count: number][] = [
  ['外观', 'hotel', 'villa', 4],
  ['客房', 'hotel', 'bedroom', 4],
  ['公共区域', 'hotel', 'tea', 2],
  ['餐饮', 'food', undefined, 2],
]

/** What a hotel's own page tells beyond its card. */
export function detailsOf({ id, name, intro, cover, phone, hotelStar, address }: Hotel) {
  const rnd = random(`details/${id}`)
  const opened = rnd.whole(2008, 2019)
  // Stars decide how far down the list a house gets: 0 to 2 stars give five facilities, 3 give
  // six, 4 add the gym and 5 reach the pool, the eighth and last. Reordering facilities changes
  // who has what.
  const offered = facilities.slice(0, 3 + Math.max(hotelStar, 2))
  const hotelImages = albums.map(([imageTypeName, scene, subject, length], index) => ({
    imageType: index + 1,
    imageTypeName,
    imageList: Array.from({ length }, (_, at) => ({
      picUrl: picture(scene, `${id}-${index}${at}`, { subject }),
      caption: imageTypeName,
    })),
  }))
  // A house with 0 stars always has exactly 30 rooms, as the drawn figure is multiplied by the
  // stars. Five-star houses list two telephone numbers joined by a semicolon, the second being the
  // first with its last two digits replaced by 00.
  return {
    appearanceImages: [{ picUrl: cover }, ...hotelImages[0].imageList],
    hotelImages,
    praciceDate: `${opened}-05-01`,
    fitmentDate: `${opened + rnd.whole(3, 6)}-03-01`,
    roomQuantity: 30 + hotelStar * rnd.whole(20, 50),
    telephone: hotelStar === 5 ? `${phone};${phone.slice(0, -2)}00` : phone,
    keyFacilitys: offered.map(([icon, name]) => ({ icon, name })),
    hotelFacilitys: offered.map(([icon, name, items]) => ({
      icon,
      name,
      itemList: words(items).map((name) => ({ name })),
    })),
    hotelPolicys: Object.entries(policies).map(([name, texts]) => ({
      name,
      itemList: texts.map((text) => ({ text })),
    })),
    content: `<p>${name}位于${address}。${intro}</p><p><img src="${cover}"></p><p>床品每客一换，前台备有雨伞、充电线和手绘的周边地图。想知道哪家早点铺不用排队，问值班的人就好。</p>`,
  }
}
