import { expect, test } from 'vitest'
import { processEnvInit } from '@/process.env'
import {
  canAddCart,
  getSurplusNum,
  hasPrice,
  isShareRewarded,
  memberCurrentPrice,
  salePrice,
} from './sale'

const now = new Date(2025, 5, 1, 12).getTime()
const running = '2025-06-01 12:00:00'
const later = '2025-06-01 18:00:00'
const product = { currentPrice: 1000, subMchId: '1', saleSubMchId: '1' }
const flash = {
  openSeckill: 2,
  seckillPrice: 800,
  seckillStartTime: running,
  seckillEndTime: later,
}
const group = {
  joinCollageActivity: 1,
  collageActivityPrice: 700,
  useStartTime: running,
  useEndTime: later,
}
const resold = { saleSubMchId: '2', channelBasicPrice: 900, cloudWarehousePrice: 50 }

test.each([
  ['the list price', {}, '', 1000],
  ['the two parts of a resold product', resold, '', 950],
  ['a flash sale from its first moment', flash, '限时折扣价', 800],
  ['no flash sale at its end', { ...flash, seckillEndTime: running }, '', 1000],
  ['no flash sale of an unknown kind', { ...flash, openSeckill: 4 }, '', 1000],
  ['no flash sale without its price', { ...flash, seckillPrice: undefined }, '', 1000],
  ['no flash sale without its times', { openSeckill: 1, seckillPrice: 1 }, '', 1000],
  ['a group buy before a flash sale', { ...flash, ...group }, '拼团价', 700],
  ['no group buy that is over', { ...group, useEndTime: running }, '', 1000],
])('a product sells at %s', (_, sale, name, amount) => {
  expect(salePrice({ ...product, ...sale }, now)).toEqual({ name, amount })
})

test.each([
  ['nothing', {}, undefined, false],
  ['a resale alone', resold, undefined, false],
  ['what is free', { currentPrice: 0 }, undefined, true],
  ['a SKU', {}, { currentPrice: 1000 }, true],
  ['a day', { calendarStockFirst: 1 }, undefined, true],
  ['a flash sale', flash, undefined, true],
])('a product with the price of %s', (_, sale, sku, isPriced) => {
  const offer = { ...product, currentPrice: undefined, ...sale } as typeof product
  expect(hasPrice(offer, sku, now)).toBe(isPriced)
})

test.each([
  [1, 10, '1', true],
  [1, 9, '1', false],
  [50, 1000, '2', false],
])('a reward of %i%% on %i fen sold by store %s: %s', (rate, currentPrice, saleSubMchId, shown) => {
  const offer = { ...product, currentPrice, saleSubMchId, distributionRewards: rate }
  expect(isShareRewarded(offer)).toBe(shown)
})

test.each([
  [{ gradeId: '2' }, 2, true, 1799.1],
  [{ gradeId: 2 }, 2, true, 1799.1],
  [{ gradeId: '2' }, 1, true, 0],
  [{ gradeId: '2' }, 2, false, 0],
  [{ gradeId: '1' }, 2, true, 0],
  [{ gradeId: '3' }, 2, true, 0],
  [{}, 2, true, 0],
])('the price for the member %j, discount %i, own channel %s', (member, kind, isOwn, fen) => {
  const source = isOwn ? processEnvInit().SOURCE : 'another'
  const memberDiscount = [
    { gradeId: '1', discount: 100 },
    { gradeId: '2', discount: 90 },
  ]
  const terms = { memberDiscount: kind, memberDiscountList: [{ source, memberDiscount }] }
  expect(memberCurrentPrice(1999, terms, member)).toBe(fen)
})

test.each([
  [{ surplusNum: '-1' }, undefined, '剩余 999+'],
  [{ repertoryType: 0, surplusNum: 0 }, undefined, '剩余 999+'],
  [{ repertoryType: 1, surplusNum: 0 }, undefined, '已售罄'],
  [{ surplusNum: 0 }, { repertoryType: 1, surplusNum: 999 }, '剩余 999'],
  [{ surplusNum: 9 }, { repertoryType: 1, surplusNum: -1 }, '已售罄'],
])('the stock of %j as the SKU %j', (stock, sku, text) => {
  expect(getSurplusNum(stock, sku)).toBe(text)
})

test.each([
  [{ shareAmount: 10 }, {}, true],
  [{ shareAmount: 9 }, { shareUserId: '1' }, true],
  [{ shareAmount: 10 }, { shareUserId: '1' }, false],
  [{}, { boxOrderId: '1' }, false],
  [{ authed: 1 }, {}, false],
  [{ businessTypeId: '1' }, {}, false],
  [flash, {}, false],
])('goods %j reached by %j go into the cart: %s', (terms, arrival, can) => {
  expect(canAddCart({ businessTypeId: 5, ...terms }, arrival, now)).toBe(can)
})
