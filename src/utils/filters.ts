import { serviceTime } from '@/platform/clock'
import { windowWidth } from '@/platform/system'
import { processEnv } from '@/process.env'
import { DAY, dayOf, momentOf, partsOf } from './time'

/** The services send many numbers as texts, and leave some out. */
type Numeric = number | string | null | undefined
type Text = string | null | undefined
type DateValue = string | number | null | undefined

/** Longitude and latitude in degrees */
export type Position = readonly [Numeric, Numeric]

const toNumber = (value: Numeric) => Number(value) || 0
const toWholeNumber = (value: Numeric) => Number.parseInt(String(value), 10) || 0

// Money

/** Fen as yuan with a fixed number of decimals: 12.30 */
export const price = (fen: Numeric, decimals = 2) => (toWholeNumber(fen) / 100).toFixed(decimals)

/** Fen as yuan without trailing zeros: 12.3 */
export const newPrice = (fen: Numeric) => toWholeNumber(fen) / 100

/** Fen as yuan, where only a whole amount goes without decimals: 12.30, 12 */
export const fenToYuan = (fen: Numeric) =>
  (Math.round(toNumber(fen)) / 100).toFixed(2).replace('.00', '')

export interface RewardedProduct {
  /** 1: sharing the product is rewarded */
  exitDistr?: number
  /** 0: a percentage of the price, 1: a fixed amount */
  calculationRewards?: number
  /** Percent */
  distributionRewards?: Numeric
  /** Fen */
  currentPrice?: Numeric
  /** Fen */
  rewardsAmount?: Numeric
}

/** What sharing the product earns, in yuan, or null */
export function profit(product: RewardedProduct): number | null {
  if (product.exitDistr !== 1) return null
  let fen = 0
  if (product.calculationRewards === 0) {
    fen = (toNumber(product.currentPrice) * toNumber(product.distributionRewards)) / 100
  } else if (product.calculationRewards === 1) {
    fen = toNumber(product.rewardsAmount)
  }
  // 8.2% of 15 yuan is 123 fen, though the product comes out as 122.99…
  const wholeFen = Math.floor(Number(fen.toFixed(6)))
  return wholeFen >= 1 ? wholeFen / 100 : null
}

/** Whether the product wears the share-to-earn badge */
export const showSharedBadge = (product: RewardedProduct) =>
  toNumber(product.distributionRewards) * toNumber(product.currentPrice) >= 10

// Counts and distances

export function km(metres: Numeric): string {
  const value = Number(metres ?? Number.NaN)
  if (Number.isNaN(value)) return ''
  if (value < 10) return '当前位置'
  if (value < 1000) return `${Math.round(value)}m`
  if (value < 1_000_000) return `${Math.round(value / 1000)}km`
  return '>1000km'
}

export function formatCount(count: Numeric): string {
  const value = Number(count)
  if (value > 99_999) return '99k'
  if (value > 999) return `${Math.floor(value / 100) / 10}k`
  return count && value !== 0 ? String(count) : ''
}

export function amount(count: Numeric): string {
  const value = Number(count)
  if (Number.isNaN(value)) console.error('金额格式错误')
  if (value >= 100_000) return `${Math.round(value / 10_000)}万`
  if (value >= 10_000) return `${Math.round(value / 1000) / 10}万`
  return String(value)
}

export const minute = (seconds: Numeric) => String(Math.round(toNumber(seconds) / 60))

const EARTH_RADIUS = 6378.137

/** Great-circle distance in kilometres */
export function greatCircle(a: Position, b: Position): number {
  const [longitudeA, latitudeA, longitudeB, latitudeB] = [...a, ...b].map(
    (degrees) => (toNumber(degrees) * Math.PI) / 180,
  )
  const haversine =
    Math.sin((latitudeA - latitudeB) / 2) ** 2 +
    Math.cos(latitudeA) * Math.cos(latitudeB) * Math.sin((longitudeA - longitudeB) / 2) ** 2
  return 2 * Math.asin(Math.min(1, Math.sqrt(haversine))) * EARTH_RADIUS
}

/** The same as a text with two decimals */
export const distance = (a: Position, b: Position) =>
  (Math.round(greatCircle(a, b) * 10_000) / 10_000).toFixed(2)

export function isPointInPolygon(
  position: Position,
  polygon: readonly { longitude: Numeric; latitude: Numeric }[],
): boolean {
  const [x, y] = position.map(Number)
  const corners = polygon.map((corner) => [Number(corner.longitude), Number(corner.latitude)])
  let inside = false
  corners.forEach(([x1, y1], index) => {
    const [x2, y2] = corners[(index + 1) % corners.length]
    if (x < Math.min(x1, x2) || x >= Math.max(x1, x2)) return
    const edgeY = y1 + ((x - x1) * (y2 - y1)) / (x2 - x1)
    if (edgeY > y) inside = !inside
  })
  return inside
}

// Dates and texts

const MINUTE = 60_000
const HOUR = 60 * MINUTE

/**
 * Fills a pattern of y, M, d, h, m, s, q (quarter) and S (milliseconds), each used once.
 * A doubled letter gives two digits.
 */
