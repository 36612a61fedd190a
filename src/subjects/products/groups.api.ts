import { changing, type PageRequest, reading } from '../../utils/endpoint'

/** A group that still looks for members. */
export interface OpenGroupRecord {
  id: string
  /** Its members' avatars. */
  userIndexImageList?: string[]
  userNames?: string
  createTime: string
  /** How many members are missing. */
  toBeGroupNum: number
}

export interface GroupEntry {
  userId?: string
  nickName?: string
  headImgUrl?: string
  phone?: string
  productId: string
  saleMerchantId: string
  saleSubMerchantId?: string
  collageActivityId?: string
}

export const groupStatus = { waiting: 0, formed: 1, ordered: 2, cancelled: 3, ended: 4 }

/** The user's place in a group. Its id is the `collageOrderId` of the order that pays it. */
export interface GroupBuyRecord {
  id: string
  orderId?: string
  /** A `groupStatus`. */
  status: number
  statusName: string
  productId: string | number
  productName: string
  productCoverUrl?: string
  businessTypeId: string | number
  /** In fen. */
  groupPrice?: number
  saleMerchantId: string
  saleSubMerchantId?: string
  saleSubMerchantName?: string
  collageActivityId?: string
}

export const openGroups = reading<{ activityId: string; productId: string }, OpenGroupRecord[]>(
  'KVT_API',
  '/order/collageactivityfront/queryListForToGroups',
)

export const startGroup = changing<GroupEntry>(
  'KVT_API',
  '/order/collageactivityfront/createOrderRecord',
)

/** What data it answers says nothing of the place. */
export const joinGroup = changing<GroupEntry & { collageRecoredId: string }, unknown>(
  'KVT_API',
  '/order/collageactivityfront/bindOrderRecord',
)

export const myGroups = reading<
  PageRequest & { status: number[]; userId?: string },
  { list: GroupBuyRecord[]; total: number }
>('KVT_API', '/order/collageactivityfront/queryUserOrderPage')

export const leaveGroup = changing<{ id: string }>(
  'KVT_API',
  '/order/collageactivityfront/cancelOrder',
)

export const deleteGroupRecord = changing<{ id: string }>(
  'KVT_API',
  '/order/collageactivityfront/deleteOrder',
)
