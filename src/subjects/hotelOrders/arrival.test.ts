import { expect, test } from 'vitest'
import { momentOf } from '@/utils/time'
import { arrivalAt, timeList } from './arrival'

test.each([
  // now, chosen before, chosen after, the first open slot
  ['05-01 13:59:59', '14:00', '14:00', '14:00'],
  ['05-01 15:00:00', '14:00', '16:00', '16:00'],
  ['05-01 15:20:00', '20:00', '20:00', '16:00'],
  ['05-01 22:10:00', '次日01:00', '次日01:00', '23:00'],
  ['05-01 23:30:00', '14:00', '14:00', '14:00'],
  ['04-30 18:00:00', '14:00', '14:00', '14:00'],
])('for 1 May at %s, %s becomes %s', (now, before, after, first) => {
  const arrival = { earliest: 0, chosen: timeList.findIndex(({ name }) => name === before) }
  const { chosen, earliest } = arrivalAt(arrival, '2030-05-01', momentOf(`2030-${now}`))
  expect([timeList[chosen].name, timeList[earliest].name]).toEqual([after, first])
})
