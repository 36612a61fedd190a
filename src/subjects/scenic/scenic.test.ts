import { expect, test } from 'vitest'
import { gradeOf, levelLabel, toScenicCard } from './scenic'

test.each([
  ['01', 'A'],
  ['05', '5A'],
  ['00', '其他'],
  ['09', ''],
  [undefined, ''],
])('the grade %s is written "%s"', (code, label) => {
  expect(levelLabel(code)).toBe(label)
})

test('only the levels 1 to 5 make a tag', () => {
  expect(['5', '03', '6', '0', '国家级'].map(gradeOf)).toEqual(['5A', '3A', '', '', ''])
})

test('a spot reads the same under both sets of names', () => {
  const names = { id: '7', name: '白鹭滩', coverUrl: '/7.png', detailArea: '东海区' }
  const record = {
    scenicId: '7',
    scenicName: '白鹭滩',
    coverPath: '/7.png',
    address: '东海区',
    minPrice: 100,
  }
  expect(toScenicCard(record)).toMatchObject({ ...names, minPrice: 100 })
  expect(toScenicCard(names)).toEqual(names)
  expect(toScenicCard({ ...names, coverUrl: '', coverPath: '/7.png' })).toMatchObject(names)
  expect(toScenicCard({ ...record, coverPath: '', coverUrl: '/7.png' })).toMatchObject(names)
})