export function formatDate(value: DateValue, pattern = 'yyyy-MM-dd hh:mm:ss'): string {
  const parts = value && partsOf(value)
  if (!parts) return ''
  const [year, month, day, hour, minute, second, millisecond] = parts
  const tokens: [RegExp, number][] = [
    [/M+/, month],
    [/d+/, day],
    [/h+/, hour],
    [/m+/, minute],
    [/s+/, second],
    [/q+/, Math.ceil(month / 3)],
    [/S/, millisecond],
  ]
  return tokens.reduce(
    (text, [token, part]) =>
      text.replace(token, (letters) => String(part).padStart(Math.min(letters.length, 2), '0')),
    pattern.replace(/y+/, (letters) => String(year).slice(-letters.length)),
  )
}

/** Each unit with its length and the count from which it is no longer used */
const AGES = [
  ['月', 30 * DAY, 4],
  ['周', 7 * DAY, 4],
  ['天', DAY, 7],
  ['小时', HOUR, 24],
  ['分钟', MINUTE, 60],
] as const

export function formatTimeText(value: DateValue): string {
  if (!value) return '--'
  const elapsed = serviceTime() - momentOf(value)
  for (const [unit, length, limit] of AGES) {
    const count = Math.floor(elapsed / length)
    if (count >= 1 && count < limit) return `${count}${unit}前`
  }
  if (elapsed >= 0 && elapsed < MINUTE) return '刚刚'
  return formatDate(value, 'yyyy年M月d日') || '--'
}

export const todayAndTomorrow = (which: '' | 'tomorrow' = '') =>
  dayOf(serviceTime() + (which === 'tomorrow' ? DAY : 0))

export function fixZero(value: Numeric): string {
  const text = String(value ?? '')
  return text.length === 1 ? `0${text}` : text
}

/** The text without the pattern `prefix` at its start */
export const replacePreStr = (text: string, prefix?: string) =>
  text && prefix ? text.replace(new RegExp(`^(?:${prefix})`), '') : text

export const judgeEndStr = (text: Text, suffix: string) => (text ?? '').endsWith(suffix)

/** The entries of a record that say something: 0 does; false, empty texts and lists do not */
export function filterNulls(record: unknown): Record<string, unknown> {
  if (Object.prototype.toString.call(record) !== '[object Object]') return {}
  const entries = Object.entries(record as object).filter(([, value]) =>
    Array.isArray(value) ? value.length > 0 : value || value === 0,
  )
  return Object.fromEntries(entries)
}

/** Distinct entries of the list, picked at random */
export function elesFromArray<T>(list: readonly T[], count: number): T[] {
  const rest = [...new Set(list)]
  const picked: T[] = []
  while (picked.length < count && rest.length > 0) {
    picked.push(...rest.splice(Math.floor(Math.random() * rest.length), 1))
  }
  return picked
}

// Identity data

const MOBILE_NUMBER = /^1(?:[38]\d|4[579]|5[0-35-9]|6[267]|7[0135678]|9[189])\d{8}$/

export const validatePhone = (text: Text) => MOBILE_NUMBER.test(text ?? '')

export const fmtPhone = (phone: Text) => (phone ? `${phone.slice(0, 3)}****${phone.slice(7)}` : '')

export function fmtIdCard(idNumber: Text): string {
  if (!idNumber) return ''
  return idNumber.length === 15
    ? idNumber.replace(/(\d{5})\d{7}(\d{2})/, '$1*******$2')
    : idNumber.replace(/(\d{5})\d{10}(\d{2})/, '$1*********$2')
}

// Units and images

/** Points of the 375-point design, or of 750 rpx, as a share of the screen's width */
export const px2vw = (value: Numeric, isRpx = false) =>
  `${((100 * toNumber(value)) / (isRpx ? 750 : 375)).toFixed(3)}vw`

export const pxtorpx = (px: Numeric) => Math.floor((toNumber(px) * 750) / windowWidth()) || ''

export const rpxtopx = (rpx: Numeric) => Math.floor((toNumber(rpx) * windowWidth()) / 750) || ''

const imageSize = (points: Numeric) => Math.trunc(3 * toNumber(points)) || 640

/** The copy that our own image host makes for small cards */
export const miniature = (address: Text) => `${address || thumbnail('')}?size=mini`

/** The address of a smaller copy, where the image's host makes them; sizes in design points */
export function thumbnail(
  address: Text,
  width?: Numeric,
  height?: Numeric,
  quality?: Numeric,
): string {
  if (!address) return `${processEnv.IMG_URL}/public/noimg.jpg`
  const hotelHost = import.meta.env.VITE_HOTEL_IMAGE_HOST
  const travelHost = import.meta.env.VITE_TRAVEL_IMAGE_HOST
  const cloudHost = import.meta.env.VITE_CLOUD_IMAGE_HOST
  const isFrom = (host: string) => host && address.includes(`${host}/`)

  if (isFrom(hotelHost)) {
    return address.replace(`${hotelHost}/`, `${hotelHost}/${imageSize(width)}.0/`)
  }
  if (isFrom(travelHost)) return address.replace('R_550_412', 'R_300_225_R5_Q70_D')
  if (isFrom(cloudHost)) {
    const size = `w_${imageSize(width)},h_${imageSize(height)}`
    return `${address.split('?')[0]}?x-image-process=image/resize,${size}/quality,Q_${quality || 90}`
  }
  return address
}
