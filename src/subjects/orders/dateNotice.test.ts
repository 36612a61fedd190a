import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { settled, setUp } from '../../../tests/mount'
import { useDateNotice } from './dateNotice'

vi.mock('@/platform/dialog')

test.each<[string, (string[] | undefined)[], number]>([
  ['the same day that was gone for a while', [['2030-05-01'], undefined, ['2030-05-01']], 0],
  ['another day after none was left', [['2030-05-01'], undefined, ['2030-05-02']], 1],
  ['the first day of all', [undefined, ['2030-05-01']], 0],
  ['a day in place of the own choice', [[], ['2030-05-01']], 1],
])('%s', async (_, [first, ...next], times) => {
  vi.mocked(showModal).mockClear()
  const days = shallowRef(first)
  const { page } = setUp(() =>
    useDateNotice(
      () => days.value,
      () => false,
    ),
  )
  page.emit('show')
  for (const present of next) {
    days.value = present
    await settled()
  }
  expect(showModal).toHaveBeenCalledTimes(times)
})
