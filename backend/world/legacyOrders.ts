/*
 * Sample orders from the earlier mall, newest first, in the shape that the legacy order pages
 * read. line builds a product row, while bill and paid build the fields that orders share. Each
 * order spreads those first and then overrides what differs, so the spread has to stay on top. The
 * amounts are written by hand and must be kept in step with the lines.
 */
import type {
  LegacyLine,
  LegacyMallOrder,
  LegacyOrder,
  Presale,
} from '../../src/subjects/legacyOrders/api'
import { inDays, picture } from './entry'
import { stores } from './stores'

/**
 * The second, fourth and sixth shops, taken by position, so reordering stores would give these
 * orders other merchants.
 */
const [, lanternShop, , seafoodShop, , hillShop] = stores
const deposit: Presale = { presell_type: 2, delivery_type: 1, delivery_day: 7 }

/** Prices in yuan. */
const line = (
  name: string,
  subject: string,
  sku: string,
  price: number,
  productNum: number,
  productPresell?: Presale,
): LegacyLine => ({
  productNum,
  cartInfo: {
    product: { image: picture('goods', name, { subject }), store_name: name, storeName: name },
    productAttr: { sku, price },
    productPresell,
    productPresellAttr: productPresell && { presell_price: price },
  },
})

const merchantOf = ({ name, phone }: typeof hillShop) => ({ merName: name, servicePhone: phone })

/**
 * payPrice starts out equal to totalPrice. An order with postage, a coupon or a deposit overrides
 * it afterwards: 58.5 + 2 × 19.5 = 97.5 in goods, plus 8 postage, less 10 coupon, gives 95.5.
 */
function bill(age: number, totalPrice: number) {
  const recipient = {
    realName: '沈知行',
    userPhone: '13800000002',
    userAddress: '澜川市百灯巷18号2栋301',
  }
  // The age counts days back from now, hence the minus sign, and the orders keep their distance
  // from today.
  return { ...recipient, createTime: inDays(-age, '20:16:08'), totalPrice, payPrice: totalPrice }
}

/**
 * The payment falls 54 seconds after bill's createTime on the same day, so both must use the same
 * age.
 */
const paid = (orderId: string, age: number, totalPrice: number): LegacyOrder => ({
  ...bill(age, totalPrice),
  orderId,
  orderSn: `wx16800${orderId}`,
  orderType: 0,
  payType: 1,
  payTime: inDays(-age, '20:17:02'),
})

/** What the gold member ordered in the earlier mall. */
export const goldMembersOrders: LegacyMallOrder[] = [
  {
    ...bill(400, 196),
    groupOrderId: '8104',
    groupOrderSn: 'wx168008104',
    cancelTime: inDays(-400, '20:46:08'),
    totalNum: 2,
    payPrice: 66,
    orderList: [
      {
        activityType: 2,
        merchant: merchantOf(hillShop),
        payPrice: 30,
        presellOrder: { payPrice: 130 },
        orderProduct: [line('头采春茶', 'tin', '100克', 160, 1, deposit)],
      },
      {
        merchant: merchantOf(seafoodShop),
        orderProduct: [line('头水紫菜', 'basket', '两袋', 36, 1)],
      },
    ],
  },
  {
    ...paid('8103', 430, 88),
    status: 0,
    orderType: 1,
    verifyCode: '582046173309',
    merchant: merchantOf(lanternShop),
    take: {
      mer_take_name: lanternShop.name,
      mer_take_phone: lanternShop.phone,
      mer_take_address: lanternShop.areaName + lanternShop.address,
      mer_take_location: [lanternShop.latitude, lanternShop.longitude].map(String),
      mer_take_day: [6, 7],
      mer_take_time: ['09:00', '17:00'],
    },
    orderProduct: [line('元宵兔子灯', 'lantern', '大号', 88, 1)],
  },
  {
    ...paid('8102', 500, 97.5),
    status: 3,
    payPostage: 8,
    couponId: '1',
    couponPrice: 10,
    payPrice: 95.5,
    mark: '周末在家',
    merchant: merchantOf(hillShop),
    orderProduct: [
      line('椴树蜜', 'jar', '500克', 58.5, 1),
      line('笋干', 'basket', '200克', 19.5, 2),
    ],
  },
  {
    ...paid('8101', 560, 128),
    status: -1,
    merchant: merchantOf(seafoodShop),
    orderProduct: [
      { ...line('年货海味礼盒', 'gift', '六样', 128, 1), is_refund: 3, isRefund: 3, refundNum: 0 },
    ],
  },
]
