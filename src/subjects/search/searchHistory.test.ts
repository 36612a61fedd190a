import { expect, test } from 'vitest'
import { useSearchHistory } from './searchHistory'

const many = Array.from({ length: 36 }, (_, index) => `词${index}`)

test.each<[name: string, stored: string | null, word: string, words: string[]]>([
  ['the first word', null, '温泉', ['温泉']],
  ['a word known already moves to the front', '["海","山","湖"]', '山', ['山', '海', '湖']],
  ['the oldest of 36 falls out', JSON.stringify(many), '新', ['新', ...many.slice(0, 35)]],
  [
    'a known word among 36 drives none out',
    JSON.stringify(many),
    '词35',
    ['词35', ...many.slice(0, 35)],
  ],
  ['blanks are a word', '["a"]', ' ', [' ', 'a']],
  ['a broken record counts as none', '{"a":1', '海', ['海']],
])('%s', (_name, stored, word, words) => {
  localStorage.clear()
  if (stored) localStorage.setItem('historySearch', stored)
  useSearchHistory('historySearch').remember(word)
  expect(JSON.parse(localStorage.getItem('historySearch') ?? '')).toEqual(words)
  expect(useSearchHistory('historySearch').words.value).toEqual(words)
})
