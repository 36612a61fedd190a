type Dictionary = Readonly<Record<string | number, string | undefined>>

/** Labels of the business types. */
export const businessTypeId: Dictionary = { 1: '票务', 3: '券类', 4: '酒店', 5: '实物', 9: '盲盒' }

export const OrderStatus = {
  unpaid: 1,
  cancelled: 2,
  paying: 3,
  payFailed: 4,
  paid: 5,
  refundAsked: 6,
  refunding: 7,
  refundDelayed: 8,
  refunded: 9,
  toIssue: 10,
  toCheck: 11,
  checked: 12,
  toConfirm: 13,
  toStay: 14,
  stayed: 15,
  toShip: 16,
  shipped: 17,
  received: 18,
  toUse: 19,
  used: 20,
  /** A ticket that is no longer valid, and may still be refunded. */
  expired: 21,
  exchanged: 22,
} as const

/** Texts of the states; the last two have none. */
export const status: Dictionary = {
  1: '待支付',
  2: '已取消',
  3: '支付中',
  4: '支付失败',
  5: '已支付',
  6: '退款申请中',
  7: '退款中',
  8: '退款中',
  9: '已退款',
  10: '待出票',
  11: '待检票',
  12: '已检票',
  13: '待确认',
  14: '待入住',
  15: '已入住',
  16: '待发货',
  17: '已发货',
  18: '已收货',
  19: '待使用',
  20: '已使用',
}

/** The amenities of a room, in the order in which they are named. */
const hotelType = [
  { key: 'inWifi', value: 'WIFI' },
  { key: 'inAir', value: '空调' },
  { key: 'inTv', value: '电视' },
  { key: 'inBreakfast', value: '含早餐' },
] as const

export const roomType: Dictionary = { 0: '大床房', 1: '标准间', 2: '三人间', 3: '套房' }

type Room = { houseType?: number | string } & {
  [Key in (typeof hotelType)[number]['key']]?: number | boolean
}

export const amenitiesOf = (room: Room) =>
  hotelType.filter(({ key }) => room[key]).map(({ value }) => value)

/** "标准间 | WIFI | 含早餐" */
export const roomLine = (room?: Room) =>
  room ? [roomType[room.houseType ?? ''], ...amenitiesOf(room)].join(' | ') : ''
