import { expect, test } from 'vitest'
import { breakLines } from './poster'

test.each([
  ['一二三', 2, ['一二三']],
  ['一二三四五六', 2, ['一二三', '四五六']],
  ['一二三四五六七', 2, ['一二三', '四五六...']],
  ['一二🦀四', 1, ['一二🦀...']],
])('%s on %i lines of three', (text, most, lines) => {
  expect(breakLines(text, (line) => [...line].length >= 3, most)).toEqual(lines)
})
