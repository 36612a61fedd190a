import { randomUUID } from 'node:crypto'
import type { PayInstruction, PayMode } from '../../src/subjects/payment/api'
import { PREFIX } from '../gateway'
import { type Call, Refusal } from '../service'
import { newId, state } from './sample'

/** Something that the cashier can take money for: an order of any kind, a recharge. */
export interface Bill {
  title: string
  /** Fen. */
  amount: number
  payMode?: PayMode
  /** False once it is paid, cancelled or expired. */
  isDue(): boolean
  paid(payNo: string): void
}

const bills = state(() => new Map<string, Bill>())

/** Hands a bill to the cashier; answers the instruction that leads the app there. */
export function payInstruction(bill: Bill, { context }: Call): PayInstruction {
  const tradeNo = randomUUID()
  bills().set(tradeNo, bill)
  if (bill.payMode && bill.payMode !== '02')
    return {
      tradeNo,
      content: new URL(`${PREFIX}h5/cashier?tradeNo=${tradeNo}`, context.req.url).href,
    }
  const appId = import.meta.env.VITE_APPID
  return { tradeNo, unifiedOrderSignRsp: { appId, package: `prepay_id=${tradeNo}` } }
}

export const billOf = (tradeNo: string) => bills().get(tradeNo)

export function settle(tradeNo: string) {
  const bill = billOf(tradeNo)
  if (!bill?.isDue()) throw new Refusal('30030', '订单已支付或已关闭')
  bill.paid(`42${newId()}`)
}
