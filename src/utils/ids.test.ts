import { expect, test } from 'vitest'
import { isSame } from './ids'

test.each([
  [7, '7', true],
  ['a7', 'a7', true],
  [0, '0', true],
  [7, 8, false],
  [undefined, undefined, false],
  ['', null, false],
  ['undefined', undefined, false],
])('%j and %j', (a, b, expected) => expect(isSame(a, b)).toBe(expected))
