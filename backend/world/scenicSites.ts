import type { ReservationType } from '../../src/subjects/scenic/api'
import { viewOf } from './entry'
import { panorama } from './images'
import { type Scenic, scenics } from './scenic'
import { sightsOf } from './sights'
import { stores } from './stores'
import { storyOf } from './stories'
import { filmOf } from './videos'

const reservationTypes: Record<string, ReservationType> = {
  帆影渔村: 1,
  白鹤湿地: 2,
  墨溪古镇: 3,
  拾云顶: 4,
}

/** Other spots sell their tickets, or are free: of these only the venues take reservations. */
function reservationTypeOf({ name, minPrice, typeId }: Scenic): ReservationType | undefined {
  if (reservationTypes[name]) return reservationTypes[name]
  if (minPrice) return 4
  return typeId === '03' ? 1 : undefined
}

/** Six corners, some five hundred metres from the middle. */
const boundaryOf = ({ latitude, longitude }: Scenic) =>
  [0, 1, 2, 3, 4, 5].map((corner) => ({
    latitude: latitude + 0.004 * Math.sin((corner * Math.PI) / 3),
    longitude: longitude + 0.006 * Math.cos((corner * Math.PI) / 3),
  }))

function siteOf(spot: Scenic) {
  // The most famous spot of each city has a boundary, a shop and the tab bar.
  const isFamous = spot.scenicLevel === '05'
  const store = stores.find((one) => one.areaCode === spot.areaCode && !one.sellsGoods)
  return {
    ...spot,
    status: 1,
    scenicId: spot.id,
    scenicName: spot.name,
    coverPath: spot.cover,
    detailPath: isFamous ? spot.pictures.slice(1) : spot.pictures,
    videoInfoUrl: isFamous ? filmOf(spot) : '',
    homeImage: viewOf(spot, `${spot.id}-card`, { tall: true }),
    dynamicDisplay: isFamous,
    ecologyFlag: spot.view.includes('lake'),
    closedStatus: spot.name === '万亩海棠园',
    description: spot.intro,
    introduction: storyOf(spot),
    traffic: `自驾：导航到“${spot.name}游客中心”，停车场在入口东侧。\n公交：在${spot.areaName}游客集散中心乘旅游专线，约四十分钟一班。`,
    touristInformation:
      '一、闭园前一小时停止入园。\n二、一米二以下的儿童和七十岁以上的长者免票，请带好证件。\n三、游客中心可以免费借用轮椅、婴儿车和雨伞。\n四、请把垃圾带走，把风景留下。',
    blongPlace: spot.areaName,
    cityCode: spot.areaCode,
    areaId: spot.areaCode,
    telephone: isFamous ? `咨询 ${spot.phone},救援 0500-6120110` : spot.phone,
    threeMapUrl: isFamous ? panorama(spot.id) : '',
    subMchId: store?.subMchId,
    isShowStyle: Number(isFamous),
    shopStatus: isFamous ? '1' : '0',
    spotCreated: sightsOf(spot.id).length > 0,
    mapType: spot.smartGuideType,
    boundary: isFamous ? boundaryOf(spot) : [],
    reservationType: reservationTypeOf(spot),
  }
}

/** No list shows it; an old link still leads to it. */
export const STOPPED_SPOT = '110000001'

/** The spots as their own pages get them. */
export const sites = [
  ...scenics.map(siteOf),
  { ...siteOf({ ...scenics[1], id: STOPPED_SPOT, name: '旧港水族馆' }), status: 0 },
]

export type Site = (typeof sites)[number]

export const siteWith = (id: unknown) => sites.find((site) => site.id === String(id))
