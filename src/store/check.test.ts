import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import { momentOf } from '@/utils/time'
import { followDay } from '@/utils/today'
import { useCheckStore } from './check'

afterEach(() => vi.useRealTimers())

test('the records are those of the present month, until another time is chosen', () => {
  vi.useFakeTimers({ now: momentOf('2026-12-31 23:59:59') })
  followDay()
  setActivePinia(createPinia())
  const check = useCheckStore()
  expect(check.dateTarget).toMatchObject({ type: 1, month: '2026-12' })
  vi.advanceTimersByTime(1000)
  expect(check.dateTarget).toMatchObject({ month: '2027-01', startTime: '2027-01-01' })
  check.setDateTarget({ month: '2026-11' })
  expect(check.dateTarget).toMatchObject({ month: '2026-11', startTime: '2027-01-01' })
})
