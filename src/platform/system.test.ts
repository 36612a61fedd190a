import { expect, test } from 'vitest'
import { versionCode } from './system'

test.each([
  ['1.2.3', 10203],
  ['1.2.9', 10209],
  ['1.2.10', 10210],
  ['1.10.2', 11002],
  ['2.0.15', 20015],
  ['1.05.3', 100503],
])('version %s has the code %d', (name, code) => {
  expect(versionCode(name)).toBe(code)
})
