import { expect, test } from 'vitest'
import { useMainStore } from '@/store/main'
import { setUp } from '../../../tests/mount'
import { cutAt, useKeywords } from './keywords'

test('a title stays whole where the typed text occurs twice', () => {
  expect(cutAt('海景海鲜酒店', '海')).toEqual(['', '海', '景', '海', '鲜酒店'])
  expect(cutAt('山舍', '海')).toEqual(['山舍'])
})

test('the history keeps the last four, and leaves a known one in its place', () => {
  setUp(() => {
    const { choose } = useKeywords()
    for (const title of '甲乙丙丁戊丙') choose({ title })
  })
  let titles: unknown
  setUp(() => {
    titles = useKeywords().searchHistory.value.map(({ title }) => title)
  })
  expect(titles).toEqual([...'戊丁丙乙'])
})

test('a keyword that came without words can be chosen from the history too', () => {
  setUp(() => useKeywords().choose({ title: '海景', keywords: undefined }))
  setUp(() => {
    const { searchHistory, choose } = useKeywords()
    choose(searchHistory.value[0])
    expect(useMainStore().searchData.title).toBe('海景')
  })
})
