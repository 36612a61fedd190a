import { expect, test } from 'vitest'
import { type CommonKind, common, commonKindOf, framed } from './details'

test.each([
  ['traffic', { businessStartTime: '6:00', businessEndTime: '9:00' }, '6:00 ~ 9:00'],
  ['traffic', { businessStartTime: '6:00' }, '6:00'],
  ['traffic', { businessEndTime: '9:00' }, '-- ~ 9:00'],
  ['traffic', {}, '--'],
  ['travel', { startTime: '6:00', endTime: '9:00' }, '6:00 ~ 9:00'],
  ['travel', { startTime: '6:00', businessTime: '全天' }, ''],
] as const)('the hours of %s with %o are "%s"', (kind, times, hours) => {
  expect(framed(kind, { id: '1', ...times }).businessTime).toBe(hours)
})

test.each([
  [
    'food',
    { storeId: '2', storeName: '小馆', intro: '好', telephone: '3', detailPath: ['a'] },
    { id: '2', name: '小馆', introduction: '好', phone: '3', images: ['a'] },
  ],
  [
    'park',
    { cnName: '车场', image: ['a'], rates: '五元', intro: '不用', phone: '3' },
    { id: '1', name: '车场', introduction: '五元', phone: '3', images: ['a'] },
  ],
  ['shithouse', { detailPath: ['a'] }, { name: '', introduction: '', images: ['a'] }],
])('the common page reads a place of the kind %s', (dataType, reply, place) => {
  const kind = commonKindOf(dataType) as CommonKind
  expect(common(kind, { id: '1', ...reply })).toMatchObject(place)
})
