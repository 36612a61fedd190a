import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { processEnv } from '@/process.env'
import * as filters from './filters'

const NOW = new Date(2024, 5, 15, 12, 0, 0)

beforeEach(() => {
  vi.useFakeTimers({ now: NOW })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
  vi.restoreAllMocks()
})

/** Rows of arguments and result */
function table<A extends unknown[]>(call: (...args: A) => unknown, rows: [...A, unknown][]) {
  describe(call.name, () => {
    test.each(rows.map((row) => [row.slice(0, -1) as A, row.at(-1)] as const))(
      '%j gives %j',
      (args, result) => {
        expect(call(...args)).toEqual(result)
      },
    )
  })
}

table(filters.price, [
  [1234, 2, '12.34'],
  ['5', 2, '0.05'],
  ['', 2, '0.00'],
  ['abc', 2, '0.00'],
  [undefined, 2, '0.00'],
  [1999, 0, '20'],
])
table(filters.newPrice, [
  ['', 0],
  ['1200', 12],
  [1250, 12.5],
])
table(filters.fenToYuan, [
  [1234, '12.34'],
  [1200, '12'],
  ['1250', '12.50'],
  [5, '0.05'],
  [100_000, '1000'],
  [0, '0'],
  [undefined, '0'],
])

const percentage = { exitDistr: 1, calculationRewards: 0 }
table(filters.profit, [
  [{ ...percentage, distributionRewards: 5, currentPrice: 1990 }, 0.99],
  [{ ...percentage, distributionRewards: '8.2', currentPrice: '1500' }, 1.23],
  [{ ...percentage, distributionRewards: 1, currentPrice: 99 }, null],
  [{ ...percentage, currentPrice: 1990 }, null],
  [{ exitDistr: 1, calculationRewards: 1, rewardsAmount: 250 }, 2.5],
  [{ exitDistr: 0, calculationRewards: 1, rewardsAmount: 250 }, null],
])
table(filters.showSharedBadge, [
  [{ distributionRewards: '1', currentPrice: 10 }, true],
  [{ distributionRewards: 1, currentPrice: 9 }, false],
  [{ currentPrice: 1000 }, false],
])

table(filters.km, [
  [undefined, ''],
  ['far', ''],
  ['', '当前位置'],
  [9.9, '当前位置'],
  ['10', '10m'],
  [1000, '1km'],
  [999_999, '1000km'],
  [1_000_000, '>1000km'],
])
table(filters.formatCount, [
  [0, ''],
  ['0', ''],
  [undefined, ''],
  ['999', '999'],
  [1999, '1.9k'],
  ['2000', '2k'],
  [99_999, '99.9k'],
  [100_000, '99k'],
])
table(filters.amount, [
  ['9999', '9999'],
  [10_000, '1万'],
  [12_000, '1.2万'],
  [99_999, '10万'],
  [126_000, '13万'],
])
test('amount logs what is not a number', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(filters.amount('many')).toBe('NaN')
  expect(log).toHaveBeenCalledWith('金额格式错误')
})

table(filters.distance, [
  [[120, 36], ['120', '36'], '0.00'],
  [[0, 0], [1, 0], '111.32'],
  [[0, 0], [180, 0], '20037.51'],
])

const square = [
  { longitude: '0', latitude: '0' },
  { longitude: '0', latitude: '10' },
  { longitude: '10', latitude: '10' },
  { longitude: '10', latitude: '0' },
]
table(filters.isPointInPolygon, [
  [[5, 5], square, true],
  [['9', '2'], square, true],
  [[0, 5], square, true],
  [[10, 5], square, false],
  [[5, 11], square, false],
  [[5, -1], square, false],
])

table(filters.formatDate, [
  ['2024-01-05 08:03:09', undefined, '2024-01-05 08:03:09'],
  ['2024/01/05 08:03:09', 'yyyy年M月d日 h:m:s q', '2024年1月5日 8:3:9 1'],
  [new Date(2024, 10, 25, 0, 0, 0, 7).getTime(), 'yy/MM/dd S', '24/11/25 7'],
  [String(NOW.getTime()), 'MM.dd', '06.15'],
  ['', undefined, ''],
  ['soon', undefined, ''],
])

