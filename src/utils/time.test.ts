import { afterEach, expect, test, vi } from 'vitest'
import { formatDate } from './filters'
import { addMonths, dayOf, dayOfKit, kitDate, momentOf } from './time'

afterEach(() => vi.unstubAllEnvs())

const morning = Date.UTC(2024, 2, 10, 0, 30, 9)

// The last two put their clocks forward on that day, one of them at midnight.
test.each(['Asia/Shanghai', 'Asia/Tokyo', 'Asia/Urumqi', 'America/Los_Angeles', 'America/Havana'])(
  'a phone in %s tells the province’s time',
  (zone) => {
    vi.stubEnv('TZ', zone)
    for (const [text, moment] of [
      ['2024-03-10 08:30:09', morning],
      ['2024/3/10 8:30:09', morning],
      ['2024-03-10T08:30:09.000', morning],
      ['2024-03-10T00:30:09Z', morning],
      [String(morning), morning],
      ['2024-03-10', Date.UTC(2024, 2, 9, 16)],
      ['2024-03', Date.UTC(2024, 1, 29, 16)],
      ['soon', Number.NaN],
      ['', Number.NaN],
    ] as const)
      expect([text, momentOf(text)]).toEqual([text, moment])
    expect(formatDate(morning)).toBe('2024-03-10 08:30:09')
    expect([morning, Date.UTC(2024, 2, 10, 15, 59), Date.UTC(2024, 2, 10, 16)].map(dayOf)).toEqual([
      '2024-03-10',
      '2024-03-10',
      '2024-03-11',
    ])
    expect(kitDate('2024-03-10').getDate()).toBe(10)
    expect(dayOfKit(kitDate('2024-03-10'))).toBe('2024-03-10')
  },
)

test.each([
  ['2024-01-31', 1, '2024-02-29'],
  ['2024-02-29', -12, '2023-02-28'],
  ['2024-11-01', 2, '2025-01-01'],
])('from %s it is %i months to %s', (day, count, other) => {
  expect(addMonths(day, count)).toBe(other)
})
