import { processEnv } from '@/process.env'
import { roomType } from '../orders/orderDicts'
import type { Facilities, RoomFlag, RoomInfo } from './api'

const TOILETRIES = ['无', '免费', '收费']

type Flags = Partial<Record<RoomFlag, string>>

const BATHROOM: Flags = {
  bathroom: '独立卫浴',
  hairDrier: '吹风机',
  bathrobe: '浴袍',
  bathtub: '浴缸',
}
const FITTINGS: Flags = {
  inWindow: '有窗',
  inTv: '电视',
  kettle: '电水壶',
  coffeePot: '咖啡壶/茶壶',
  washingMachine: '洗衣机',
  inAir: '空调',
  inBalcony: '阳台',
  canExtraBed: '可加床',
}

const named = (room: RoomInfo, flags: Flags) =>
  Object.entries(flags)
    .filter(([flag]) => room[flag as RoomFlag] === 1)
    .map(([, name]) => name)
    .join(' ')

const withUnit = (value: number | string | undefined, unit: string) =>
  value ? `${value}${unit}` : ''

export function roomFacts(room: RoomInfo) {
  const facts = [
    { label: '房型', text: roomType[room.houseType ?? -1] },
    { label: '面积', text: withUnit(room.roomArea, 'm²') },
    { label: '可住', text: withUnit(room.personNum, '人') },
    { label: '楼层', text: room.floor },
    { label: '洗漱用品', text: TOILETRIES[room.toiletry ?? -1] },
    room.inBreakfast === 1 && { label: '早餐', text: '含早餐' },
    room.inWifi === 1 && { label: 'WIFI', text: '有WIFI' },
    { label: '卫浴', text: named(room, BATHROOM), isLong: true },
    { label: '设施', text: named(room, FITTINGS), isLong: true },
  ]
  return facts.filter((fact) => fact !== false)
}

const FACILITY_GROUPS: [field: keyof Facilities, heading: string, icon: string][] = [
  ['parkingName', '停车场', '/shopPKG/park.svg'],
  ['informationName', '信息服务', '/shopPKG/wifi.svg'],
  ['trafficName', '交通服务', '/shopPKG/traffic.svg'],
  ['receptionName', '前台服务', '/shopPKG/reception.svg'],
  ['restaurantName', '餐饮服务', '/shopPKG/food.svg'],
  ['entertainment', '休闲娱乐', '/shopPKG/entertainment.svg'],
  ['businessName', '商务服务', '/shopPKG/business.svg'],
  ['otherName', '其他服务', '/shopPKG/other.svg'],
]

export const facilityGroups = (facilities: Facilities) =>
  FACILITY_GROUPS.flatMap(([field, heading, icon]) => {
    const names = facilities[field]?.split(',').filter(Boolean)
    return names?.length ? [{ heading, icon: processEnv.IMG_URL + icon, names }] : []
  })
