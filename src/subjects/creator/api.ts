import { changing, reading } from '../../utils/endpoint'
import type { CreatorAccount } from '../member/api'
import type { FollowCounts } from '../myCentre/api'

export const creatorAccount = reading<{ phone?: string; channelId: string }, CreatorAccount>(
  'SCENIC_API',
  '/business/app/mvh-user/queryForDetail',
)
export const changeCreatorAccount = changing<CreatorAccount, CreatorAccount>(
  'SCENIC_API',
  '/business/app/mvh-user/update',
)

export const followCounts = reading<{ appUserId?: string }, FollowCounts>(
  'SCENIC_API',
  '/business/user-subscribe/queryUserSubscribeStatistics',
)
