import { expect, test } from 'vitest'
import { toChinesNum } from './numerals'

test.each([
  [0, '零'],
  [1, '一'],
  [10, '一十'],
  [11, '一十一'],
  [100, '一百'],
  [101, '一百零一'],
  [110, '一百一十'],
  [1001, '一千零零一'],
  [20_305, '二万零三百零五'],
])('%i is %s', (number, text) => expect(toChinesNum(number)).toBe(text))
