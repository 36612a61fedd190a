import { expect, test } from 'vitest'
import { distanceText, markersOf } from './checkIns'
import { labelSides } from './labels'

test.each([
  [0, '您在当前位置'],
  [9.9, '您在当前位置'],
  [10, '距您10m'],
  ['999.6', '距您1000m'],
  [1500, '距您2km'],
  [1_000_000, '距您>1000km'],
  [-1, ''],
  ['', ''],
  [null, ''],
])('%j metres read %j', (distance, text) => {
  expect(distanceText(distance)).toBe(text)
})

test('each marker has its own id and record, and the visitor has none', () => {
  const place = { location: '', latitude: '36.1', longitude: '120.4' }
  const records = [
    { ...place, id: '1234567890001', content: '一二三四五六七八九十' },
    { ...place, id: '1234567890002', content: '一二三四五六七八九🌊十' },
    { ...place, id: '3', content: '没有位置', latitude: '' },
  ]
  const markers = markersOf(records, { latitude: 36, longitude: 120 })
  expect(new Set(markers.map(({ id }) => id)).size).toBe(3)
  expect(markers.map(({ name, record }) => [name, record?.id])).toEqual([
    ['一二三四五六七八九十', '1234567890001'],
    ['一二三四五六七八九🌊…', '1234567890002'],
    [undefined, undefined],
  ])
})

test('a label stands where it covers nothing, or else waits for a nearer zoom', () => {
  const at = (id: string, longitude: number) => ({
    id,
    location: '',
    latitude: 36,
    longitude,
    content: '值了。',
  })
  const markers = markersOf([at('west', 119.99), at('east', 120), at('far', 120.1)])
  expect(labelSides(markers, 13, 120)).toEqual({ 'record west': 'before', 'record east': 'after' })
  expect(labelSides(markers, 9, 120)).toEqual({ 'record west': 'before', 'record far': 'after' })
})
