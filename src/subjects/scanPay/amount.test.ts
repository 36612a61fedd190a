import { expect, test } from 'vitest'
import { fenOf, withKey } from './amount'

test.each([
  ['.', '', 0],
  ['1..', '1.', 100],
  ['1.239', '1.23', 123],
  ['1.2.3', '1.23', 123],
  ['05', '05', 500],
  ['0.1', '0.1', 10],
  ['19.99', '19.99', 1999],
])('the keys %s read "%s" and pay %i fen', (keys, text, fen) => {
  expect([...keys].reduce(withKey, '')).toBe(text)
  expect(fenOf(text)).toBe(fen)
})
