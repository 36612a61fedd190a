import { ask } from '@/utils/ask'
import type { Book } from '@/utils/tries'
import { type Complaint, complaintPage, complaintStatus } from './api'

export const STATUS_TEXTS: Partial<Record<number, string>> = {
  [complaintStatus.pending]: '待处理',
  [complaintStatus.handled]: '已处理',
  [complaintStatus.rated]: '已评价',
}

const LEVELS = ['非常不满意', '不满意', '一般', '满意', '非常满意']
export const levelText = (level: Complaint['evaluateLevel']) => LEVELS[Number(level) - 1]

export const isHandled = ({ status }: Complaint) =>
  status === complaintStatus.handled || status === complaintStatus.rated

/** "MM/DD HH:mm:ss" */
const stepTime = (time?: string) => time?.slice(5).replace('-', '/') ?? ''

export const stepsOf = (complaint: Complaint) => [
  { label: '1.发起', icon: 'faqi', time: stepTime(complaint.complaintTime), isReached: true },
  {
    label: '2.处理',
    icon: 'chuli',
    time: stepTime(complaint.operateTime),
    isReached: isHandled(complaint),
  },
  {
    label: '3.评价',
    icon: 'pingjia',
    time: stepTime(complaint.evaluateTime),
    isReached: complaint.status === complaintStatus.rated,
  },
]

type Told = Pick<Complaint, 'complaintType' | 'complaintContent'>

export const complaintBook = {
  noun: '投诉',
  list: async () => (await ask(complaintPage, { pageNo: 1, pageSize: 10 }))?.records ?? [],
  idOf: ({ id }) => id,
  nameOf: ({ complaintType, complaintContent }: Told) => `${complaintType}：${complaintContent}`,
} satisfies Book<Complaint>
