import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { attemptAt, noticeWriteOffs, RESERVATION_PREFIX } from './attempts'

const member = { userId: '1', name: '东门检票员' }
const CODE = `${RESERVATION_PREFIX}1`
const [BEFORE, NOW] = ['2030-01-01 09:00:00', '2030-01-01 09:30:00']

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

test.each([
  ['the next scan', {}, true],
  ['one after a look at the records', { seen: NOW }, true],
  ['one long after that look', { seen: NOW, minutes: 8 }, false],
  ['one long after a look at older records', { seen: BEFORE, minutes: 8 }, true],
  [
    'one long after a look at the records of orders',
    { seen: NOW, ofOrders: true, minutes: 8 },
    true,
  ],
  ['one much later', { minutes: 11 }, false],
])(
  '%s of a code whose write-off was not answered',
  async (_, {
    seen,
    ofOrders = false,
    minutes = 0,
  }: {
    seen?: string
    ofOrders?: boolean
    minutes?: number
  }, isEarlier) => {
    // The list of earlier admissions is slow.
    await attemptAt(CODE, member, Promise.resolve(BEFORE)).begin()
    if (seen) noticeWriteOffs(!ofOrders, seen)
    vi.advanceTimersByTime(minutes * 60_000)
    expect(attemptAt(CODE, member).isEarlier(member.name, NOW)).toBe(isEarlier)
  },
)
