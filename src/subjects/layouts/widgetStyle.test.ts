/*
 * Checks how `$unit` turns designer points into vw, and how the two box readers pick settings:
 * each ignores keys that belong to the other, and missing styles give an empty style.
 */
import { expect, test } from 'vitest'
import { $cmpStyle, $unit, $wrapStyle } from './widgetStyle'

test('lengths are shares of the 375-point screen, not rounded', () => {
  // 10 points give 1000 / 375 in full double precision, so rounding inside `$unit` would fail
  // here.
  expect([375, 12, 10, 0].map($unit)).toEqual(['100vw', '3.2vw', '2.6666666666666665vw', '0vw'])
})

test.each([
  [$wrapStyle, { pagePadding: 15 }, { paddingLeft: '4vw', paddingRight: '4vw' }],
  [$wrapStyle, { fontSize: 15, cmpRadius: 15, titleColor: 'red' }, { fontSize: '4vw' }],
  [$wrapStyle, undefined, {}],
  [
    $cmpStyle,
    { cmpBackground: 'red', cmpRadius: 15, pagePadding: 15 },
    { background: 'red', borderRadius: '4vw' },
  ],
  [$cmpStyle, { cmpUpperRadius: 15 }, { borderTopLeftRadius: '4vw', borderTopRightRadius: '4vw' }],
  // Two settings of one padding: the later holds.
  [$cmpStyle, { cmpLowerPadding: 15, negativeMarginBottom: 30 }, { paddingBottom: '8vw' }],
  [$cmpStyle, { negativeMarginBottom: 30, cmpLowerPadding: 15 }, { paddingBottom: '4vw' }],
])('%o reads %o', (read, styles, style) => {
  expect(read(styles)).toEqual(style)
})
