import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { storage } from '@/platform/storage'
import { useCodeCounter } from './codeCounter'

const NOW = 1_800_000_000
const scope = effectScope()
const begin = () =>
  scope.run(() => useCodeCounter({ key: 'wait' })) as ReturnType<typeof useCodeCounter>
beforeEach(() => {
  vi.useFakeTimers({ now: NOW * 1000 + 900 })
})
afterEach(vi.useRealTimers)

test.each([
  [NOW - 20, '40秒后重发'],
  [NOW - 60, '获取验证码'],
  [NOW + 3600, '获取验证码'],
  ['soon', '获取验证码'],
])('a wait that began at %s goes on after a restart as "%s"', (began, tips) => {
  storage.set('wait', began)
  expect(begin().tips.value).toBe(tips)
})

test('storage has the beginning of a wait, and then an empty text', () => {
  begin().start()
  expect(storage.get('wait')).toBe(NOW)
  vi.advanceTimersByTime(60_000)
  expect(storage.get('wait')).toBe('')
})