const ago = (milliseconds: number) => NOW.getTime() - milliseconds
const DAY = 86_400_000
table(filters.formatTimeText, [
  ['', '--'],
  [ago(59_000), '刚刚'],
  [ago(60_000), '1分钟前'],
  ['2024-06-15 09:00:01', '2小时前'],
  [ago(6 * DAY), '6天前'],
  [ago(27 * DAY), '3周前'],
  [ago(28 * DAY), '2024年5月18日'],
  [ago(119 * DAY), '3月前'],
  ['2024-01-05 00:00:00', '2024年1月5日'],
  ['2024-06-15 12:00:01', '2024年6月15日'],
])
table(filters.todayAndTomorrow, [
  ['', '2024-06-15'],
  ['tomorrow', '2024-06-16'],
])

table(filters.fixZero, [
  [5, '05'],
  ['12', '12'],
])
table(filters.replacePreStr, [
  ['86-139', '86-', '139'],
  ['139-86-', '86-', '139-86-'],
  ['139', undefined, '139'],
])
table(filters.judgeEndStr, [
  ['20rpx', 'rpx', true],
  ['20rpx', 'vw', false],
  [undefined, '', true],
])
table(filters.filterNulls, [
  [
    { zero: 0, list: [1], record: {}, text: 'a', none: [], no: false, empty: '', nan: Number.NaN },
    { zero: 0, list: [1], record: {}, text: 'a' },
  ],
  [[1, 2], {}],
  [null, {}],
])

test('elesFromArray picks distinct entries and leaves the list alone', () => {
  const labels = ['a', 'b', 'b', 'c', 'd']
  for (let round = 0; round < 20; round++) {
    const picked = filters.elesFromArray(labels, 3)
    expect(new Set(picked).size).toBe(3)
  }
  expect(filters.elesFromArray(labels, 9).sort()).toEqual(['a', 'b', 'c', 'd'])
  expect(filters.elesFromArray(labels, -1)).toEqual([])
  expect(labels).toEqual(['a', 'b', 'b', 'c', 'd'])
})

table(filters.validatePhone, [
  ['13912345678', true],
  ['14612345678', false],
  ['139123456789', false],
  [undefined, false],
])
table(filters.fmtPhone, [
  ['13912345678', '139****5678'],
  ['', ''],
])
table(filters.fmtIdCard, [
  ['110101199001011234', '11010*********234'],
  ['11010119900101123X', '11010*********23X'],
  ['110101900101123', '11010*******123'],
  ['AB1234567', 'AB1234567'],
  [null, ''],
])

table(filters.px2vw, [
  [10, false, '2.667vw'],
  ['10', true, '1.333vw'],
])
test('lengths follow the width of the window', () => {
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(390)
  expect(filters.pxtorpx(390)).toBe(750)
  expect(filters.rpxtopx('88')).toBe(45)
  expect([filters.pxtorpx(0), filters.rpxtopx(1)]).toEqual(['', ''])
})

test('thumbnail asks the hosts that can for a smaller image', () => {
  vi.stubEnv('VITE_HOTEL_IMAGE_HOST', 'hotel.test')
  vi.stubEnv('VITE_TRAVEL_IMAGE_HOST', 'travel.test')
  vi.stubEnv('VITE_CLOUD_IMAGE_HOST', 'cloud.test')
  processEnv.IMG_URL = 'https://img.test'
  const { thumbnail } = filters
  expect(thumbnail('')).toBe('https://img.test/public/noimg.jpg')
  expect(thumbnail('https://hotel.test/a.jpg', 100)).toBe('https://hotel.test/300.0/a.jpg')
  expect(thumbnail('https://travel.test/a_R_550_412.jpg')).toBe(
    'https://travel.test/a_R_300_225_R5_Q70_D.jpg',
  )
  expect(thumbnail('https://cloud.test/a.jpg?v=1', '100')).toBe(
    'https://cloud.test/a.jpg?x-image-process=image/resize,w_300,h_640/quality,Q_90',
  )
  vi.stubEnv('VITE_CLOUD_IMAGE_HOST', '')
  expect(thumbnail('https://cloud.test/a.jpg?v=1', 100)).toBe('https://cloud.test/a.jpg?v=1')
})
