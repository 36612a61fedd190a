import { expect, test } from 'vitest'
import { kindOfNews, renderSize } from './news'

test.each([
  [undefined, '0 Bytes'],
  ['', '0 Bytes'],
  [0, '0 Bytes'],
  [500, '500.00Bytes'],
  ['1536', '1.50KB'],
  [1024 ** 3, '1.00GB'],
])('a size of %j reads %s', (size, text) => {
  expect(renderSize(size)).toBe(text)
})

test.each([
  ['expert', '/heritage/queryForDetail', '非遗达人', 17],
  ['expert', '/dynamics/queryForDetail', '新闻资讯', 16],
  ['industry', '/heritage/queryForDetail', '政策法规', 16],
  ['news', '/heritage/queryForDetail', '新闻资讯', 16],
])('%s from %s is %s, liked as %i', (type, path, title, like) => {
  expect(kindOfNews({ type }, path)).toEqual({ title, like })
})
