import { expect, test } from 'vitest'
import { openingText } from './colourLine'

const hours = { openStartTime: '08:00', openEndTime: '17:30' }

test.each([
  [{ openStartMonth: 3, openEndMonth: 3, ...hours }, '全年开放 08:00~17:30'],
  [{ openStartMonth: 4, openEndMonth: 10, ...hours }, '4月~10月 08:00~17:30'],
  [{ openStartMonth: 4, openEndMonth: 10 }, '4月~10月'],
  [{ openStartMonth: 4 }, '4月起'],
  [hours, ''],
])('%o opens "%s"', (spot, text) => {
  expect(openingText(spot)).toBe(text)
})
