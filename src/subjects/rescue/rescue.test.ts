import { expect, test } from 'vitest'
import { parseQuery, stringifyQuery } from '@/platform/query'
import { mapQuery, readMapQuery } from './rescue'

const position = { latitude: 36, longitude: 120, accuracy: 30, seenAt: 1 }
const place = { latitude: 36.1, longitude: 120.1, mTitle: '妇幼&儿童医院?', address: '100%路' }

test.each([
  [1, place],
  [0, undefined],
] as const)('with the status %s the map is given %j', (status, chosen) => {
  const query = parseQuery(stringifyQuery(mapQuery('security', status, position, place)))
  expect(readMapQuery(query)).toEqual({ tabType: 'security', position, chosen })
})

test('a broken link gives the hospitals, and no position', () => {
  const query = { tabType: 'constructor', status: '1', currentLocation: '{', curItem: '"a"' }
  expect(readMapQuery(query)).toEqual({ tabType: 'healthcare' })
})
