import { expect, test } from 'vitest'
import { figureText } from './figures'

test.each([
  [null, '0'],
  [9_999, '9999'],
  [10_000, '1万'],
  [19_999, '1.99万'],
  [150_000, '15万'],
])('%s reads %s', (count, text) => {
  expect(figureText(count)).toBe(text)
})
