import { expect, test } from 'vitest'
import type { SessionRecord } from './api'
import { crowdOf, offerSessions } from './sessions'

test.each([
  [81, 100, '爆满'],
  [80, 100, '拥挤'],
  [50, 100, '空闲'],
  [0, 0, '空闲'],
  [3, 0, '爆满'],
])('%i of %i places taken is %s', (useNum, limitNum, text) => {
  expect(crowdOf({ useNum, limitNum }).text).toBe(text)
})

// Each session as its status button, in brackets where it is disabled, with "+" where one may buy.
test.each([
  ['1239', {}, '可预约 (已过期) (已约满) '],
  ['143', {}, '(预约) 已预约+ (已约满)'],
  ['123', { onSpot: true }, '可预约+ (已过期) (已约满)+'],
  ['14', { onSpot: true, hasBooked: true }, '可预约 已预约+'],
])('a day with the statuses %s, %o', (statuses, options, buttons) => {
  const day = [...statuses].map((sessionStatus) => ({ sessionStatus }) as SessionRecord)
  const drawn = offerSessions(day, options).map(
    ({ sessionStatusName: name, appointmentDisabled, ticketDisabled }) =>
      (appointmentDisabled ? `(${name})` : name) + (ticketDisabled ? '' : '+'),
  )
  expect(drawn.join(' ')).toBe(buttons)
})
