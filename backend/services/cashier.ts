import { payChannels } from '../../src/subjects/payment/api'
import cashier from '../h5/cashier.html?raw'
import { door, serve } from '../service'
import { billOf, settle } from '../state/payments'

type Trade = { tradeNo: string }

/** The page that stands for WeChat and the web cashiers, and what it asks. */
export default [
  serve('h5/cashier', (context) => context.html(cashier)),
  door('/cashier/bill', ({ tradeNo }: Trade) => {
    const bill = billOf(tradeNo)
    if (!bill) return null
    const { title, amount, payMode = '02' } = bill
    const channel = payChannels.find((one) => one.payMode === payMode)
    return { title, amount, isDue: bill.isDue(), ...channel }
  }),
  door('/cashier/pay', ({ tradeNo }: Trade) => settle(tradeNo)),
]
