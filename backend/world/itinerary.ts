/*
 * Describes a four-day tour as a list of days with timed stops. trip makes a bare stop, and to
 * adds the target of a stop as JSON text; visit and stay combine the two for sights and hotels.
 * Stops made with trip alone carry no json.
 */
import type { TouristRouteDay, TripRecord, TripTarget } from '../../src/subjects/products/api'
import { idOf } from './entry'
import { sights } from './sights'

const trip = (tripType: string, tripTime: string, tripName: string, remark = ''): TripRecord => ({
  tripType,
  tripTime,
  tripName,
  remark,
})
/**
 * The result is an object with one field, meant to be spread into a stop after its trip fields.
 */
const to = (target: TripTarget) => ({ json: JSON.stringify(target) })

/**
 * Unlike jumpTo, this does not look the id up in world, so the name has to match the scenic entry
 * exactly.
 */
const visit = (time: string, name: string, remark: string) => ({
  ...trip('scenic', time, `游览${name}`, remark),
  ...to({ scenicId: idOf('scenic', name) }),
})
/**
 * The name goes into the id alone; the visible title is the same for each night.
 */
const stay = (time: string, name: string) => ({
  ...trip('hotel', time, '入住酒店'),
  ...to({ hotel: { id: idOf('hotel', name), dataSource: 3 } }),
})

/** The days of the small group tour. */
export const itinerary: TouristRouteDay[] = [
  {
    day: 1,
    name: '澜川集合，夜游骑楼街',
    scenicSpot: '百灯巷骑楼街',
    tripList: [
      trip('gathering', '14:00', '澜川游客集散中心集合', '向导举着蓝色的小鲸鱼旗。'),
      visit('17:30', '百灯巷骑楼街', '天一黑，一百盏灯笼依次亮起。'),
      stay('20:30', '鲸歌崖海景酒店'),
    ],
  },
  {
    day: 2,
    name: '海上日出，午后进山',
    scenicSpot: '鲸歌崖、松风寺',
    tripList: [
      visit('06:30', '鲸歌崖', '崖上风大，请多带一件外套。'),
      { ...trip('spot', '08:00', '退潮时听石壁唱歌'), ...to({ spotId: sights[0].id }) },
      trip('transportation', '10:00', '乘车前往云岫', '车程约两小时。'),
      visit('14:00', '松风寺', ''),
      stay('18:00', '松风山舍'),
    ],
  },
  {
    day: 3,
    name: '山顶云海，古镇歇脚',
    scenicSpot: '拾云顶、墨溪古镇',
    tripList: [
      visit('05:30', '拾云顶', '乘首班缆车上山。'),
      trip('catering', '12:00', '山货午餐', '榛蘑炖鸡，配一壶云雾茶。'),
      visit('16:00', '墨溪古镇', ''),
      stay('19:00', '临溪小筑'),
    ],
  },
  {
    day: 4,
    name: '睡到自然醒，返回澜川',
    tripList: [
      trip('freetime', '09:00', '古镇自由活动'),
      trip('other', '14:00', '返回澜川，行程结束'),
    ],
  },
]
