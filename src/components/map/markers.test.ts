/*
 * Checks that four places and the visitor get five different marker ids, and that a place without
 * coordinates gets no marker.
 */
import { expect, it } from 'vitest'
import { markersOf } from './markers'

it('tells places apart whose ids end alike or are missing, and the visitor from all of them', () => {
  const at = { latitude: '36.1', longitude: '120.4' }
  // The long ids share their last nine digits and are too large for exact numbers. The place
  // without an id stands at index 1, which must not clash with the id "1".
  const places = [
    { ...at, id: '100000000123456789' },
    { ...at },
    { ...at, id: '200000000123456789' },
    { ...at, id: '1' },
  ]
  const markers = markersOf([...places, { id: 'nowhere' }], { latitude: 36, longitude: 120 })
  expect(new Set(markers.map(({ id }) => id)).size).toBe(5)
  expect(markers.map(({ place }) => place)).toEqual([...places, undefined])
})
