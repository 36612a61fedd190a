const NUMERALS = '零一二三四五六七八九'
const UNITS = ['', '十', '百', '千']

const spell = (digits: string) =>
  [...digits]
    .map(Number)
    .map((digit, index) => NUMERALS[digit] + (digit ? UNITS[digits.length - 1 - index] : ''))
    .join('')
    .replace(/(.)零+$/, '$1')

/** A whole number in numerals. Every figure is spoken: ten is "一十". */
export function toChinesNum(number: number): string {
  if (number < 10_000) return spell(String(number))
  const rest = String(number % 10_000)
  return `${spell(String(Math.floor(number / 10_000)))}万${spell(rest.length < 4 ? `0${rest}` : rest)}`
}
