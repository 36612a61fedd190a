import { expect, test } from 'vitest'
import { isShareRewarded, salePrice } from './sale'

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
  ['no flash sale without its times', { openSeckill: 1, seckillPrice: 1 }, '', 1000],
  ['a group buy before a flash sale', { ...flash, ...group }, '拼团价', 700],
  ['no group buy that is over', { ...group, useEndTime: running }, '', 1000],
])('a product sells at %s', (_, sale, name, amount) => {
  expect(salePrice({ ...product, ...sale }, now)).toEqual({ name, amount })
})

test.each([
  [1, 10, '1', true],
  [1, 9, '1', false],
  [50, 1000, '2', false],
])('a reward of %i%% on %i fen sold by store %s: %s', (rate, currentPrice, saleSubMchId, shown) => {
  const offer = { ...product, currentPrice, saleSubMchId, distributionRewards: rate }
  expect(isShareRewarded(offer)).toBe(shown)
})
