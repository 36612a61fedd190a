import { type CSSObject, type Rule, symbols, type UserConfig } from '@unocss/core'

const px = (points: number) => `${points}px`

/** One class for each number of a range: `mt0` to `mt50`. */
const numbered = (prefix: string, from: number, to: number, style: (n: number) => CSSObject) =>
  Array.from({ length: to - from + 1 }, (_, i): Rule => [prefix + (from + i), style(from + i)])

/** One class for each value of a property. */
const named = (property: string, values: Record<string, string | number>, more?: CSSObject) =>
  Object.entries(values).map(([name, value]): Rule => [name, { [property]: value, ...more }])

const SIDES = { '': '', t: '-top', r: '-right', b: '-bottom', l: '-left' }

const spacing = ['margin', 'padding'].flatMap((property) =>
  Object.entries(SIDES).flatMap(([letter, side]) =>
    numbered(property[0] + letter, 0, 50, (n) => ({ [property + side]: px(n) })),
  ),
)

const text: Rule[] = [
  ...numbered('f', 10, 40, (n) => ({ 'font-size': px(n) })),
  ...numbered('lh', 1, 50, (n) => ({ 'line-height': px(n) })),
  ['lh-normal', { 'line-height': 'normal' }],
  ['f-bold', { 'font-weight': 700 }],
  // Phones without these faces keep a font of the same kind.
  ...named('font-family', {
    'f-light': 'PingFangSC-Light, PingFang SC, sans-serif',
    'f-regular': 'PingFangSC-Regular, PingFang SC, sans-serif',
    'f-medium': 'PingFangSC-Medium, PingFang SC, sans-serif',
  }),
  ...named('white-space', { pre: 'pre', 'pre-line': 'pre-line', 'pre-wrap': 'pre-wrap' }),
  ...named('text-align', { 'text-left': 'left', 'text-center': 'center', 'text-right': 'right' }),
  ['underline', { 'text-decoration': 'underline' }],
  ['mid', { 'vertical-align': 'middle' }],
]

const colours: Rule[] = [
  ...named('color', {
    'c-primary': '#08b78f',
    'c-black': '#292a2c',
    'c-default': '#292a2c',
    'c-white': '#fff',
    'c-grey': '#7b7b7b',
    'c-grey-light': '#9094a8',
    'c-red': '#c71d13',
    'c-blue': '#2283fd',
    'c-green': '#22b938',
    'c-orange': '#ff5700',
    'c-yellow': '#ffaf40',
  }),
  ...named('background', {
    'bg-primary': '#2283fd',
    'bg-white': '#fff',
    'bg-grey': '#f6f6f9',
    'bg-transparent': 'transparent',
    'bg-blue': '#2283fd',
  }),
  ...named(
    'background',
    {
      'bg-red': '#c71d13',
      'bg-green': '#22b938',
      'bg-orange': '#ff5700',
      'bg-yellow': '#ffaf40',
      'bg-linear': 'linear-gradient(to left, rgb(2 105 234 / 90%), rgb(85 159 253 / 90%))',
    },
    { color: '#fff' },
  ),
  ...named('opacity', { 'opacity-0': 0, 'opacity-1': 1 }),
  ...numbered('opacity-0', 1, 9, (n) => ({ opacity: n / 10 })),
]

const box: Rule[] = [
  ...named('display', { block: 'block', 'inline-block': 'inline-block' }),
  ...named('position', {
    static: 'static',
    relative: 'relative',
    absolute: 'absolute',
    fixed: 'fixed',
  }),
  ...named('width', { 'w-100': '100%', 'vw-100': '100vw' }),
  ...named('height', { 'h-100': '100%', 'vh-100': '100vh' }),
  ...named('overflow', {
    'scroll-x': 'auto hidden',
    'scroll-y': 'hidden auto',
    'overflow-hide': 'hidden',
  }),
  ...named('padding-bottom', {
    'safe-area': 'var(--safe-bottom)',
    'iphone-adaption': 'var(--safe-bottom)',
  }),
  ['main-cont', { 'overflow-x': 'hidden' }],
  ['auto-center', { margin: '0 auto' }],
  ['border-none', { border: 'none' }],
  ['border-radius-0', { 'border-radius': 0 }],
]

/** Classes that work beside `flex` or `flex-column`, where they may set another property. */
const inFlex = (values: Record<string, string>, ofRow: string, ofColumn = ofRow) =>
  Object.entries(values).map(
    ([name, value]): Rule => [
      name,
      [
        { [symbols.selector]: (own: string) => `.flex${own}:not(.flex-column)`, [ofRow]: value },
        { [symbols.selector]: (own: string) => `.flex-column${own}`, [ofColumn]: value },
      ],
    ],
  )

const flex: Rule[] = [
  ['flex', { display: 'flex' }],
  ['flex-column', { display: 'flex', 'flex-direction': 'column' }],
  ...numbered('flex-', 0, 10, (n) => ({ flex: n })),
  ...inFlex({ inline: 'inline-flex' }, 'display'),
  ...inFlex({ 'flex-row': 'row' }, 'flex-direction'),
  ...inFlex(
    { 'flex-nowrap': 'nowrap', 'flex-wrap': 'wrap', 'flex-wrap-reverse': 'wrap-reverse' },
    'flex-wrap',
  ),
  // `row-` always places from left to right, `col-` from top to bottom.
  ...inFlex(
    {
      'row-left': 'flex-start',
      'row-right': 'flex-end',
      'row-center': 'center',
      'row-between': 'space-between',
      'row-around': 'space-around',
    },
    'justify-content',
    'align-items',
  ),
  ...inFlex(
    {
      'col-top': 'flex-start',
      'col-bottom': 'flex-end',
      'col-center': 'center',
      'col-baseline': 'baseline',
      'col-stretch': 'stretch',
    },
    'align-items',
    'justify-content',
  ),
]

/** The classes of a single effect. The build writes only those that a template names. */
export const classes: UserConfig = {
  rules: [...box, ...flex, ...spacing, ...text, ...colours],
  // They win over a component's own styles.
  postprocess({ entries }) {
    for (const entry of entries) entry[1] = `${entry[1]} !important`
  },
}
