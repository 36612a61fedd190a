import { expect, test } from 'vitest'
import { outsideUrl, pageUrl, parseJson, parseQuery, scannedQuery, stringifyQuery } from './query'

test.each([
  ['?id=1&name=%E6%B9%96%26%3D', { id: '1', name: '湖&=' }],
  ['url=a?b=c&flag&&empty=', { url: 'a?b=c', flag: '', empty: '' }],
  ['bad=%E6%&id=1&%=2', { id: '1' }],
  ['', {}],
])('parses %s', (text, record) => {
  expect({ ...parseQuery(text) }).toEqual(record)
})

test('a parsed query has only its own keys', () => {
  const query = parseQuery('__proto__=x')
  expect(Object.keys(query)).toEqual(['__proto__'])
  expect(query.toString).toBeUndefined()
})

test('what is written is read back', () => {
  const text = stringifyQuery({
    a: '1 & 2=3%',
    list: [1, '湖'],
    zero: 0,
    no: '',
    u: undefined,
    n: null,
  })
  expect({ ...parseQuery(text) }).toEqual({ a: '1 & 2=3%', list: '[1,"湖"]', zero: '0', no: '' })
})

test.each([
  [' pages/my/ main', undefined, '/pages/my/main'],
  ['/pages/my/main', { id: undefined }, '/pages/my/main'],
  ['/pages/my/main', { id: 1, name: 'a b' }, '/pages/my/main?id=1&name=a%20b'],
  ['pages/my/main?tab=2', { id: 1 }, '/pages/my/main?tab=2&id=1'],
])('joins %s and %o', (route, query, url) => {
  expect(pageUrl(outsideUrl(route), query)).toBe(url)
})

test.each([
  ['{"id":1}', { id: 1 }],
  ['0', 0],
  ['null', undefined],
  ['{"id":', undefined],
  ['', undefined],
  [null, undefined],
  ['[null,{"id":null,"name":null},{"id":1},{},[]]', [{ id: 1 }, {}, []]],
])('reads the JSON text %s', (text, value) => {
  expect(parseJson(text)).toEqual(value)
})

test.each([
  [
    { q: 'https://mirevo.example/shopCode?id=7&name=%E6%B9%96', id: '1' },
    { id: '7', name: '湖' },
  ],
  [
    { q: 'https://mirevo.example/', id: '1' },
    { q: 'https://mirevo.example/', id: '1' },
  ],
  [{ id: '1' }, { id: '1' }],
])('the query of %o', (query, record) => {
  expect({ ...scannedQuery(query as Record<string, string>) }).toEqual(record)
})
