import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { type Book, digest, keepTries, keyOf, settleSeen, type Try, triesAt } from './tries'

interface Letter {
  id: string | number
  text: string
}

const book: Book<Letter> = {
  noun: '信件',
  list: async () => [],
  idOf: ({ id }) => String(id),
  nameOf: ({ text }) => text,
}
const HOUR = 3_600_000
/** "谢谢" and "多谢", as they are kept. */
const [THANKS, MORE_THANKS] = ['谢谢', '多谢'].map(digest)

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
})

test.each<[string, Partial<Try>, { isByName?: boolean; isInDoubt: boolean }]>([
  ['that is new', { known: ['6'] }, { isInDoubt: false }],
  ['that was there before', { known: ['7'] }, { isInDoubt: true }],
  ['where nobody knows what was there before', {}, { isInDoubt: true }],
  ['of another name', { known: [], names: [MORE_THANKS] }, { isInDoubt: true }],
  ['that stood in the queue', { queueId: '7' }, { isInDoubt: false }],
  ['while another one stands in the queue', { known: [], queueId: '8' }, { isInDoubt: true }],
  ['of a product, which may be older', { known: [] }, { isByName: true, isInDoubt: true }],
  ['of a product from the queue', { queueId: '7' }, { isByName: true, isInDoubt: false }],
])('after a look at one %s', (_, sent, { isByName, isInDoubt }) => {
  const shelf = { ...book, isByName }
  keepTries(keyOf(shelf), [{ at: Date.now(), names: [THANKS], ...sent }])
  settleSeen(shelf, [{ id: 7, text: '谢谢' }])
  expect(triesAt(keyOf(shelf))).toHaveLength(isInDoubt ? 1 : 0)
})

test('whoever has seen one order of a cart is in doubt about none of it', () => {
  const cart = { at: Date.now(), queueId: '7' }
  const tries = [THANKS, MORE_THANKS].map((name) => ({ ...cart, names: [name] }))
  keepTries(keyOf(book), [...tries, { at: 1 + cart.at, names: [THANKS] }])
  settleSeen(book, [{ id: 7, text: '谢谢' }])
  expect(triesAt(keyOf(book))).toHaveLength(1)
})

test('after a day another one is meant', () => {
  const sent = [23, 25].map((hours) => ({ at: Date.now() - hours * HOUR, names: [] }))
  keepTries(keyOf(book), sent)
  expect(triesAt(keyOf(book))).toEqual([sent[0]])
})
