import { OfflineStatus } from './api'

const TEXTS: Record<number, string> = {
  10: '待支付',
  11: '支付中',
  12: '已关闭',
  13: '支付失败',
  14: '已完成',
  30: '退款中',
  31: '退款成功',
  32: '退款失败',
  40: '已完成',
  41: '已完成',
  42: '已完成',
}
const PENDING: number[] = [OfflineStatus.unpaid, OfflineStatus.paying, OfflineStatus.refunding]

export const $$statusToText = (status: number) => TEXTS[status] ?? ''

/** Money has still to move. */
export const isPending = (status: number) => PENDING.includes(Number(status))
