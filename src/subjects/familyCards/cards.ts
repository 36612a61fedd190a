import { processEnv } from '@/process.env'
import { ask } from '@/utils/ask'
import { fenToYuan, fmtPhone } from '@/utils/filters'
import type { Book } from '@/utils/tries'
import { givenCards, type RelativesCard } from './api'

export const cardTitle = (name?: string) => `${name || '微信用户'}的亲属卡`

/** Yuan. */
export const LEAST_ALLOWANCE = 1

/** What is wrong with an allowance as it is typed, in yuan. */
export function allowanceObjection(text: string) {
  if (!text) return '请输入赠送金额'
  if (!/^\d*\.?\d{0,2}$/.test(text)) return '金额最多保留两位小数'
  return Number(text) >= LEAST_ALLOWANCE ? undefined : `赠送金额不能低于${LEAST_ALLOWANCE}元`
}

export const allowanceInFen = (text: string) => Math.round(Number(text) * 100)

export const givenCardBook = {
  noun: '亲属卡',
  async list() {
    const newest = { pageNo: 1, pageSize: 10, sourceId: processEnv.SOURCE }
    return (await ask(givenCards, newest))?.records ?? []
  },
  idOf: ({ id }) => id,
  nameOf: ({ phone, cardGiveLimit }: Pick<RelativesCard, 'phone' | 'cardGiveLimit'>) =>
    `${fmtPhone(phone)} ¥${fenToYuan(cardGiveLimit)}`,
  isPaid: true,
} satisfies Book<RelativesCard>
