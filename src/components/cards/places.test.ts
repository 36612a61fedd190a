/*
 * Runs one record for each of several place kinds through `toPlaceCard` and compares only the card
 * fields that its row names.
 */
import { expect, test } from 'vitest'
import type { PlaceRecord, PlaceType } from '@/subjects/content/api'
import { toPlaceCard } from './places'

const place = { id: '4', address: '湖滨路1号' }

test.each<[PlaceType, Partial<PlaceRecord>, object]>([
  [
    'business',
    { storeId: '9', storeName: '湖鲜人家', detailPath: ['/a.png', '/b.png'], areaName: '云栖区' },
    {
      name: '湖鲜人家',
      cover: '/a.png',
      address: '云栖区湖滨路1号',
      query: { id: '9', dataType: 'food' },
    },
  ],
  [
    'mall',
    { name: '自己的名字', storeName: '商场' },
    { name: '自己的名字', query: { id: '4', dataType: 'shopping' } },
  ],
  [
    'traffic',
    { name: '东站', countyName: '东区', businessStartTime: '06:00', businessEndTime: '23:00' },
    { name: '东站', address: '东区湖滨路1号', hours: '06:00-23:00', query: { id: '4' } },
  ],
  [
    'park',
    { cnName: '东停车场', address: '', areaName: '东区' },
    { name: '东停车场', address: '' },
  ],
  ['revolution', { cnName: '旧址', openTime: '09:00-17:00' }, { hours: '09:00-17:00' }],
])('reads a place of the kind %s', (type, record, card) => {
  // The row is spread over the shared place, so the park's empty address replaces the shared one.
  // Its area alone must then not pass for an address: the card has an empty text and not "东区".
  expect(toPlaceCard({ ...place, ...record }, type)).toMatchObject(card)
})
