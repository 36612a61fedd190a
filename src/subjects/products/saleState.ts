import { formatDate } from '@/utils/filters'
import { momentOf } from '@/utils/time'
import type { ProductDetail, SaleTimes, Stock } from './api'
import { getSurplusNum, isOfType, SOLD_OUT } from './sale'

type Offer = SaleTimes &
  Stock &
  Pick<ProductDetail, 'businessTypeId' | 'status' | 'authed' | 'procureVo'>

export interface SaleState {
  /** What is said above the buttons. */
  notOnSaleText: string
  /** Why the product cannot be bought; empty while it can. */
  buyButtonText: string
}

const HOUR = 3600

const inFull = (time: string) => formatDate(time, 'yyyy年MM月dd日 hh:mm:ss')

/** "HH:mm" or "HH:mm:ss" as seconds since midnight. */
function secondsOf(time: string) {
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number)
  return hours * HOUR + minutes * 60 + seconds
}

const notYet = (notOnSaleText: string) => ({ notOnSaleText, buyButtonText: '暂未开售' })
const stopped = (notOnSaleText: string) => ({ notOnSaleText, buyButtonText: '暂停销售' })

const countdown = (left: number) =>
  notYet(`即将开售，${Math.floor(left / 60)}分${String(left % 60).padStart(2, '0')}秒后开始销售`)

function outsideDailyHours({ payBeginTime, payEndTime }: SaleTimes, now: number) {
  const time = secondsOf(formatDate(now, 'hh:mm:ss'))
  const opens = payBeginTime ? secondsOf(payBeginTime) : 0
  if (time < opens) {
    const isSoon = opens >= HOUR && opens - time <= HOUR
    return isSoon ? countdown(opens - time) : notYet(`每日${payBeginTime} 开始销售`)
  }
  if (payEndTime && time > secondsOf(payEndTime)) return stopped(`每日${payEndTime} 停止销售`)
}

function outsideSale(product: Offer, now: number) {
  const { saltBeginTime, saltEndTime } = product
  const secondsUntil = (time: string) => Math.floor(momentOf(time) / 1000) - Math.floor(now / 1000)
  if (saltEndTime && secondsUntil(saltEndTime) < 0) return stopped('已过销售时间')
  if (!saltBeginTime) return undefined
  const left = secondsUntil(saltBeginTime)
  if (left > HOUR) return notYet(`即将开售，${inFull(saltBeginTime)} 开始销售`)
  if (left > 0) return countdown(left)
  if (isOfType(product, 'ticket')) return outsideDailyHours(product, now)
}

const isOffShelf = ({ status, authed, procureVo }: Offer) =>
  status === 1 || (authed === 1 && (procureVo?.status === 0 || procureVo?.authStatus === 1))

function obstacle(product: Offer, sku?: Stock) {
  if (isOffShelf(product)) return '已下架'
  return getSurplusNum(product, sku) === SOLD_OUT ? SOLD_OUT : ''
}

/** Whether a product, as the chosen SKU, can be bought at a moment. */
export function saleStateOf(product: Offer, sku: Stock | undefined, now: number): SaleState {
  const end = product.existEndTime === 1 && product.saltEndTime
  return (
    outsideSale(product, now) ?? {
      notOnSaleText: end ? `${inFull(end)} 停止销售` : '',
      buyButtonText: obstacle(product, sku),
    }
  )
}
