import { ask } from '@/utils/ask'
import type { Fact } from '@/utils/facts'
import { isOfType } from '../products/sale'
import {
  type CheckRecordDetail,
  consumedReservation,
  consumeReservation,
  type OrderVerdict,
  orderOfCode,
  writeOffOrder,
  writeOffStatus,
} from './api'
import { type Attempt, RESERVATION_PREFIX } from './attempts'
import { Kind } from './kinds'
import { admissionTime, toMinute } from './records'

/** What has been written off. */
export interface Receipt {
  kind: Kind
  storeName?: string
  title?: string
  facts: Fact[]
}

/** What the service has said of a code that it did not take. */
export interface Refusal {
  status?: number
  isReservation: boolean
  name?: string
  usedBy?: string
  usedAt?: string
  window: string
}

export type Outcome =
  | { receipt: Receipt; attempt?: Attempt }
  | { refusal: Refusal; attempt?: Attempt }
  /** `isCodeGood`: the code was accepted, and only its write-off has failed. */
  | { failure: unknown; isCodeGood?: boolean }

/** Answers the member's try at a reservation or an order. */
type AttemptAt = (subject: string) => Attempt

const timeMerge = (begin?: string, end?: string) =>
  begin && end ? `${toMinute(begin)}~${toMinute(end)}` : ''

async function admit(exchangeCode: string, attemptAt?: AttemptAt): Promise<Outcome> {
  const attempt = attemptAt?.(exchangeCode)
  await attempt?.begin()
  const verdict = (await ask(consumeReservation, { exchangeCode })) ?? {}
  const { status, scenicName: name, consumerUserName: usedBy, consumerDateTime: usedAt } = verdict
  if (status !== writeOffStatus.accepted && !attempt?.isEarlier(usedBy, usedAt)) {
    const window = timeMerge(verdict.beginTime, verdict.endTime)
    return { refusal: { status, isReservation: true, name, usedBy, usedAt, window }, attempt }
  }
  // It is used up now, whether or not its details can be read.
  const detail = await ask(consumedReservation, { id: verdict.recordId }).catch(() => null)
  const facts: Fact[] = [
    ['姓名', detail?.name],
    ['电话', detail?.phone],
    ['证件类型', detail?.certificateCode && detail.certificateType],
    ['证件号', detail?.certificateCode],
    ['预约人数', detail?.reservationNum],
    ['预约入园时段', detail && admissionTime(detail, ' 至 ')],
    ['核销时间', detail?.consumerDateTime ?? verdict.consumerDateTime],
  ]
  const title = detail?.scenicName ?? verdict.scenicName
  return { receipt: { kind: Kind.reservation, title, facts }, attempt }
}

function receiptOf(order: CheckRecordDetail): Receipt {
  const { orderCheckRecord: check, purchaserRealName, purchaserCardNo } = order
  const isTicket = isOfType(order, 'ticket')
  const cardNo = isOfType(order, 'voucher') && purchaserRealName === 1 && purchaserCardNo
  return {
    kind: isTicket ? Kind.ticket : Kind.voucher,
    storeName: check?.belongSubMerchantName,
    title: order.productName,
    facts: [
      ['姓名', order.purchaserName],
      ['电话', order.purchaserPhone],
      ['证件类型', cardNo && '身份证'],
      ['证件号', cardNo],
      ['预订时间', isTicket && order.useStartTime],
      ['核销时间', check?.checkTime],
      ['数量', check?.checkNum],
    ],
  }
}

function outcomeOf(verdict: OrderVerdict | null, attempt?: Attempt): Outcome {
  const { status, productName: name, useStartTime, useEndTime, orderDetailVO } = verdict ?? {}
  const { checkUserName: usedBy, checkTime: usedAt } = orderDetailVO?.orderCheckRecord ?? {}
  if (status === writeOffStatus.accepted || attempt?.isEarlier(usedBy, usedAt))
    return { receipt: receiptOf(orderDetailVO ?? {}), attempt }
  const window = timeMerge(useStartTime, useEndTime)
  return { refusal: { status, isReservation: false, name, usedBy, usedAt, window }, attempt }
}

async function redeem(exchangeCode: string, attemptAt?: AttemptAt): Promise<Outcome> {
  const found = await ask(orderOfCode, { exchangeCode })
  // Not at its code: an order has one for each visitor, and digits to type.
  const orderId = found?.orderDetailVO?.orderId
  const attempt = orderId ? attemptAt?.(orderId) : undefined
  if (found?.status !== writeOffStatus.accepted) return outcomeOf(found, attempt)
  // It is unused now.
  await attempt?.begin('')
  return ask(writeOffOrder, { orderId }).then(
    (verdict) => outcomeOf(verdict, attempt),
    (failure) => ({ failure, isCodeGood: true }),
  )
}

/** Uses up the reservation or the order of a code. Never rejects. */
export const writeOff = (code: string, attemptAt?: AttemptAt): Promise<Outcome> =>
  (code.startsWith(RESERVATION_PREFIX) ? admit : redeem)(code, attemptAt).catch((failure) => ({
    failure,
  }))

export interface Explanation {
  title?: string
  name?: string
  details?: string[]
  verdict: [before: string, keyWords: string, after: string]
  /** The account's rights are worth a look. */
  offersRights?: boolean
}

/** Why a code was not written off, in the words of the popup. */
export function explain(refusal: Refusal, isTyped: boolean): Explanation {
  const { status, name, usedBy, usedAt, window } = refusal
  const [item, period] = refusal.isReservation ? ['预约', '预约入园'] : ['商品', '可用']
  const head = { title: '核销失败', name }
  switch (status) {
    case writeOffStatus.noRight:
      return { ...head, verdict: ['', '权限不足', `，不能核销该${item}!`], offersRights: true }
    case writeOffStatus.used: {
      const details = [`核销人：${usedBy ?? ''}`, `核销时间：${toMinute(usedAt)}`]
      return { ...head, details, verdict: [item, '已被核销', ''] }
    }
    case writeOffStatus.wrongTime: {
      const details = [`${period}时段：`, window]
      return { ...head, details, verdict: [period, '时段不正确', '，无法核销'] }
    }
    case writeOffStatus.invalid:
      return { verdict: ['', `${isTyped ? '数字验证码' : '二维码'}不正确，无法验证`, ''] }
    default:
      return { title: '提示', name, verdict: ['', '未能确认核销结果', '，请查看核销记录或重试'] }
  }
}
