import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { Medal } from '../member/api'

/** A change of the points or of the experience. */
export interface RewardRecord {
  /** What it was for. */
  pointType: string
  createTime: string
  /** With its sign. */
  pointChange: string | number
}

export interface TaskRequest {
  mbuserId?: string
  taskType: 'sign' | 'share'
  source: string
}

/** A level of the mall's own programme. */
export interface VipLevel {
  levelName?: string
  /** Points that reach it. */
  upgrade?: number
  validityName?: string
}

export interface VipPosition {
  currentLevel?: VipLevel
  /** The next one up. */
  lastLevel?: VipLevel
  currentIntegral?: number
  /** Points still needed for it. */
  lastLevelIntegral?: number
}

export interface PointGrant {
  /** 0: each day; anything else: the first time. */
  type: number
  point: number
}

/** Amounts in fen. */
export interface IntegralRule {
  consumeAmount?: number
  consumePoint?: number
  rechargeAmount?: number
  rechargePoint?: number
  login?: PointGrant[]
  share?: PointGrant[]
  /** HTML. */
  rule?: string
}

export interface VipInfo {
  vipLevelUpgradeVo?: VipPosition
  vipLevelList?: VipLevel[]
  integralRule?: IntegralRule
}

export const rewardRules = reading<void, { ruleDes?: string }>('MEMBERS', '/member/award/ruledes')
export const pointShopSize = reading<{ source: string }, number>(
  'MEMBERS',
  '/point/shop/queryPointShopProNum',
)

/** Today. */
export const isTaskDone = reading<TaskRequest, boolean>('MEMBERS', '/member/openapi/task-isfinish')
export const doTask = changing<TaskRequest>('MEMBERS', '/member/openapi/do-task')

type HistoryRequest = PageRequest & { mbUserId?: string }

export const pointHistory = reading<
  HistoryRequest,
  { pointRecordPageResult?: Paged<RewardRecord> }
>('MEMBERS', '/member/award/point-list')
export const experienceHistory = reading<
  HistoryRequest,
  { expRecordPageResult?: Paged<RewardRecord> }
>('MEMBERS', '/member/award/exp-list')

/** All that can be earned. */
export const taskMedalList = reading<void, Pick<Medal, 'name' | 'popPic' | 'describes'>[]>(
  'MEMBERS',
  '/member/openapi/taskMedalList',
)

export const vipInfo = reading<void, VipInfo>(
  'KVT_API',
  '/vip/app/user-related-info/getVipUserRelatedInfo',
)
