import { formatDate } from '@/utils/filters'
import type { BookingRule, CancelRule, HouseRules } from './api'

export const MUST_READ = '订单需等酒店或供应商确认后生效，订单确认结果以短信通知为准'

const NO_REFUND = '该订单不可被取消更改，若未入住费用将不予退还'

/** What each screen says of a booking that is final, after a deadline, and where none is named. */
const cancelWords = {
  plan: { never: NO_REFUND, until: ' 前可取消', open: '' },
  room: { never: NO_REFUND, until: '前可免费取消', open: '' },
  booking: { never: '不可取消', until: '可以免费取消', open: '可以免费取消' },
  order: { never: '不可取消', until: '前可免费取消', open: '' },
}

export const cancelTag = (rule: CancelRule) => (rule.cancelType ? '可取消' : '不可取消')

export function cancelText(rule: CancelRule | null | undefined, screen: keyof typeof cancelWords) {
  const { never, until, open } = cancelWords[screen]
  if (!rule?.cancelType) return never
  const { aheadCancelDate: day, aheadCancelHours: time } = rule
  return day ? [day, time].filter(Boolean).join(' ') + until : open
}

/** The rule of an order, which only knows the last moment of free cancellation. */
export const cancelRuleUntil = (moment?: string | null): CancelRule =>
  moment ? { cancelType: 1, aheadCancelDate: formatDate(moment, 'MM月dd日 hh:mm') } : {}

export const breakfastText = (count?: number) => (count && count > 0 ? `${count}份早餐` : '无早餐')

export interface RuleGroup {
  name: string
  lines: string[]
}

const houseWords = {
  room: {
    children: '该房型允许携带儿童入住，',
    noChildren: '该房型不允许携带儿童入住，',
    fullStop: '',
    bed: ({ extData }: HouseRules) =>
      extData?.extraBedContent ? `该房型可加${extData.extraBedContent}` : '该房型可以加床',
    noBed: '该房型不可加床',
    age: ['入住办理人需年满18岁', '不接受18岁以下客人在无监护人陪同的情况下入住'],
  },
  mustRead: {
    children: '该房型可以携带儿童入住',
    noChildren: '该房型不可以携带儿童入住',
    fullStop: '。',
    bed: () => '该房型可以加床',
    noBed: '该房型不可以加床',
    age: ['不接受18岁以下客人在无监视人陪同的情况下入住'],
  },
}

/** Children, extra beds and the least age, in the words of a screen. */
export function houseRules(room: HouseRules, screen: keyof typeof houseWords): RuleGroup[] {
  const words = houseWords[screen]
  const { childCapacity = 0, extraBed } = room
  const children =
    childCapacity > 0
      ? [
          words.children,
          `每间客房最多容纳${childCapacity}名5岁及以下儿童，和成人共用现有床铺${words.fullStop}`,
        ]
      : [words.noChildren]
  return [
    { name: '儿童及加床', lines: [...children, extraBed ? words.bed(room) : words.noBed] },
    { name: '年龄限制', lines: words.age },
  ]
}

export function bookingRuleText(rule: BookingRule) {
  const part = (before: string, value?: number | string, after = '') =>
    value ? before + value + after : ''
  return [
    part('在', rule.inStartDate),
    part('至', rule.inEndDate, '期间'),
    part('最少连续入住', rule.serialSheckinMin, '天，'),
    part('最多连续入住', rule.serialSheckinMax, '天，'),
    part('最少预订', rule.roomCountMin, '间，'),
    part('最多预订', rule.roomCountMax, '间，'),
    part('最早提前', rule.earliestBookingDays, '天预订，'),
    part('最晚提前', rule.latestBookingDays, '天预订，'),
    part('最晚预订时间', rule.latestBookingHours, '，'),
    rule.dayBreakBooking ? '支持凌晨预订' : '不支持凌晨预订',
  ].join('')
}

/** The times of arrival and departure, which the service mostly sends in one text with blanks of HTML between. */
export const inOutTimes = (text: string) => [
  ...new Set([text.split('&')[0], text.split(';').at(-1) as string]),
]
