/*
 * Turns an order form into checked, priced lines, and lines into unpaid order records. `readLine`
 * settles product, quantity, day and slot before it asks for a price, since the price depends on
 * them; `recordOf` then copies the line, the product's terms and the buyer into a record. Whatever
 * cannot be ordered is thrown as a `Refusal`, so a line that comes back has passed the checks. The
 * functions store nothing themselves.
 */
import { BOX_TYPE, type MysteryBoxRecord } from '../../src/subjects/boxes/api'
import type { OrderForm, OrderLine, OrderRecord } from '../../src/subjects/orders/api'
import {
  amenitiesOf,
  OrderStatus,
  roomType,
  status,
  businessTypeId as typeNames,
} from '../../src/subjects/orders/orderDicts'
import {
  refundDeadline,
  type Span,
  ticketValidity,
  voucherValidity,
} from '../../src/subjects/orders/validity'
import type { ProductDetail } from '../../src/subjects/products/api'
import { dayOf, nightsBetween } from '../../src/utils/time'
import { Refusal } from '../service'
import { daysOf, timeSlots } from '../world/catalogue'
import { stores } from '../world/stores'
import { checkOnSale, isInFlashSale, priceNow, productOf, skuOf } from './products'
import { newId, now, stamp } from './sample'
import type { Item } from './stock'

/** One product of an order form, as the shop reads it. */
export interface Line extends Item {
  product: ProductDetail
  quantity: number
  /** Of a stay. */
  nights?: number
  /**
   * In fen. Where the product is priced by day, this already covers the whole stay; otherwise it
   * is for one night.
   */
  unitPrice: number
  /** Before coupon, points and member price. */
  amount: number
  remark?: string
}

/**
 * The return type `never` lets this stand behind `??`, after which the value counts as present.
 */
export const refuse = (message: string): never => {
  throw new Refusal('30040', message)
}

const slotOf = (sessionId?: string) => timeSlots.find((slot) => slot.sessionId === sessionId)

/** The day, nights and time slot that a form asks for; refuses what cannot be had. */
function timeOf(product: ProductDetail, form: OrderForm) {
  // Without a day rule the dates on the form are ignored, and the line has no day, nights or slot.
  if (!product.useDayRulesType) return {}
  const day = form.useStartTime?.slice(0, 10) ?? refuse('请选择日期')
  // Only this type counts nights. A missing end falls back to the first day, which makes zero
  // nights and is refused below.
  const nights =
    product.businessTypeId === '4' ? nightsBetween(day, form.useEndTime ?? day) : undefined
  const count = nights ?? 1
  // A stay from the 1st to the 4th has count 3 and needs the 1st, 2nd and 3rd, which are 0, 1 and
  // 2 days ahead. The 4th is 3 ahead and need not be open, as the guests leave then.
  const open = daysOf(product, now()).filter(({ canUseDate }) => {
    const ahead = nightsBetween(day, canUseDate)
    return ahead >= 0 && ahead < count
  })
  // The lengths must be equal, so one closed day in between refuses the whole stay. The test for
  // `count < 1` is needed because zero nights would match zero open days.
  if (count < 1 || open.length !== count) refuse('所选日期不可订')
  if (!product.appointType) return { day, nights }
  const { sessionId, endTime } = slotOf(form.periodId) ?? refuse('请先选择场次时间')
  // Compared as text, which relies on `stamp` writing the date first and in the same layout. A
  // slot that has begun can still be had until its end.
  if (`${day} ${endTime}` < stamp()) refuse('该场次已过期')
  return { day, sessionId }
}

/** The product of an id; refuses what is not on sale, and goods that have nowhere to go. */
export function orderable(productId: string, form: OrderForm) {
  const product = productOf(productId)
  checkOnSale(product)
  if (product.businessTypeId === '5' && !form.receiptInfo?.address) refuse('请添加收货地址')
  return product
}

/** Prices a line, at `specialPrice` where the order has earned one. */
export function readLine(asked: OrderLine, form: OrderForm, specialPrice?: number): Line {
  const { productId, quantity, remark } = asked
  const product = orderable(productId, form)
  // The defaults apply only where the product leaves a limit undefined; with `least` at 1, zero
  // and negative quantities are refused.
  const { purchaseQuantiyAtLeast: least = 1, purchaseQuantiyAtMost: most = 999 } = product
  if (!Number.isInteger(quantity) || quantity < least) refuse('购买数量有误')
  if (quantity > most) refuse(`每单限购${most}份`)

  const time = timeOf(product, form)
  const item = { productId, skuId: skuOf(product, asked.skuId)?.skuId, ...time }
  // A special price of 0 still counts, as `??` passes over only null and undefined.
  const unitPrice = specialPrice ?? priceNow(item)
  // In a flash sale even a product with day prices is charged per night.
  const isPricedByDay = product.calendarStockFirst === 1 && !isInFlashSale(product)
  // Two rooms for three nights: a day-priced unit of 90000 gives 90000 × 2 × 1 = 180000, and a
  // nightly unit of 30000 gives 30000 × 2 × 3 = 180000. Multiplying the first by nights would
  // charge the stay three times over.
  const amount = unitPrice * quantity * (isPricedByDay ? 1 : (time.nights ?? 1))
  return { ...item, product, quantity, unitPrice, amount, remark }
}

