import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { emitEvent } from '@/platform/events'
import { ask } from '@/utils/ask'
import { setUp } from '../../../tests/mount'
import { useContactChoice } from './choice'

const people = vi.hoisted(() =>
  [...'甲乙丙丁'].map((name, index) => ({
    contactId: name,
    name,
    cardId: '',
    phone: '',
    defaultSelection: Number(index === 0),
  })),
)
vi.mock('@/utils/ask', () => ({ ask: vi.fn(async () => people) }))
vi.mock('@/utils/globalMethods', () => ({ $toast: vi.fn() }))

test('the choice begins with the default, follows edits and never exceeds its limit', async () => {
  const limit = ref(3)
  let choice!: ReturnType<typeof useContactChoice>
  setUp(() => {
    choice = useContactChoice(() => limit.value)
  })
  const names = () => choice.chosen.map(({ name }) => name).join('')
  await vi.waitFor(() => expect(names()).toBe('甲'))

  for (const index of [3, 1, 2]) choice.toggle(people[index])
  expect(names()).toBe('甲丁乙')

  choice.begin()
  choice.tick(people[2])
  choice.confirm()
  expect(names()).toBe('乙丙丁')

  emitEvent('updateContact', { ...people[1], name: '戊' })
  limit.value = 1
  await nextTick()
  expect(names()).toBe('戊')
})

test('where there was nobody to tick, the default one still counts once added', async () => {
  vi.mocked(ask).mockResolvedValueOnce([])
  const { result: choice } = setUp(() => useContactChoice(() => 1))
  await vi.waitFor(() => expect(choice.book.state).toBe('shown'))
  await choice.book.reload()
  expect(choice.chosen.map(({ name }) => name)).toEqual(['甲'])
})
