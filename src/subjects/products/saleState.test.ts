import { expect, test } from 'vitest'
import { saleStateOf } from './saleState'

const at = (time: string) => new Date(`2030-05-01T${time}`).getTime()
const goods = { businessTypeId: '5', saltBeginTime: '2030-05-01 12:00:00' }
const ticket = {
  businessTypeId: 1,
  saltBeginTime: '2030-01-01 00:00:00',
  payBeginTime: '08:00',
  payEndTime: '22:00',
}
const ending = { ...goods, saltEndTime: '2030-05-01 18:00:00', existEndTime: 1 }

test.each([
  [goods, '10:59:59', '即将开售，2030年05月01日 12:00:00 开始销售', '暂未开售'],
  [goods, '11:00:00', '即将开售，60分00秒后开始销售', '暂未开售'],
  [goods, '11:59:59.900', '即将开售，0分01秒后开始销售', '暂未开售'],
  [goods, '12:00:00', '', ''],
  [{ ...goods, surplusNum: 0 }, '12:00:00', '', '已售罄'],
  [{ ...goods, status: 1, surplusNum: 0 }, '12:00:00', '', '已下架'],
  [{ ...goods, authed: 1, procureVo: { status: 0 } }, '12:00:00', '', '已下架'],
  [{ ...goods, authed: 1, procureVo: { authStatus: 1 } }, '12:00:00', '', '已下架'],
  [{ ...goods, payEndTime: '12:30' }, '13:00:00', '', ''],
  [ending, '18:00:00', '2030年05月01日 18:00:00 停止销售', ''],
  [ending, '18:00:01', '已过销售时间', '暂停销售'],
  [ticket, '06:00:00', '每日08:00 开始销售', '暂未开售'],
  [ticket, '07:30:01', '即将开售，29分59秒后开始销售', '暂未开售'],
  [ticket, '22:00:00', '', ''],
  [ticket, '22:00:01', '每日22:00 停止销售', '暂停销售'],
  [{ ...ticket, saltBeginTime: undefined }, '06:00:00', '', ''],
])('%j at %s', (product, time, notOnSaleText, buyButtonText) => {
  expect(saleStateOf(product, undefined, at(time))).toEqual({ notOnSaleText, buyButtonText })
})
