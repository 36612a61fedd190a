import { shallowRef } from 'vue'
import { storage } from '@/platform/storage'

const LIMIT = 36

/** The words that a visitor has searched for, newest first, kept in storage under `key`. */
export function useSearchHistory(key: string) {
  const stored = storage.get<unknown>(key)
  const words = shallowRef<string[]>(Array.isArray(stored) ? stored.map(String) : [])

  function remember(word: string) {
    words.value = [word, ...words.value.filter((other) => other !== word)].slice(0, LIMIT)
    storage.set(key, words.value)
  }
  function clear() {
    words.value = []
    storage.remove(key)
  }
  return { words, remember, clear }
}
