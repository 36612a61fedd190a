import { changing, reading } from '../../utils/endpoint'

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

export const openGroups = reading<{ activityId: string; productId: string }, OpenGroupRecord[]>(
  'KVT_API',
  '/order/collageactivityfront/queryListForToGroups',
)

export const startGroup = changing<GroupEntry>(
  'KVT_API',
  '/order/collageactivityfront/createOrderRecord',
)

export const joinGroup = changing<GroupEntry & { collageRecoredId: string }>(
  'KVT_API',
  '/order/collageactivityfront/bindOrderRecord',
)
