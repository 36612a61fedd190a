import { expect, test } from 'vitest'
import { constants } from './constants'
import { forgetVisitor, isUnlocated } from './located'

const { latitude, longitude } = constants.location
const HERE = { latitude: 36, longitude: 120 }

test.each([
  ['a list from the default position', { latitude, longitude }, true],
  ['a list before there is any', { latitude: undefined, longitude: undefined }, true],
  ['a list around a centre', { ...HERE, currentLatitude: latitude }, true],
  ['sights', { location: constants.location }, true],
  ['a list from where the visitor is', { latitude, currentLatitude: 36 }, false],
  ['places around a point', { location: `${longitude},${latitude}` }, false],
  ['a record', { id: '1' }, false],
  ['nothing', undefined, false],
])('%s says nothing of the visitor: %j, %s', (_, body, is) => {
  expect(isUnlocated(body)).toBe(is)
})

test('what lies around a place keeps its distance from there', () => {
  const sideDatas = [{ itemList: [{ distance: 300 }] }]
  const reply = {
    data: [
      { items: [{ id: '1', ...HERE, distance: 102_000, dirverDistance: 127_000, sideDatas }] },
    ],
  }
  forgetVisitor(reply)
  expect(reply).toEqual({ data: [{ items: [{ id: '1', ...HERE, sideDatas }] }] })
})
