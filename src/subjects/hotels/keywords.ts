import { shallowRef } from 'vue'
import { storage } from '@/platform/storage'
import type { HotelSearch } from '../search/api'
import { chooseKeyword } from './place'

const KEY = 'searchHistory'
const KEPT = 4

function recall(): HotelSearch[] {
  const stored = storage.get<unknown>(KEY)
  return Array.isArray(stored) ? stored.filter((keyword) => keyword?.title) : []
}

/** The field that makes a record a keyword, if with nothing in it: storage would drop that. */
const lasting = (keyword: HotelSearch) =>
  'keywords' in keyword ? { ...keyword, keywords: keyword.keywords ?? null } : keyword

/** The keywords chosen last, the newest first. */
export function useKeywords() {
  const searchHistory = shallowRef(recall())

  function choose(keyword: HotelSearch) {
    if (!searchHistory.value.some(({ title }) => title === keyword.title)) {
      searchHistory.value = [lasting(keyword), ...searchHistory.value].slice(0, KEPT)
      storage.set(KEY, searchHistory.value)
    }
    chooseKeyword(keyword)
  }
  function clearHistory() {
    searchHistory.value = []
    storage.remove(KEY)
  }
  return { searchHistory, choose, clearHistory }
}

/** A title in pieces, of which every second one is the typed text. */
export const cutAt = (title: string, typed: string) =>
  typed ? title.split(typed).flatMap((piece, index) => (index ? [typed, piece] : [piece])) : [title]