/**
 * Without a chosen day the validity is reckoned from today. Types other than these two get an
 * empty span.
 */
function validityOf({ product, day }: Line, today: string): Span {
  if (product.businessTypeId === '1') return ticketValidity(product, day ?? today, today)
  return product.businessTypeId === '3' ? voucherValidity(product, day ?? today) : []
}

/** What every order begins with: its number, its amount and its buyer. */
const newOrder = (
  businessTypeId: number,
  amount: number,
  form: OrderForm,
  orderTime = stamp(),
) => ({
  orderId: dayOf(orderTime).replaceAll('-', '') + newId(),
  status: OrderStatus.unpaid,
  orderStatusName: status[OrderStatus.unpaid] ?? '',
  businessTypeId,
  businessType: businessTypeId,
  businessTypeName: typeNames[businessTypeId],
  currentPrice: amount,
  discountPrice: 0,
  paidPrice: amount,
  orderTime,
  subAppId: form.subAppId,
  purchaserName: form.purchaserName,
  purchaserPhone: form.purchaserPhone,
})

/** The unpaid order of a line. */
export function recordOf(line: Line, form: OrderForm, orderTime = stamp()): OrderRecord {
  const { product, day, amount } = line
  const { roomInfo, saleSubMchId = '' } = product
  const businessTypeId = Number(product.businessTypeId)
  const owner = stores.find(({ id }) => id === product.subMchId)
  const sku = skuOf(product, line.skuId)
  const slot = slotOf(line.sessionId)
  // Taken from the order time, not the clock, so that an order entered with a past time gets the
  // validity and refund deadline of that time.
  const today = dayOf(orderTime)
  // A span of one day gives only a start, which then serves as the end too; an empty span leaves
  // both undefined.
  const [validityStartTime, validityEndTime = validityStartTime] = validityOf(line, today)
  // `receiptInfo` is copied because `setStatus` later writes the carrier into it, which must not
  // reach the form or another order made from it.
  return {
    ...newOrder(businessTypeId, amount, form, orderTime),
    productId: product.id,
    productName: product.name,
    skuId: sku?.skuId,
    skuName: sku?.skuName,
    saleMerchantId: product.saleMerchantId,
    saleSubMerchantId: saleSubMchId,
    saleSubMerchantName: stores.find(({ id }) => id === saleSubMchId)?.name ?? '',
    belongMerchantId: product.mchId,
    belongMerchantName: owner?.name,
    belongSubMerchantId: product.subMchId,
    belongSubMerchantName: owner?.name,
    quantity: line.quantity,
    hotelSpecification: line.nights,
    useStartTime: day,
    useEndTime: line.nights ? dayOf(form.useEndTime) : undefined,
    orderPersonList: form.orderPersonList?.map(({ name, cardNo, phone }) => ({
      name,
      cardNo,
      phone,
    })),
    realName: product.visitorSetting?.needRealName,
    remark: line.remark,
    shareId: form.shareId,
    shareOpenId: form.shareOpenId,
    returnSet: product.returnSet,
    receiptInfo: businessTypeId === 5 && form.receiptInfo ? { ...form.receiptInfo } : undefined,
    orderProductAttribute: {
      productCoverUrl: sku?.specImage ?? product.coverUrl,
      useDayRulesType: product.useDayRulesType,
      useDayRulesTypeStr: day ? undefined : '有效期内任意一天',
      periodStartTime: slot?.beginTime,
      periodEndTime: slot?.endTime,
      validityStartTime,
      validityEndTime,
      returnableEndTime: businessTypeId === 3 ? refundDeadline(product, today) : undefined,
      hotelRoomType: roomType[roomInfo?.houseType ?? ''],
      hotelLabel: roomInfo && amenitiesOf(roomInfo).join(' | '),
      costDescription: product.packageContent?.replace(/^包含：/, ''),
    },
  }
}

/** The unpaid order of a mystery box that holds a product. */
export function boxRecordOf(
  box: MysteryBoxRecord,
  prizeId: string,
  form: OrderForm,
  orderTime = stamp(),
): OrderRecord {
  // The buyer owes the box's price, while the prize's own price is only noted in `boxProductInfo`:
  // a box at 9900 with a prize at 25900 makes an order of 9900. The prize is not checked for being
  // on sale.
  const { id: productId, mchId, businessTypeId, name, currentPrice: price } = productOf(prizeId)
  return {
    ...newOrder(BOX_TYPE, box.price, form, orderTime),
    productId: box.id,
    productName: box.name,
    saleSubMerchantId: '',
    saleSubMerchantName: '',
    quantity: 1,
    orderProductAttribute: {},
    boxProductInfo: { productId, mchId, businessTypeId, productName: name, price, quantity: 1 },
  }
}
