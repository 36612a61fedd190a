import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useMainStore } from '@/store/main'
import { defaultShareCard } from './share'

vi.mock('@/utils/ask', () => ({ ask: () => new Promise(() => {}) }))

test('a share does not wait for a service that hangs', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useMainStore().setCity({ coverUrl: '/cover.webp' })
  const card = defaultShareCard()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await card).toEqual({ imageUrl: '/cover.webp' })
}, 2000)
